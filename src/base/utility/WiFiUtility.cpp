#include "base/utility/WiFiUtility.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/device/Device.h"

void WiFiUtility::OpenWiFiSettings() {
    if (!Device::Current().OpenWiFiSettings()) GameEntry::ShowMessageMgr().ShowBlackTip_L("Common.OpenWiFiSettings");
}
