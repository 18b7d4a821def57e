#include "shell/menu/Entrance.h"

#include "shell/entity/PlayModes.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"
#include "shell/tips/ShowMessageMgr.h"

bool Entrance::IsOpen(UIFormId form, std::optional<GameMode> gameMode) {
    const bool isOpen = UIExtension::IsBuilt(form) && (!gameMode || GameEntry::PlayModes().Has(*gameMode));
    if (!isOpen) GameEntry::ShowMessageMgr().ShowBlackTip_L("20055");
    return isOpen;
}

void Entrance::Enter(UIFormId form, std::any userData) {
    if (IsOpen(form)) UIExtension::OpenUIForm(form, std::move(userData));
}
