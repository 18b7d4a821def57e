#pragma once
#include "cloud/account/PasswordForm.h"

// Sets a new password for the user who is logged in.
class UserPasswordForm : public PasswordForm {
public:
    void OnInit(std::any userData) override;
};
