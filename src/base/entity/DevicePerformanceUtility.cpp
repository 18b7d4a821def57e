#include "base/entity/DevicePerformanceUtility.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "link/Choices.h"

#include <algorithm>

DevicePerformanceLevel DevicePerformanceUtility::GetDevicePerformanceLevel(const DeviceInfo& device) {
    using enum DevicePerformanceLevel;
    if (device.graphicsVendor.contains("Intel", Qt::CaseInsensitive) || device.processorCount <= 4) return Low;
    if (device.graphicsMemoryMegabytes >= 6000) {
        return device.memoryMegabytes >= 8000 ? High : device.memoryMegabytes >= 4000 ? Medium : Low;
    }
    return device.graphicsMemoryMegabytes < 2000 || device.memoryMegabytes < 4000 ? Low : Medium;
}

DevicePerformanceLevel DevicePerformanceUtility::GetDevicePerformanceLevel() {
    return GetDevicePerformanceLevel(Device::Current().Info());
}

QString DevicePerformanceUtility::LevelName(DevicePerformanceLevel level) {
    static constexpr const char* Names[] = {"Low", "Medium", "High"};
    return Names[int(level)];
}

DevicePerformanceLevel DevicePerformanceUtility::ChosenLevel() {
    return DevicePerformanceLevel(std::clamp(GameEntry::Setting().Get(Choice::Quality), 0, 2));
}
