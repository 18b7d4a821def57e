#pragma once

class UGuiFormHelper;

// Makes the screens of this folder known by their names.
void RegisterPilotingForms(UGuiFormHelper& forms);
