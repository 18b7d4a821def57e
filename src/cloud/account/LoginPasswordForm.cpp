#include "cloud/account/LoginPasswordForm.h"

#include "engine/device/Device.h"
#include "engine/ui/Button.h"

void LoginPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_ShutdownButton", [] { Device::Current().Quit(); });
    auto* m_MinButton = Find<Button>("m_MinButton");
    m_MinButton->SetActive(Device::Current().Info().kind == DeviceKind::Android);
    m_MinButton->onClick.ListenTo([] { Device::Current().GoToBackground(); });
}
