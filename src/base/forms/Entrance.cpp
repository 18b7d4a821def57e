#include "base/forms/Entrance.h"

#include "base/entity/PlayModes.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"

bool Entrance::IsOpen(UIFormId form, std::optional<GameMode> gameMode) {
    const bool isOpen = UIExtension::IsBuilt(form) && (!gameMode || GameEntry::PlayModes().Has(*gameMode));
    if (!isOpen) ShowTip("20055");
    return isOpen;
}

void Entrance::Enter(UIFormId form, std::any userData) {
    if (!IsOpen(form)) return;
    // Who presses two buttons with two fingers may have left it open below another screen.
    if (UGuiForm* hidden = UIExtension::GetUIForm(form); hidden && hidden->IsCovered()) hidden->Close();
    UIExtension::OpenUIForm(form, std::move(userData));
}
