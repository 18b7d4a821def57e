#include "shell/settings/SettingsForm.h"

#include "base/drone/ChosenDrone.h"
#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/states/ApplicationState.h"
#include "engine/ui/Button.h"

void SettingsForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_VideoPanel = std::make_unique<VideoPanel>(*this);
    m_ControlPanel = std::make_unique<ControlPanel>(*this);
    m_SystemPanel = std::make_unique<SystemPanel>(*this);
    m_FirmwarePanel = std::make_unique<FirmwarePanel>(*this);
    m_ChangeLanguagePanel = std::make_unique<ChangeLanguagePanel>(*this);
    m_ConsolePanel = std::make_unique<ConsolePanel>(*this, *Find<Widget>("m_ConsolePanel"));
    for (const QString name : {"Video", "Control", "System", "Firmware", "Console"}) {
        const Tab tab{Find<Button>("m_" + name + "Button"), Find<Widget>("m_" + name + "Panel")};
        tab.button->onClick.ListenTo([this, tab] { ShowPanel(*tab.panel); });
        m_Tabs.push_back(tab);
    }
    m_DeviceShutDownButton = Find<Button>("m_DeviceShutDownButton");
    m_FirmwareButton = Find<Button>("m_FirmwareButton");
    m_ConsoleButton = Find<Button>("m_ConsoleButton");
    m_DeviceShutDownButton->onClick.ListenTo([this] { OnDeviceShutDownButtonClickEvent(); });
    for (const char* name : {"m_BackgroundButton", "m_CloseButton"}) OnClick(name, [this] { Close(); });
}

void SettingsForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_VideoPanel->InitVideoPanel();
    m_ControlPanel->InitControlPanel();
    m_SystemPanel->InitSystemPanel();
    m_ChangeLanguagePanel->InitializeChangeLanguagePanel();
    m_ConsolePanel->InitConsolePanel();
    ShowPanel(m_VideoPanel->Root());
}

void SettingsForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_SystemPanel->ShutdownSystemPanel();
    m_ChangeLanguagePanel->ShutdownChangeLanguagePanel();
    m_ConsolePanel->ShutdownConsolePanel();
}

void SettingsForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_DeviceShutDownButton->SetInteractable(GameEntry::DroneMgr().LinkedPlane() && !IsDroneInFlight());
    m_FirmwareButton->SetActive(ApplicationState::CurrentScene() != SceneId::DrivingAR);
    m_ConsoleButton->SetActive(GameEntry::DroneMgr().DeveloperMode());
}

void SettingsForm::ShowPanel(const Widget& panel) {
    for (const Tab& tab : m_Tabs) {
        tab.panel->SetActive(tab.panel == &panel);
        tab.button->Set("chosen", tab.panel == &panel);
    }
    if (&panel == &m_FirmwarePanel->Root()) m_FirmwarePanel->RefreshSystemVersion();
    if (&panel == &m_ConsolePanel->Root()) m_ConsolePanel->RefreshConsolePanel();
}

void SettingsForm::OnDeviceShutDownButtonClickEvent() {
    Ask("12017", "12018", [drone = ChosenDrone()] {
        if (const auto plane = drone.LinkOnGround()) {
            plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_ShutDown(plane->PlaneID()));
        }
    });
}
