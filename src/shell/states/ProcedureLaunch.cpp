/*
 * Runs the start-up steps in OnEnter, in a fixed order, and leaves for ProcedureSplash with the
 * first update. The Http, external data and chapter components started here outlive the state.
 * They are shut down in OnDestroy, not when the state is left.
 */
#include "shell/states/ProcedureLaunch.h"

#include "base/BuiltinDataComponent.h"
#include "base/entity/DevicePerformanceUtility.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/sound/SoundExtension.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "shell/states/ProcedureSplash.h"

static void InitSoundSettings() {
    struct Group {
        const char* name;
        float defaultVolume;
    };
    // The name builds the keys, so Music reads "Setting.MusicMuted" and "Setting.MusicVolume";
    // with no stored volume it starts at 0.3, the other two groups at 1.
    for (const auto& [name, defaultVolume] : {Group{"Music", 0.3f}, Group{"Sound", 1}, Group{"UISound", 1}}) {
        SoundExtension::Mute(name, GameEntry::Setting().GetBool(Format("Setting.{0}Muted", name)));
        SoundExtension::SetVolume(name,
                                  GameEntry::Setting().GetFloat(Format("Setting.{0}Volume", name), defaultVolume));
    }
    Log::Info("Init sound settings complete.");
}

static void InitDroneSettings() {
    const Settings& settings = GameEntry::Setting();
    DroneManager& drones = GameEntry::DroneMgr();
    drones.UpdateMinBattery(settings.Get(Choice::AutoLand), settings.Get(Choice::LowPower));
    drones.SetDeveloperMode(settings.Get(Choice::DeveloperMode));
    drones.DynamicStick = settings.Get(Choice::DynamicStick);
}

void ProcedureLaunch::OnEnter(StateMachine&) {
    GameEntry::BuiltinData().InitBuildInfo();
    Dictionary::ChooseLanguage();
    InitSoundSettings();
    GameEntry::BuiltinData().InitDefaultDictionary();
    Log::Info(Format("Init quality settings complete. Current quality level is {0}.",
                     DevicePerformanceUtility::LevelName(DevicePerformanceUtility::ChosenLevel())));
    GameEntry::Http().Initialize();
    GameEntry::ExternalData().Initialize();

    ForgetPlace();
    // Reset before the chapter component starts, so that its Initialize can't see the settlement
    // of an earlier run.
    GameEntry::Setting().Set(Place::Settlement, 0);
    GameEntry::ChapterInfo().Initialize();
    Log::Info("Init chapter info complete.");
    InitDroneSettings();
}

void ProcedureLaunch::Update(StateMachine& stateMachine, float, float) { stateMachine.ChangeState<ProcedureSplash>(); }

void ProcedureLaunch::OnDestroy(StateMachine&) {
    // Reverse of the order in OnEnter: the chapters started last and go first, Http goes last.
    GameEntry::ChapterInfo().Shutdown();
    GameEntry::ExternalData().Shutdown();
    GameEntry::Http().Shutdown();
}
