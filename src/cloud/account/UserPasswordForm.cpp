#include "cloud/account/UserPasswordForm.h"

#include "engine/ui/Button.h"

void UserPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    OnClick("m_CloseButton", [this] { Close(); });
}
