#pragma once
#include "play/ProcedureGame.h"

// One level of the programming puzzles.
class ProcedureLevel : public ProcedureGame {
public:
    ProcedureLevel() : ProcedureGame(SceneId::Selection) {}
    std::optional<SceneId> Scene() const override { return SceneId::Level; }

    void GotoSelection() { RequestExit(); }

protected:
    QString AnalyticsEvent(GameMode) const override { return "编程闯关"; }
};
