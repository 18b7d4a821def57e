#pragma once
#include "play/ProcedureBase.h"

// Choice of a chapter and a level of the programming puzzles.
class ProcedureSelection : public ProcedureBase {
public:
    std::optional<SceneId> Scene() const override { return SceneId::Selection; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // For the forms; the exits follow with the next update.
    void OnChapterFormReturnButtonClickEvent() { m_GotoMenu = true; }
    void OnLevelFormReturnButtonClickEvent();
    void OnLevelButtonClickEvent() { m_GotoLevel = true; }
    void OpenLevelTipsForm(int id, const QString& userData);  // in place of one that is open

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    bool m_GotoMenu = false;
    bool m_GotoLevel = false;
};
