#pragma once
#include "cloud/packets/DancePackets.h"
#include "link/LocationMode.h"
#include "link/StoreMode.h"
#include "play/ProcedureGame.h"

// Programming with blocks, alone or for a team, and formation shows. Holds what the formation screens share.
class ProcedureMain : public ProcedureGame {
public:
    static constexpr qint16 YawNotSet = -32768;

    ProcedureMain() : ProcedureGame(SceneId::Menu) {}
    std::optional<SceneId> Scene() const override { return SceneId::Main; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu() { RequestExit(); }

    // Whether every linked drone stands where the chosen show starts it; height doesn't count.
    bool IsAllPlaceNormal() const;

    ::DanceStepInfo DanceStepInfo;  // the chosen show; empty without one
    QString DanceStepFolderPath;
    ::LocationMode LocationMode = ::LocationMode::QR;
    ::StoreMode StoreMode = ::StoreMode::Universal;
    qint16 Yaw = YawNotSet;  // heading of the swarm

protected:
    QString AnalyticsEvent(GameMode mode) const override;
};
