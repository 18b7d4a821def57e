#pragma once
#include "play/ProcedureGame.h"

// One level of the programming puzzles.
class ProcedureLevel : public ProcedureGame {
public:
    ProcedureLevel() : ProcedureGame(SceneId::Selection) {}
    std::optional<SceneId> Scene() const override { return SceneId::Level; }

    void GotoSelection() { RequestExit(); }
    static void ReturnToMap();  // leaves the level that is being played, for the map of its chapter

protected:
    QString AnalyticsEvent(GameMode) const override { return "编程闯关"; }
};
