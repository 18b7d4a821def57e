#include "shell/states/ProcedureLaunch.h"

#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "levels/ChapterInfoComponent.h"
#include "link/DroneManager.h"
#include "shell/BuiltinDataComponent.h"
#include "shell/GameEntry.h"
#include "shell/localization/Dictionary.h"
#include "shell/sound/SoundExtension.h"
#include "shell/states/ProcedureSplash.h"
#include "shell/entity/DevicePerformanceUtility.h"


void ProcedureLaunch::OnEnter(StateMachine&) {
    GameEntry::BuiltinData().InitBuildInfo();
    Dictionary::ChooseLanguage();
    InitSoundSettings();
    GameEntry::BuiltinData().InitDefaultDictionary();
    InitQualitySettings();
    GameEntry::Http().Initialize();
    GameEntry::ExternalData().Initialize();

    Settings& settings = GameEntry::Setting();
    for (const char* name : {"CurrentChapterId", "CurrentLevelId", "Settlement"}) settings.SetInt(name, 0);
    settings.SetBool("DirectlyOpenSelectForm", false);
    GameEntry::ChapterInfo().Initialize();
    Log::Info("Init chapter info complete.");

    settings.SetInt("CurrentProgramMode", 1);
    settings.SetInt("LocationMode", 2);
    InitDroneSettings();
}

void ProcedureLaunch::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    ChangeState<ProcedureSplash>(stateMachine);
}

void ProcedureLaunch::OnDestroy(StateMachine&) {
    GameEntry::ChapterInfo().Shutdown();
    GameEntry::ExternalData().Shutdown();
    GameEntry::Http().Shutdown();
}

void ProcedureLaunch::InitSoundSettings() {
    struct Group {
        const char* name;
        float defaultVolume;
    };
    for (const auto& [name, defaultVolume] : {Group{"Music", 0.3f}, Group{"Sound", 1}, Group{"UISound", 1}}) {
        SoundExtension::Mute(name, GameEntry::Setting().GetBool(Format("Setting.{0}Muted", name)));
        SoundExtension::SetVolume(name, GameEntry::Setting().GetFloat(Format("Setting.{0}Volume", name), defaultVolume));
    }
    Log::Info("Init sound settings complete.");
}

void ProcedureLaunch::InitQualitySettings() {
    const auto level = DevicePerformanceLevel(GameEntry::Setting().GetInt("QualitySetting"));
    Log::Info(Format("Init quality settings complete. Current quality level is {0}.",
                     DevicePerformanceUtility::LevelName(level)));
}

void ProcedureLaunch::InitDroneSettings() {
    const Settings& settings = GameEntry::Setting();
    DroneManager& drones = GameEntry::DroneMgr();
    drones.UpdateMinBattery(settings.GetBool("AutoLand", true), settings.GetInt("LowPower", 5));
    drones.SetDeveloperMode(settings.GetBool("DeveloperMode"));
    drones.DynamicStick = settings.GetBool("DynamicStick", true);
}
