#pragma once
#include "cloud/account/DeregistrationPanel.h"
#include "maintenance/system/SoftwareVersionPanel.h"
#include "maintenance/wifi/AccessPointPanel.h"
#include "piloting/settings/SettingControls.h"

// The system tab of the settings: the application itself, the drone's own Wi-Fi, and what the law asks for.
class SystemPanel : public Panel {
public:
    explicit SystemPanel(UGuiForm& form);

    void InitSystemPanel();      // when the settings open
    void ShutdownSystemPanel();  // and when they close

private:
    void AddSound(const char* toggle, std::vector<QString> groups);

    SettingControls m_Settings;
    std::vector<std::function<void()>> m_ShowSounds;
    SoftwareVersionPanel m_SoftwareVersion;
    AccessPointPanel m_AccessPointPanel;
    DeregistrationPanel m_DeregistrationPanel;
};
