#include "shell/states/UserData.h"

#include "cloud/ExternalDataComponent.h"
#include "levels/ChapterInfoComponent.h"
#include "shell/GameEntry.h"

void LoadUserData() {
    GameEntry::ExternalData().SyncUserDetailInfo();
    GameEntry::ChapterInfo().InitChapterInfo();
    GameEntry::ExternalData().LoadCustomSettings();
    GameEntry::ExternalData().LoadLocalFirmwareInfo();
}
