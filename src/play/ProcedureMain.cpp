#include "play/ProcedureMain.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Settings.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/Placement.h"

void ProcedureMain::OnEnter(StateMachine& stateMachine) {
    LocationMode = GameEntry::Setting().Get(Place::LocationMode);
    Yaw = YawNotSet;
    ProcedureGame::OnEnter(stateMachine);
    if (CurrentGame()->GameMode() == GameMode::SingleProgramming) GameEntry::ExternalData().OverWriteAIModuleMNNFiles();
}

void ProcedureMain::OnLeave(StateMachine& stateMachine, bool isShutdown) {
    ProcedureGame::OnLeave(stateMachine, isShutdown);
    DanceStepInfo = {};
    DanceStepFolderPath.clear();
    LocationMode = ::LocationMode::QR;
    StoreMode = ::StoreMode::Universal;
    Yaw = 0;
}

std::set<int> ProcedureMain::DronesOutOfPlace() const {
    return ::DronesOutOfPlace(GameEntry::DroneMgr().GetAllDronesPosition(),
                              GameEntry::ExternalData().GetTakeOffPosition(DanceStepFolderPath));
}

QString ProcedureMain::AnalyticsEvent(GameMode mode) const {
    switch (mode) {
        case GameMode::FormationGame:
            return "编队飞行";
        case GameMode::TeamProgramming:
            return "编队编程";
        default:
            return "单机编程";
    }
}
