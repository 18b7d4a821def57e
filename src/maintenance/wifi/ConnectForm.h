#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/wifi/DeviceWiFiPanel.h"

// Shows how this device and a drone come into one network: over the drone's own Wi-Fi, or over a router.
class ConnectForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowPage(Widget* page);  // none: the choice between the two ways
    void SelectTab(bool isDevice);
    void OnReturnButtonClickEvent();

    Widget* m_TitleText = nullptr;
    Widget* m_ConnectModeButtonsGroup = nullptr;
    Widget* m_WiFiModePanel = nullptr;
    Widget* m_RouterModePanel = nullptr;
    Widget* m_PasswordPanel = nullptr;
    std::unique_ptr<DeviceWiFiPanel> m_ModifyDeviceWifiPanel;
};
