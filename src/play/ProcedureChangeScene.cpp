#include "play/ProcedureChangeScene.h"

#include "base/assets/AssetUtility.h"
#include "base/entity/EntityManager.h"
#include "base/forms/Ask.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "base/tables/DRScene.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/SoundManager.h"

static constexpr float DelayEnterSceneTime = 1;    // the loading form shows for at least so long
static constexpr int FramesToShowLoadingForm = 2;  // loading keeps the main thread busy: first the form must be seen

static void CloseLoadingForm() {
    if (UGuiForm* form = UIExtension::GetUIForm(UIFormId::LoadingForm)) form->Close();
}

void ProcedureChangeScene::OnEnter(StateMachine& stateMachine) {
    GameEntry::Sound().StopAllSounds();
    GameEntry::Entity().HideAllEntities();
    GameEntry::Scene().UnloadAllScenes();
    GameEntry::Base().SetGameSpeed(1);

    m_IsChangeSceneComplete = false;
    m_CurrentTime = 0;
    m_FramesBeforeLoading = 0;
    m_NextScene = SceneId(stateMachine.GetData<int>("NextSceneId"));
    m_ChangeSceneInfo = GameEntry::DataTable().GetDataRow<DRScene>(int(m_NextScene));
    if (!m_ChangeSceneInfo) {
        Log::Warning(Format("Can not load scene '{0}' from data table.", int(m_NextScene)));
        return;
    }
    const bool isCovered = stateMachine.GetData<bool>("PreloadOrLoginProcedure");
    stateMachine.SetData("PreloadOrLoginProcedure", false);
    if (isCovered || !m_ChangeSceneInfo->ShowLoading) return LoadScene(stateMachine);
    UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
    m_FramesBeforeLoading = FramesToShowLoadingForm;
}

void ProcedureChangeScene::Update(StateMachine& stateMachine, float elapseSeconds, float) {
    if (m_FramesBeforeLoading > 0 && --m_FramesBeforeLoading == 0) LoadScene(stateMachine);
    if (!m_IsChangeSceneComplete) return;
    m_CurrentTime += elapseSeconds;
    if (m_CurrentTime >= DelayEnterSceneTime || !m_ChangeSceneInfo->ShowLoading) EnterNextState(stateMachine);
}

// The loading form may be one that the last screen opened.
void ProcedureChangeScene::OnLeave(StateMachine&, bool isShutdown) {
    if (isShutdown || !m_ChangeSceneInfo) return;
    if (m_ChangeSceneInfo->ShowLoading) CloseLoadingForm();
    if (m_ChangeSceneInfo->BackgroundMusicId >= 1) SoundExtension::PlayMusic(m_ChangeSceneInfo->BackgroundMusicId);
}

void ProcedureChangeScene::LoadScene(StateMachine& stateMachine) {
    const QString asset = AssetUtility::GetSceneAsset(m_ChangeSceneInfo->AssetName);
    GameEntry::Scene().LoadScene(asset, [this, &stateMachine](const QString& error) {
        m_IsChangeSceneComplete = error.isEmpty();
        if (m_IsChangeSceneComplete) return;
        Log::Error(error);
        ShowFailure(stateMachine);
    });
}

// Back to the menu, where the user can choose something else. What covers the screen would cover the dialog, too.
void ProcedureChangeScene::ShowFailure(StateMachine& stateMachine) {
    stateMachine.RemoveData("SplashForm");
    CloseLoadingForm();
    Tell("20015", "10039", [this, &stateMachine] {
        ChangeScene(stateMachine, m_NextScene == SceneId::Login ? SceneId::Login : SceneId::Menu);
    });
}

void ProcedureChangeScene::EnterNextState(StateMachine& stateMachine) {
    for (const auto& state : stateMachine.States()) {
        if (static_cast<ProcedureBase&>(*state).Scene() == m_NextScene) return stateMachine.ChangeState(*state);
    }
}
