#pragma once
#include <QString>

struct DeviceInfo;

// How much a device can draw; also the level of quality that the user chooses.
enum class DevicePerformanceLevel { Low = 0, Medium = 1, High = 2 };

struct QualitySettings {
    bool shadows;
    int antiAliasingSamples;
    float textureResolution;  // part of the full size
};

namespace DevicePerformanceUtility {
DevicePerformanceLevel GetDevicePerformanceLevel(const DeviceInfo& device);
DevicePerformanceLevel GetDevicePerformanceLevel();  // of this device
QualitySettings Quality(DevicePerformanceLevel level);
QString LevelName(DevicePerformanceLevel level);
}  // namespace DevicePerformanceUtility
