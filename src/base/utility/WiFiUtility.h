#pragma once

namespace WiFiUtility {
void OpenWiFiSettings();  // of the system; where they can't be opened, a tip asks the user to do it
}  // namespace WiFiUtility
