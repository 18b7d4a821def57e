#pragma once
#include "cloud/account/PasswordForm.h"

// Sets a new password for somebody who can't log in without one.
class LoginPasswordForm : public PasswordForm {
public:
    void OnInit(std::any userData) override;
};
