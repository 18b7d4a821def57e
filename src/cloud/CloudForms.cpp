#include "cloud/CloudForms.h"

#include "cloud/account/LoginForm.h"
#include "cloud/account/LoginPasswordForm.h"
#include "cloud/account/UserInfoForm.h"
#include "cloud/account/UserPasswordForm.h"
#include "cloud/settings/SettingsForm.h"
#include "shell/forms/UGuiFormHelper.h"

void RegisterCloudForms(UGuiFormHelper& forms) {
    forms.Register<LoginForm>("LoginForm");
    forms.Register<LoginPasswordForm>("LoginPasswordForm");
    forms.Register<SettingsForm>("SettingsForm");
    forms.Register<UserInfoForm>("UserInfoForm");
    forms.Register<UserPasswordForm>("UserPasswordForm");
}
