#include "maintenance/devices/DeviceItem.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"

#include <algorithm>

void DeviceItem::componentComplete() {
    Button::componentComplete();
    m_DeviceStatusText = Find<Label>("m_DeviceStatusText");
    m_DroneNameText = Find<Label>("m_DroneNameText");
    m_SNCodeText = Find<Label>("m_SNCodeText");
    m_FirmwareVersionText = Find<Label>("m_FirmwareVersionText");
    onClick.ListenTo([this] { m_OnClickCallback(m_SN); });
}

void DeviceItem::UpdateDeviceItem(const ::NetDevice& netDevice, const LinkedPlane* linkedPlane,
                                  const QString& droneName, ClickCallback clickCallback) {
    m_SN = netDevice.SN();
    m_OnClickCallback = std::move(clickCallback);
    const bool isLinked = linkedPlane && linkedPlane->SN() == m_SN;
    const uint16_t version = isLinked ? linkedPlane->FirmwareVersion() : 0;  // others don't tell theirs
    m_DroneNameText->SetText(droneName);
    // What it broadcasts lags behind the link, which therefore comes first, and doesn't say whether it flies.
    const bool isLost = std::ranges::count(GameEntry::DroneMgr().LostInFlight(), m_SN) > 0;
    m_DeviceStatusText->SetText(Text(isLinked ? "41029" : isLost ? "50210" : IsFree(netDevice) ? "41028" : "41030"));
    m_SNCodeText->SetText("SN:1952K270" + m_SN);
    m_FirmwareVersionText->SetText(version ? Text("41020") + UpgradeRules::DottedVersion(version) : QString());
}
