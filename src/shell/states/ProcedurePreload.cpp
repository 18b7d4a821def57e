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

const QStringList ProcedurePreload::DataTableNames = {"Bullet",   "Drone",   "Effect",         "Music",           "Player",
                                                      "Scene",    "Sound",   "TipsInfo",       "UIForm",          "UISound",
                                                      "Weapon",   "Balloon", "ARAvoidingProp", "DestroyObstacles"};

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
    Load();
    for (const char* name :
         {"OpenLabForm", "OpenSkillForm", "OpenBattleModeForm", "OpenRoomInfoForm", "OpenARModeForm"}) {
        GameEntry::Setting().SetBool(name, false);
    }
    m_GotoMenu = IsStoredLoginValid();
    if (m_Failed.isEmpty()) return;
    if (auto splash = stateMachine.GetData<std::shared_ptr<SplashScreen>>("SplashForm")) splash->ShowFailure(m_Failed);
}

void ProcedurePreload::Load() {
    for (const QString& name : DataTableNames) {
        const QString asset = AssetUtility::GetDataTableAsset(name, false);
        if (!DataTableExtension::LoadDataTable(GameEntry::DataTable(), name, asset)) m_Failed = asset;
    }
    if (!Dictionary::Load()) m_Failed = AssetUtility::GetDictionaryAsset("Default", false);
}

void ProcedurePreload::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    if (!m_Failed.isEmpty()) return;
    if (m_GotoMenu) {
        GameEntry::Http().RefreshOfficialUrl();
        LoadUserData();
    }
    stateMachine.SetData("PreloadOrLoginProcedure", true);
    ChangeScene(stateMachine, m_GotoMenu ? 1 : 0);
}
