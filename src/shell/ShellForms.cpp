#include "shell/ShellForms.h"

#include "shell/forms/DialogForm.h"
#include "shell/forms/UGuiFormHelper.h"
#include "shell/tips/TipsForm.h"

void RegisterShellForms(UGuiFormHelper& forms) {
    forms.Register<DialogForm>("DialogForm");
    forms.Register<TipsForm>("TipsForm");
}
