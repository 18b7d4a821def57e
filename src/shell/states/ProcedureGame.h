#pragma once
#include "shell/entity/PlayModes.h"
#include "shell/states/ProcedureBase.h"

#include <initializer_list>

// Base of the states in which the user plays: runs the play mode that was chosen, until a form asks for the exit.
class ProcedureGame : public ProcedureBase {
public:
    void OnInit(StateMachine& stateMachine) override;
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;
    void OnDestroy(StateMachine& stateMachine) override;

    GameBase* CurrentGame() const { return m_CurrentGame; }

protected:
    ProcedureGame(std::initializer_list<GameMode> modes, int exitSceneId) : m_Modes(modes), m_ExitSceneId(exitSceneId) {}
    void RequestExit() { m_Exit = true; }  // with the next update
    virtual QString AnalyticsEvent(GameMode mode) const = 0;

private:
    const std::vector<GameMode> m_Modes;
    const int m_ExitSceneId;
    std::map<GameMode, std::unique_ptr<GameBase>> m_Games;
    GameBase* m_CurrentGame = nullptr;
    bool m_Exit = false;
};
