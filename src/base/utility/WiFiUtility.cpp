#include "base/utility/WiFiUtility.h"

#include "base/tips/ShowTip.h"
#include "engine/device/Device.h"

void WiFiUtility::OpenWiFiSettings() {
    if (!Device::Current().OpenWiFiSettings()) ShowTip("Common.OpenWiFiSettings");
}
