/*
 * Wraps the life of the play mode with the values that the formation screens share: OnEnter resets
 * them before the base starts the game, OnLeave after the base has shut it down. IsAllPlaceNormal
 * compares the reported drone positions with the take-off positions of the show in
 * DanceStepFolderPath, so it needs that path and Yaw to be set. AnalyticsEvent supplies the name
 * that the base reports on entry.
 */
#include "shell/states/ProcedureMain.h"

#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "link/DroneManager.h"
#include "shell/GameEntry.h"

#include <cmath>

void ProcedureMain::OnEnter(StateMachine& stateMachine) {
    DanceStepFolderPath.clear();
    LocationMode = ::LocationMode(GameEntry::Setting().GetInt("LocationMode", int(::LocationMode::QR)));
    StoreMode = ::StoreMode::Universal;
    Yaw = YawNotSet;
    ProcedureGame::OnEnter(stateMachine);
    // CurrentGame() is null until the base's OnEnter has chosen the mode.
    if (CurrentGame()->GameMode() == GameMode::SingleProgramming) GameEntry::ExternalData().OverWriteAIModuleMNNFiles();
}

void ProcedureMain::OnLeave(StateMachine& stateMachine, bool isShutdown) {
    ProcedureGame::OnLeave(stateMachine, isShutdown);
    DanceStepFolderPath.clear();
    LocationMode = ::LocationMode::QR;
    StoreMode = ::StoreMode::Universal;
    Yaw = 0;
}

static QString ToText(const QVector3D& position) {
    return Format("({0:F2}, {1:F2}, {2:F2})", position.x(), position.y(), position.z());
}

static bool IsVector3Equal(const QVector3D& a, const QVector3D& b) {
    constexpr float Tolerance = 0.21f;
    // Each axis is checked alone: offsets of 0.2 in both x and z pass, though the distance is
    // about 0.28.
    return std::abs(a.x() - b.x()) <= Tolerance && std::abs(a.z() - b.z()) <= Tolerance;
}

bool ProcedureMain::IsAllPlaceNormal() const {
    if (Yaw == YawNotSet) return false;
    const std::vector<QVector3D> takeOff = GameEntry::ExternalData().GetTakeOffPosition(DanceStepFolderPath);
    for (const auto& [planeId, position] : GameEntry::DroneMgr().GetAllDronesPosition()) {
        // The id is the index into the take-off list: with 3 entries, id 3 has no place in the
        // show and fails the check.
        const bool isInShow = planeId < takeOff.size();
        const bool isInPlace = isInShow && IsVector3Equal(position, takeOff[planeId]);
        const QString places = Format("id = {0}:心跳坐标:{1}!=舞步坐标:{2}", planeId, ToText(position),
                                      isInShow ? ToText(takeOff[planeId]) : "-");
        if (!isInPlace) {
            Log::Error("摆放位置有误 " + places);
            return false;
        }
        Log::Info("摆放位置 " + places);
    }
    // Also the answer when the manager reports no drones.
    return true;
}

QString ProcedureMain::AnalyticsEvent(GameMode mode) const {
    switch (mode) {
        case GameMode::FormationGame: return "编队飞行";
        case GameMode::TeamProgramming: return "编队编程";
        default: return "单机编程";
    }
}
