#pragma once
#include <QString>

struct DeviceInfo;

// How much a device can draw; also how much the user wants it to.
enum class DevicePerformanceLevel { Low = 0, Medium = 1, High = 2 };

struct QualitySettings {
    bool shadows;
    int antiAliasingSamples;
    float textureResolution;  // part of the full size
};

namespace DevicePerformanceUtility {
DevicePerformanceLevel GetDevicePerformanceLevel(const DeviceInfo& device);
DevicePerformanceLevel GetDevicePerformanceLevel();  // of this device
QString LevelName(DevicePerformanceLevel level);

// What the view of a world draws with. The user chooses the level in the settings, as "QualitySetting".
DevicePerformanceLevel ChosenLevel();
QualitySettings Quality(DevicePerformanceLevel level = ChosenLevel());
}  // namespace DevicePerformanceUtility
