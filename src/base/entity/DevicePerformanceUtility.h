#pragma once
#include <QString>

struct DeviceInfo;

// How much a device can draw; also how much the user wants it to.
enum class DevicePerformanceLevel { Low = 0, Medium = 1, High = 2 };

namespace DevicePerformanceUtility {
DevicePerformanceLevel GetDevicePerformanceLevel(const DeviceInfo& device);
DevicePerformanceLevel GetDevicePerformanceLevel();  // of this device
QString LevelName(DevicePerformanceLevel level);

DevicePerformanceLevel ChosenLevel();  // by the user, in the settings
}  // namespace DevicePerformanceUtility
