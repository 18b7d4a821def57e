#pragma once
#include "base/forms/DialogParams.h"
#include "base/forms/UIFormId.h"
#include "engine/frame/Routine.h"

#include <any>
#include <optional>

class UGuiForm;
class Widget;

// How all code opens, finds and closes screens, by their id.
namespace UIExtension {
// The serial id; none when the table lacks the id, or when the form is open already and allows one instance only.
std::optional<int> OpenUIForm(UIFormId uiFormId, std::any userData = {});
bool HasUIForm(UIFormId uiFormId, const QString& uiGroupName = {});
UGuiForm* GetUIForm(UIFormId uiFormId, const QString& uiGroupName = {});
bool IsBuilt(UIFormId uiFormId);  // the application has this screen
bool IsOpenAndVisible(UIFormId uiFormId);
void CloseUIForm(UGuiForm* uiForm);
void CloseUIForms(std::initializer_list<UIFormId> uiFormIds);  // those of them that are open and visible

// Asks the user. While the application starts there is no screen for a question yet: the answer is then "confirm".
void OpenDialog(const DialogParams& dialogParams);

// Fades a part of the screen in real time; it takes no input once it is invisible.
Routine FadeToAlpha(Widget* widget, float alpha, float duration);
}  // namespace UIExtension
