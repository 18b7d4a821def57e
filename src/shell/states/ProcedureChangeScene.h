#pragma once
#include "shell/states/ProcedureBase.h"

// Leads from one scene to the next, if need be behind the loading form. The state that leaves stores "NextSceneId".
class ProcedureChangeScene : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

private:
    struct ChangeSceneInfo {
        int ChangeToSceneId = 0;
        int BackgroundMusicId = 0;
        bool IsShowLoading = false;
        QString SceneAssetName;
    };
    void LoadScene();
    void EnterNextState(StateMachine& stateMachine);

    ChangeSceneInfo m_ChangeSceneInfo;
    int m_LoadingFormSerialId = 0;  // of the loading form that this state opened
    bool m_IsWaitingForLoadingForm = false;
    bool m_IsChangeSceneComplete = false;
    float m_CurrentTime = 0;  // since the scene was loaded
};
