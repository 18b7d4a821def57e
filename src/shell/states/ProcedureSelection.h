#pragma once
#include "engine/ui/FormManager.h"
#include "shell/states/ProcedureBase.h"

// Choice of a chapter and a level of the programming puzzles.
class ProcedureSelection : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // For the forms; the exits follow with the next update.
    void OnChapterFormReturnButtonClickEvent() { m_GotoMenu = true; }
    void OnLevelFormReturnButtonClickEvent();
    void OnLevelButtonClickEvent() { m_GotoLevel = true; }

private:
    bool m_GotoMenu = false;
    bool m_GotoLevel = false;
};
