#include "maintenance/wifi/ConnectForm.h"

#include "base/Deployment.h"
#include "base/utility/WiFiUtility.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"

void ConnectForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_TitleText = Find<Widget>("m_TitleText");
    m_ConnectModeButtonsGroup = Find<Widget>("m_ConnectModeButtonsGroup");
    m_WiFiModePanel = Find<Widget>("m_WiFiModePanel");
    m_RouterModePanel = Find<Widget>("m_RouterModePanel");
    m_PasswordPanel = Find<Widget>("m_PasswordPanel");
    m_ModifyDeviceWifiPanel = std::make_unique<DeviceWiFiPanel>(*this);

    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_WifiConnectButton", [this] { ShowPage(m_WiFiModePanel); });
    OnClick("m_RouterConnectButton", [this] { ShowPage(m_RouterModePanel); });
    OnClick("m_ModifyRouterWifiButton", [this] { SelectTab(false); });
    OnClick("m_ModifyDeviceWifiButton", [this] { SelectTab(true); });
    for (const char* button : {"m_DirectPanelConnectButton", "m_RouterPanelConnectButton",
                               "m_DevicePanelConnectButton01", "m_DevicePanelConnectButton02"})
        OnClick(button, WiFiUtility::OpenWiFiSettings);
    for (const char* button : {"m_WifiPasswordButton", "m_ResetButton", "m_DevicePasswordButton"})
        OnClick(button, [this] { m_PasswordPanel->SetActive(true); });
    OnClick("m_ClosePasswordPanelButton", [this] { m_PasswordPanel->SetActive(false); });

    static const std::pair<const char*, const char*> guides[] = {
        {"m_RouterHelpButton", "Router"}, {"m_HuaweiButton", "Huawei"}, {"m_TendaButton", "Tenda"},
        {"m_MiWifiButton", "MiWifi"},     {"m_TPLinkButton", "TPLink"}, {"m_MercuryButton", "Mercury"},
        {"m_360SafeButton", "360Safe"}};
    for (const auto& [button, guide] : guides)
        OnClick(button, [guide = guide] { Device::Current().OpenUrl(Deployment().RouterGuide(guide)); });
}

void ConnectForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_PasswordPanel->SetActive(false);
    m_ModifyDeviceWifiPanel->Initialize();
    SelectTab(false);
    ShowPage(nullptr);
}

void ConnectForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_ModifyDeviceWifiPanel->Shutdown();
}

void ConnectForm::ShowPage(Widget* page) {
    m_TitleText->SetActive(page != m_RouterModePanel);  // which has its tabs there
    m_ConnectModeButtonsGroup->SetActive(!page);
    m_WiFiModePanel->SetActive(page == m_WiFiModePanel);
    m_RouterModePanel->SetActive(page == m_RouterModePanel);
}

void ConnectForm::SelectTab(bool isDevice) {
    Find<Widget>("m_ModifyRouterWifiButton")->Set("chosen", !isDevice);
    Find<Widget>("m_ModifyDeviceWifiButton")->Set("chosen", isDevice);
    Find<Widget>("m_ModifyRouterWifiPanel")->SetActive(!isDevice);
    m_ModifyDeviceWifiPanel->SetActive(isDevice);
    if (isDevice) m_ModifyDeviceWifiPanel->ShowRouter({}, {});
}

void ConnectForm::OnReturnButtonClickEvent() { m_ConnectModeButtonsGroup->Active() ? Close() : ShowPage(nullptr); }
