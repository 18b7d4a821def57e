#include "shell/states/ProcedureChangeScene.h"

#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/SoundManager.h"
#include "engine/ui/FormManager.h"
#include "shell/assets/AssetUtility.h"
#include "shell/entity/EntityManager.h"
#include "shell/forms/UGuiForm.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"
#include "shell/sound/SoundExtension.h"
#include "shell/states/ProcedureDriving.h"
#include "shell/states/ProcedureLevel.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/states/ProcedureMain.h"
#include "shell/states/ProcedureMenu.h"
#include "shell/states/ProcedureSelection.h"
#include "shell/tables/DRScene.h"

static constexpr float DelayEnterSceneTime = 1;  // the loading form shows for at least so long

void ProcedureChangeScene::OnEnter(StateMachine& stateMachine) {
    m_ChangeSceneInfo = {};
    m_LoadingFormSerialId = 0;
    m_IsWaitingForLoadingForm = m_IsChangeSceneComplete = false;
    m_CurrentTime = 0;

    GameEntry::Sound().StopAllSounds();
    GameEntry::Entity().HideAllEntities();
    GameEntry::Scene().UnloadAllScenes();
    GameEntry::Base().SetGameSpeed(1);

    const int sceneId = stateMachine.GetData<int>("NextSceneId");
    const DRScene* row = GameEntry::DataTable().GetDataRow<DRScene>(sceneId);
    if (!row) {
        Log::Warning(Format("Can not load scene '{0}' from data table.", sceneId));
        return;
    }
    m_ChangeSceneInfo = {sceneId, row->BackgroundMusicId, row->ShowLoading, row->AssetName};

    const bool fromPreloadOrLogin = stateMachine.GetData<bool>("PreloadOrLoginProcedure");
    stateMachine.SetData("PreloadOrLoginProcedure", false);
    if (!fromPreloadOrLogin && row->ShowLoading) {
        m_LoadingFormSerialId = UIExtension::OpenUIForm(UIFormId::LoadingForm, this).value_or(0);
        m_IsWaitingForLoadingForm = m_LoadingFormSerialId != 0;  // another one may be open already
    }
    if (!m_IsWaitingForLoadingForm) LoadScene();
}

void ProcedureChangeScene::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    if (m_IsWaitingForLoadingForm && GameEntry::UI().GetUIForm(m_LoadingFormSerialId)) {
        m_IsWaitingForLoadingForm = false;
        LoadScene();
    }
    if (!m_IsChangeSceneComplete) return;
    m_CurrentTime += elapseSeconds;
    if (m_CurrentTime >= DelayEnterSceneTime || !m_ChangeSceneInfo.IsShowLoading) EnterNextState(stateMachine);
}

void ProcedureChangeScene::OnLeave(StateMachine&, bool isShutdown) {
    if (isShutdown) return;
    if (m_ChangeSceneInfo.IsShowLoading) {
        if (UGuiForm* loadingForm = UIExtension::GetUIForm(UIFormId::LoadingForm)) loadingForm->Close();
    }
    if (m_ChangeSceneInfo.BackgroundMusicId >= 1) SoundExtension::PlayMusic(m_ChangeSceneInfo.BackgroundMusicId);
}

void ProcedureChangeScene::LoadScene() {
    const QString asset = AssetUtility::GetSceneAsset(m_ChangeSceneInfo.SceneAssetName);
    GameEntry::Scene().LoadScene(asset, [this](const QString& error) {
        m_IsChangeSceneComplete = error.isEmpty();
        if (m_IsChangeSceneComplete) return;
        Log::Error(error);
        DialogParams dialog;
        dialog.Mode = 1;
        dialog.Title = GameEntry::Localization().GetString("20015");
        dialog.Message = GameEntry::Localization().GetString("10039");
        UIExtension::OpenDialog(dialog);
    });
}

void ProcedureChangeScene::EnterNextState(StateMachine& stateMachine) {
    switch (m_ChangeSceneInfo.ChangeToSceneId) {
        case 0: return ChangeState<ProcedureLogin>(stateMachine);
        case 1: return ChangeState<ProcedureMenu>(stateMachine);
        case 2: return ChangeState<ProcedureDriving>(stateMachine);
        case 3: return ChangeState<ProcedureSelection>(stateMachine);
        case 4: return ChangeState<ProcedureLevel>(stateMachine);
        case 5: return ChangeState<ProcedureMain>(stateMachine);
    }
}
