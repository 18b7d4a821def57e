#pragma once
#include "play/ProcedureGame.h"

// The AR games. Who leaves them comes back to their menu.
class ProcedureDrivingAR : public ProcedureGame {
public:
    ProcedureDrivingAR() : ProcedureGame(SceneId::Menu) {}
    std::optional<SceneId> Scene() const override { return SceneId::DrivingAR; }
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu();

protected:
    QString AnalyticsEvent(GameMode) const override { return "增强现实"; }
};
