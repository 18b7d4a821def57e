#include "shell/states/UserData.h"

#include "cloud/ExternalDataComponent.h"
#include "engine/data/Settings.h"
#include "levels/ChapterInfoComponent.h"
#include "shell/GameEntry.h"

void LoadUserData() {
    GameEntry::ExternalData().SyncUserDetailInfo();
    GameEntry::ChapterInfo().InitChapterInfo();
    GameEntry::ExternalData().LoadCustomSettings();
    GameEntry::ExternalData().LoadLocalFirmwareInfo();
}

void ForgetPlace() {
    Settings& settings = GameEntry::Setting();
    for (const char* name : {"OpenLabForm", "OpenSkillForm", "OpenBattleModeForm", "OpenRoomInfoForm", "OpenARModeForm",
                             "DirectlyOpenSelectForm"}) {
        settings.SetBool(name, false);
    }
    settings.SetInt("CurrentProgramMode", 1);
    settings.SetInt("LocationMode", 2);
    settings.SetInt("CurrentChapterId", 0);
    settings.SetInt("CurrentLevelId", 0);
}
