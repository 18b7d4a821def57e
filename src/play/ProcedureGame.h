#pragma once
#include "base/entity/GameBase.h"
#include "play/ProcedureBase.h"

#include <map>
#include <memory>

// Base of the states in which the user plays: runs the play mode that was chosen, until a form asks for the exit.
class ProcedureGame : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;
    void OnDestroy(StateMachine& stateMachine) override;

    GameBase* CurrentGame() const { return m_CurrentGame; }

protected:
    explicit ProcedureGame(SceneId exit) : m_ExitScene(exit) {}
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void RequestExit() { m_Exit = true; }  // with the next update, be it the first one
    virtual QString AnalyticsEvent(GameMode mode) const = 0;

private:
    const SceneId m_ExitScene;
    std::map<GameMode, std::unique_ptr<GameBase>> m_Games;  // those that were played in this run
    GameBase* m_CurrentGame = nullptr;
    bool m_Exit = false;
};
