#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/ui/TimeToNotice.h"
#include "link/device/DeviceEvents.h"
#include "link/device/DroneTables.h"
#include "maintenance/devices/DeviceNames.h"
#include "maintenance/devices/DeviceTablesPanel.h"
#include "maintenance/devices/DroneShowcase.h"
#include "programming/works/skills/DeviceSkillsPanel.h"

class InputField;
class RowList;

// All drones on the network: the user names them, links a free one, gives it skills and lets go of it. It shows the
// linked drone until the user chooses another.
class DeviceForm : public UGuiForm {
public:
    DeviceForm();
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnDeviceItemClick(const QString& sn);
    void OnConnectButtonClick();
    void OnDroneNameInputFieldEndEdit(const QString& name);
    void OnDroneDisConnected(const EventSender& sender, const DisConnectedDeviceEventArgs& e);

    void ShowDevices(const DroneTables::NetDevices& devices);
    void ShowName(const NetDevice* drone);
    void UpdateDeviceStatus(const NetDevice* drone);
    void ShowOrHideList(bool show);

    DeviceNames m_Names;
    QString m_ShowingDrone;            // its serial number; empty for none
    QString m_TopDrone;                // that stands first in the list: the one that was linked
    bool m_DeviceItemClicked = false;  // the user has chosen a drone
    bool m_Connects = true;            // the button links a drone, or else lets go of it
    TimeToNotice m_TimeToNoticeDisconnect;
    QString m_NamedDrone;  // whose name the field shows
    bool m_ShowDeviceScrollView = true;

    RowList* m_DeviceItemParent = nullptr;
    InputField* m_DroneNameInputField = nullptr;
    Widget* m_ConnectButton = nullptr;
    std::unique_ptr<DroneShowcase> m_Showcase;
    std::unique_ptr<DeviceTablesPanel> m_TestPanel;
    std::unique_ptr<DeviceSkillsPanel> m_SkillsPanel;
    EventSubscriptions m_Events;
};
