#include "cloud/account/LoginPasswordForm.h"

#include "engine/device/Device.h"
#include "engine/ui/Button.h"

void LoginPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    Find<Button>("m_ReturnButton")->onClick.ListenTo([this] { Close(); });
    Find<Button>("m_ShutdownButton")->onClick.ListenTo([] { Device::Current().Quit(); });
    auto* m_MinButton = Find<Button>("m_MinButton");
    m_MinButton->SetActive(Device::Current().Info().kind == DeviceKind::Android);
    m_MinButton->onClick.ListenTo([] { Device::Current().GoToBackground(); });
}
