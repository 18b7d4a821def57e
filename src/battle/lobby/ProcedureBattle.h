#pragma once
#include "play/ProcedureBase.h"

// A battle and its results. The room outlives it: its players come back to it.
class ProcedureBattle : public ProcedureBase {
public:
    std::optional<SceneId> Scene() const override { return SceneId::Battle; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // To the battle menu, to the room, or, with neither, to the main menu; with the next update.
    void GotoMenu(bool openBattleModeForm, bool openRoomInfoForm);

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    bool m_GotoMenu = false;
};
