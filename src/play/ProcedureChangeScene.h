#pragma once
#include "play/ProcedureBase.h"

struct DRScene;

// Leads from one scene to the next, if need be behind the loading form. The state that leaves stores "NextSceneId".
class ProcedureChangeScene : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    void LoadScene(StateMachine& stateMachine);
    void ShowFailure(StateMachine& stateMachine);
    void EnterNextState(StateMachine& stateMachine);

    SceneId m_NextScene = SceneId::Login;
    const DRScene* m_ChangeSceneInfo = nullptr;  // none when the table lacks the scene: there is no way on
    int m_FramesBeforeLoading = 0;
    bool m_IsChangeSceneComplete = false;
    float m_CurrentTime = 0;  // since the scene was loaded
};
