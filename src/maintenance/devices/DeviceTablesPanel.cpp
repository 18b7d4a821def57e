#include "maintenance/devices/DeviceTablesPanel.h"

#include "base/GameEntry.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"

static void OnMulticastLockButtonClickEvent() {
    Device::Current().HoldMulticastLock(false);
    Device::Current().HoldMulticastLock(true);
}

// Drones, or links to them, by their addresses.
template <class Table>
static QString Lines(const Table& table) {
    QStringList lines;
    for (const auto& [address, drone] : table) {
        const NetDevice* device;
        if constexpr (std::is_same_v<Table, DroneTables::NetDevices>) {
            device = drone.get();
        } else {
            device = drone->NetDevice().get();
        }
        const char* hasLink = device->tcpClient() ? "True" : "False";
        lines += Format("SN:{0} BindClient:{1} Tcp:{2}", device->SN(), int(device->BindClient()), hasLink);
    }
    return lines.isEmpty() ? "在线飞机数量为0" : lines.join('\n');
}

DeviceTablesPanel::DeviceTablesPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_TestPanel")),
      m_NetDeviceText(Find<Label>("m_NetDeviceText")),
      m_UdpPlaneText(Find<Label>("m_UdpPlaneText")) {
    OnClick("m_MulticastLockButton", OnMulticastLockButtonClickEvent);
}

void DeviceTablesPanel::OnUpdate(float, float) {
    m_NetDeviceText->SetText(Lines(GameEntry::DroneMgr().NetDeviceDict()));
    m_UdpPlaneText->SetText(Lines(GameEntry::DroneMgr().UdpPlaneDict()));
}
