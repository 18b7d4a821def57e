#include "cloud/account/LoginPasswordForm.h"

#include "engine/device/Device.h"
#include "engine/ui/Button.h"

void LoginPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_ShutdownButton", [] { Device::Current().Quit(); });
    auto* minimize = Find<Button>("m_MinButton");
    minimize->SetActive(Device::Current().Info().kind == DeviceKind::Android);
    minimize->onClick.ListenTo([] { Device::Current().GoToBackground(); });
}
