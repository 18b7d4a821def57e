#pragma once
#include <QSizeF>

class Device;

namespace DeviceUtility {
// A phone, not a tablet: its screen is smaller than 7 inches. Some screens are laid out larger there.
bool IsPhone();
bool IsPhone(const Device& device);
constexpr QSizeF PhoneResolution{1440, 810};  // of the canvas of those screens
}  // namespace DeviceUtility
