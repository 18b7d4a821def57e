#include "piloting/PilotingForms.h"

#include "shell/forms/UGuiFormHelper.h"

void RegisterPilotingForms(UGuiFormHelper& forms) { (void)forms; }
