#include "shell/states/ProcedurePreload.h"

#include "cloud/HttpComponent.h"
#include "engine/data/Settings.h"
#include "shell/assets/AssetUtility.h"
#include "shell/GameEntry.h"
#include "shell/localization/Dictionary.h"
#include "shell/startup/SplashScreen.h"
#include "shell/states/UserData.h"
#include "shell/tables/DataTableExtension.h"

static constexpr double LoginDays = 31;

const QStringList ProcedurePreload::DataTableNames = {
    "Bullet",   "Drone",  "Effect",  "Music",  "Player",  "Scene",          "Sound",
    "TipsInfo", "UIForm", "UISound", "Weapon", "Balloon", "ARAvoidingProp", "DestroyObstacles"};

// Loads all that the application can't do without; names the asset that fails, if any.
static QString Load() {
    QString failed;
    for (const QString& name : ProcedurePreload::DataTableNames) {
        const QString asset = AssetUtility::GetDataTableAsset(name);
        if (!DataTableExtension::LoadDataTable(GameEntry::DataTable(), name, asset)) failed = asset;
    }
    return Dictionary::Load() ? failed : AssetUtility::GetDictionaryAsset("Default");
}

static bool IsStoredLoginValid() {
    const Settings& settings = GameEntry::Setting();
    for (const char* name : {"PhoneNumber", "LoginSessid", "UserId"}) {
        const QString value = settings.GetString(name);
        if (value.isEmpty() || value == "NullValue") return false;
    }
    const QDateTime login = QDateTime::fromString(settings.GetString("LoginDateTime"), Qt::ISODate);
    const double days = double(login.msecsTo(GameEntry::Base().GetClock().Now())) / (24 * 60 * 60 * 1000);
    return login.isValid() && days < LoginDays;
}

void ProcedurePreload::OnEnter(StateMachine& stateMachine) {
    for (const char* name :
         {"OpenLabForm", "OpenSkillForm", "OpenBattleModeForm", "OpenRoomInfoForm", "OpenARModeForm"}) {
        GameEntry::Setting().SetBool(name, false);
    }
    m_GotoMenu = IsStoredLoginValid();
    m_Failed = Load();
    if (m_Failed.isEmpty()) return;
    stateMachine.GetData<std::shared_ptr<SplashScreen>>("SplashForm")->ShowFailure(m_Failed);
}

void ProcedurePreload::Update(StateMachine& stateMachine, float, float) {
    if (!m_Failed.isEmpty()) return;
    if (m_GotoMenu) {
        GameEntry::Http().RefreshOfficialUrl();
        LoadUserData();
    }
    stateMachine.SetData("PreloadOrLoginProcedure", true);
    ChangeScene(stateMachine, m_GotoMenu ? SceneId::Menu : SceneId::Login);
}
