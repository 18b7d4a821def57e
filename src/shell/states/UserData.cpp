/*
 * Runs four loads in a fixed order: the user's details, the chapters, the custom settings, the
 * local firmware info.
 */
#include "shell/states/UserData.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "levels/chapters/ChapterInfoComponent.h"

void LoadUserData() {
    GameEntry::ExternalData().SyncUserDetailInfo();
    GameEntry::ChapterInfo().InitChapterInfo();
    GameEntry::ExternalData().LoadCustomSettings();
    GameEntry::ExternalData().LoadLocalFirmwareInfo();
}
