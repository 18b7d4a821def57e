#include "maintenance/devices/DeviceTablesPanel.h"

#include "base/GameEntry.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "link/device/ListDrones.h"
#include "link/DroneManager.h"

static void OnMulticastLockButtonClickEvent() {
    Device::Current().HoldMulticastLock(false);
    Device::Current().HoldMulticastLock(true);
}

DeviceTablesPanel::DeviceTablesPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_TestPanel")),
      m_NetDeviceText(Find<Label>("m_NetDeviceText")),
      m_UdpPlaneText(Find<Label>("m_UdpPlaneText")) {
    OnClick("m_MulticastLockButton", OnMulticastLockButtonClickEvent);
}

void DeviceTablesPanel::OnUpdate(float, float) {
    const auto name = [](const NetDevice& device) { return "SN:" + device.SN(); };
    m_NetDeviceText->SetText(ListDrones(GameEntry::DroneMgr().NetDeviceDict(), name));
    m_UdpPlaneText->SetText(ListDrones(GameEntry::DroneMgr().UdpPlaneDict(), name));
}
