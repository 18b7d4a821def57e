#include "maintenance/devices/DeviceForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RowList.h"
#include "maintenance/devices/DeviceItem.h"

#include <algorithm>

static bool IsLinked(const NetDevice& device) {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane && plane->SN() == device.SN();
}

DeviceForm::DeviceForm() : m_Events(GameEntry::Event()) {}

void DeviceForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_DeviceItemParent = Find<RowList>("m_DeviceItemParent");
    m_DroneNameInputField = Find<InputField>("m_DroneNameInputField");
    m_ConnectButton = Find<Widget>("m_FightOrUnfightButton");
    m_Showcase = std::make_unique<DroneShowcase>(*this);
    m_TestPanel = std::make_unique<DeviceTablesPanel>(*this);
    m_SkillsPanel = std::make_unique<DeviceSkillsPanel>(*this);
    OnClick("m_SkillsButton", [this] { m_SkillsPanel->SetActive(!m_SkillsPanel->Root().Active()); });
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_DeviceScrollViewArrowButton", [this] { ShowOrHideList(!m_ShowDeviceScrollView); });
    OnClick("m_FightOrUnfightButton", [this] { OnConnectButtonClick(); });
    m_DroneNameInputField->onEndEdit.ListenTo([this](const QString& name) { OnDroneNameInputFieldEndEdit(name); });
}

void DeviceForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_Events.Subscribe(this, &DeviceForm::OnDroneDisConnected);
    m_Names.LoadDeviceInfos();
    m_ShowingDrone.clear();
    m_DeviceItemClicked = false;
    ShowOrHideList(true);
    m_SkillsPanel->Initialize();
    m_SkillsPanel->SetActive(false);
    FadeInAlpha(0.15f);
}

void DeviceForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Events.Clear();
}

void DeviceForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const DroneManager& drones = GameEntry::DroneMgr();
    const auto linked = drones.LinkedPlane();
    if (linked && !m_DeviceItemClicked) m_ShowingDrone = m_TopDrone = linked->SN();

    const auto drone = drones.FindBySerial(m_ShowingDrone);
    ShowDevices(drones.NetDeviceDict());
    ShowName(drone.get());
    UpdateDeviceStatus(drone.get());
    m_TestPanel->SetActive(drones.DeveloperMode());
}

void DeviceForm::ShowDevices(const DroneTables::NetDevices& devices) {
    const auto linked = GameEntry::DroneMgr().LinkedPlane();
    std::vector<std::shared_ptr<NetDevice>> inOrder;
    for (const auto& [address, device] : devices) inOrder.push_back(device);
    std::ranges::stable_partition(inOrder, [this](const auto& device) { return device->SN() == m_TopDrone; });

    auto row = m_DeviceItemParent->SetCount(int(devices.size())).begin();
    for (const auto& device : inOrder) {
        auto& item = static_cast<DeviceItem&>(**row++);
        const QString sn = device->SN();
        item.UpdateDeviceItem(*device, linked.get(), m_Names.NameOf(sn),
                              [this](const QString& chosen) { OnDeviceItemClick(chosen); });
        item.Set("selected", !sn.isEmpty() && sn == m_ShowingDrone);
    }
}

// While the user types, the field belongs to them, and to the drone that it showed.
void DeviceForm::ShowName(const NetDevice* drone) {
    if (m_DroneNameInputField->IsFocused()) return;
    const bool isEditable = drone && (IsFree(*drone) || IsLinked(*drone));
    const bool isGone = !drone && m_DeviceItemClicked && !m_ShowingDrone.isEmpty();
    m_NamedDrone = isEditable ? m_ShowingDrone : QString();
    m_DroneNameInputField->SetInteractable(isEditable);
    m_DroneNameInputField->SetText(isGone  ? "Invalid Ip"
                                   : drone ? m_Names.NameOf(m_ShowingDrone)
                                           : DeviceNames::DefaultDroneName);
}

void DeviceForm::UpdateDeviceStatus(const NetDevice* drone) {
    const bool isLinked = drone && IsLinked(*drone);
    const bool isActive = isLinked || (drone && IsFree(*drone));
    m_Connects = !isLinked;
    // Who taps "Connect" once more, or just as the drone is linked by itself, doesn't want to be disconnected.
    if (m_Connects) m_TimeToNoticeDisconnect.Begin();
    m_ConnectButton->SetInteractable(isActive && (m_Connects || m_TimeToNoticeDisconnect.IsOver()));
    m_ConnectButton->Set("connects", m_Connects);
}

void DeviceForm::OnDeviceItemClick(const QString& sn) {
    m_DeviceItemClicked = true;
    m_ShowingDrone = sn;
}

// Either ends the current link, whose drone has to be on the ground.
void DeviceForm::OnConnectButtonClick() {
    if (RefuseInFlight()) return;
    DroneManager& drones = GameEntry::DroneMgr();
    if (!m_Connects) {
        if (const auto plane = drones.LinkedPlane()) drones.Disconnect(plane->NetDevice());
    } else if (const auto device = drones.FindBySerial(m_ShowingDrone)) {
        drones.TryConnect(device);
    } else {
        Log::Info("当前设备不存在!");
    }
}

void DeviceForm::OnDroneNameInputFieldEndEdit(const QString& name) {
    if (m_NamedDrone.isEmpty() || name == m_Names.NameOf(m_NamedDrone)) return;
    if (!m_Names.Rename(m_NamedDrone, name)) ShowTip("90047");
}

void DeviceForm::OnDroneDisConnected(const EventSender&, const DisConnectedDeviceEventArgs& e) {
    Log::Info("监听设备断开连接的事件, SN:" + e.NetDevice->SN() + "!");
    if (e.NetDevice->SN() == m_ShowingDrone) m_ShowingDrone.clear();
}

void DeviceForm::ShowOrHideList(bool show) {
    m_ShowDeviceScrollView = show;
    Root()->Set("showsList", show);
}
