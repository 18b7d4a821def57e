#include "base/utility/DeviceUtility.h"

#include "engine/device/Device.h"

#include <cmath>

static constexpr float SmallestTablet = 7;  // inches across

bool DeviceUtility::IsPhone() { return IsPhone(Device::Current()); }

bool DeviceUtility::IsPhone(const Device& device) {
    switch (device.Info().kind) {
        case DeviceKind::IPhone:
            return device.Info().model.contains("iPhone");
        case DeviceKind::Android: {
            const QSizeF pixels = device.ScreenSize();
            const float dpi = device.ScreenDpi();
            return dpi > 0 && std::hypot(pixels.width(), pixels.height()) / dpi < SmallestTablet;
        }
        default:
            return false;
    }
}
