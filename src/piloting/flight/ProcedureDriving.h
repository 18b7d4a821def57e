#pragma once
#include "play/ProcedureGame.h"

// Free flight by hand.
class ProcedureDriving : public ProcedureGame {
public:
    ProcedureDriving() : ProcedureGame(SceneId::Menu) {}
    std::optional<SceneId> Scene() const override { return SceneId::Driving; }

    void GotoMenu(bool openBattleModeForm);

protected:
    QString AnalyticsEvent(GameMode mode) const override {
        return mode == GameMode::Survival ? "多人混战" : "单机驾驶";
    }
};
