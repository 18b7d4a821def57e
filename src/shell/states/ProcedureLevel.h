/*
 * Plugs the one play mode LevelProgramming into ProcedureGame and lets a form end it for scene 3,
 * the selection.
 */
#pragma once
#include "shell/states/ProcedureGame.h"

// One level of the programming puzzles.
class ProcedureLevel : public ProcedureGame {
public:
    ProcedureLevel() : ProcedureGame({GameMode::LevelProgramming}, 3) {}
    void GotoSelection() { RequestExit(); }

protected:
    QString AnalyticsEvent(GameMode) const override { return "编程闯关"; }
};
