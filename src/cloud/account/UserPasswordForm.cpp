#include "cloud/account/UserPasswordForm.h"

void UserPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    OnClick("m_CloseButton", [this] { Close(); });
}
