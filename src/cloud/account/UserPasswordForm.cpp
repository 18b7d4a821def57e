#include "cloud/account/UserPasswordForm.h"

#include "engine/ui/Button.h"

void UserPasswordForm::OnInit(std::any userData) {
    PasswordForm::OnInit(userData);
    Find<Button>("m_CloseButton")->onClick.ListenTo([this] { Close(); });
}
