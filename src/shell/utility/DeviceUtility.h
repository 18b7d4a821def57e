#pragma once

class Device;

namespace DeviceUtility {
// A phone, not a tablet: its screen is smaller than 7 inches. Some screens are laid out larger there.
bool IsPhone();
bool IsPhone(const Device& device);
}  // namespace DeviceUtility
