/*
 * Loads the data tables and the dictionary in OnEnter, then leaves with the first update for the
 * menu or the login. If something fails to load, the state doesn't move on, and the splash screen
 * is told which asset it was. ProcedureSplash must have stored "SplashForm" before.
 */
#include "shell/states/ProcedurePreload.h"

#include "base/assets/AssetUtility.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/tables/DataTableExtension.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/HttpComponent.h"
#include "engine/frame/Now.h"
#include "shell/startup/SplashScreen.h"
#include "shell/states/UserData.h"

const QStringList ProcedurePreload::DataTableNames = {
    "Bullet",   "Drone",  "Effect",  "Music",  "Player",  "Scene",          "Sound",
    "TipsInfo", "UIForm", "UISound", "Weapon", "Balloon", "ARAvoidingProp", "DestroyObstacles"};

// Loads all that the application can't do without; names the asset that fails, if any.
static QString Load() {
    QString failed;
    for (const QString& name : ProcedurePreload::DataTableNames) {
        const QString asset = AssetUtility::GetDataTableAsset(name);
        // Loading goes on after a failure, so the last failed table is the one named.
        if (!DataTableExtension::LoadDataTable(GameEntry::DataTable(), name, asset)) failed = asset;
    }
    // A failed dictionary takes precedence over a failed table.
    return Dictionary::Load() ? failed : AssetUtility::GetDictionaryAsset("Default");
}

void ProcedurePreload::OnEnter(StateMachine& stateMachine) {
    m_GotoMenu = StoredLogin::IsValid(GameEntry::Setting(), WallTime());
    m_Failed = Load();
    if (m_Failed.isEmpty()) return;
    stateMachine.GetData<std::shared_ptr<SplashScreen>>("SplashForm")->ShowFailure(m_Failed);
}

void ProcedurePreload::Update(StateMachine& stateMachine, float, float) {
    if (!m_Failed.isEmpty()) return;
    if (m_GotoMenu) {
        // ProcedureLogin is skipped on this path, so its share of the work is done here.
        GameEntry::Http().RefreshOfficialUrl();
        LoadUserData();
    }
    stateMachine.SetData("PreloadOrLoginProcedure", true);
    ChangeScene(stateMachine, m_GotoMenu ? SceneId::Menu : SceneId::Login);
}
