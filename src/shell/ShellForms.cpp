#include "shell/ShellForms.h"

#include "shell/forms/AuthenticationForm.h"
#include "shell/forms/DialogForm.h"
#include "shell/forms/UGuiFormHelper.h"
#include "shell/loading/LoadingForm.h"
#include "shell/menu/MenuForm.h"
#include "shell/tips/TipsForm.h"

void RegisterShellForms(UGuiFormHelper& forms) {
    forms.Register<AuthenticationForm>("AuthenticationForm");
    forms.Register<DialogForm>("DialogForm");
    forms.Register<LoadingForm>("LoadingForm");
    forms.Register<MenuForm>("MenuForm");
    forms.Register<TipsForm>("TipsForm");
}
