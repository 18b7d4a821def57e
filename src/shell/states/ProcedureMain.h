#pragma once
#include "link/LocationMode.h"
#include "link/StoreMode.h"
#include "shell/states/ProcedureGame.h"

// Programming with blocks, alone or for a team, and formation shows. Holds what the formation screens share.
class ProcedureMain : public ProcedureGame {
public:
    static constexpr qint16 YawNotSet = -32768;

    ProcedureMain()
        : ProcedureGame({GameMode::SingleProgramming, GameMode::TeamProgramming, GameMode::FormationGame}, 1) {}
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu() { RequestExit(); }

    // Whether every linked drone stands where the chosen show starts it; height doesn't count.
    bool IsAllPlaceNormal() const;

    QString DanceStepFolderPath;  // of the chosen show
    ::LocationMode LocationMode = ::LocationMode::QR;
    ::StoreMode StoreMode = ::StoreMode::Universal;
    qint16 Yaw = YawNotSet;  // heading of the swarm

protected:
    QString AnalyticsEvent(GameMode mode) const override;
};
