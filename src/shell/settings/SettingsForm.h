#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/firmware/FirmwarePanel.h"
#include "maintenance/system/SystemPanel.h"
#include "piloting/settings/ControlPanel.h"
#include "piloting/settings/VideoPanel.h"
#include "shell/console/ConsolePanel.h"
#include "shell/settings/ChangeLanguagePanel.h"

// The settings: tabs with a panel each, and a button that shuts the drone down.
class SettingsForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    struct Tab {
        Button* button;
        Widget* panel;
    };
    void ShowPanel(const Widget& panel);
    void OnDeviceShutDownButtonClickEvent();

    std::vector<Tab> m_Tabs;
    Button* m_DeviceShutDownButton = nullptr;
    Button* m_FirmwareButton = nullptr;
    Button* m_ConsoleButton = nullptr;
    std::unique_ptr<VideoPanel> m_VideoPanel;
    std::unique_ptr<ControlPanel> m_ControlPanel;
    std::unique_ptr<SystemPanel> m_SystemPanel;
    std::unique_ptr<FirmwarePanel> m_FirmwarePanel;
    std::unique_ptr<ChangeLanguagePanel> m_ChangeLanguagePanel;
    std::unique_ptr<ConsolePanel> m_ConsolePanel;
};
