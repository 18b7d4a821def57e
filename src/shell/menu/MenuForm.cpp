#include "shell/menu/MenuForm.h"

#include "base/forms/Ask.h"
#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/utility/DeviceUtility.h"
#include "base/utility/WiFiUtility.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/data/Log.h"
#include "engine/ui/FormManager.h"
#include "link/DroneManager.h"
#include "play/menu/MenuPerformance.h"
#include "play/ProcedureMenu.h"

void MenuForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Battery.emplace(*Root());
    m_WiFiButton = Find<Widget>("m_WiFiButton");
    m_UserBadge = std::make_unique<UserBadge>(*this, [this] { OnLogoutButtonClickEvent(); });

    OnClick("m_AerialButton", [this] { OnAerialButtonClickEvent(); });
    OnClick("m_LevelButton", [this] { OnLevelButtonClickEvent(); });
    OnClick("m_ProgramButton", [this] { OnProgramButtonClickEvent(); });
    OnClick("m_FormationButton", [this] { OnFormationGameButtonClickEvent(); });
    OnClick("m_RaceButton", [this] { OnRaceButtonClickEvent(); });
    OnClick("m_ARButton", [this] { OnARButtonClickEvent(); });
    OnClick("m_ConnectButton", [] { Entrance::Enter(UIFormId::ConnectForm); });
    OnClick("m_DeviceButton", [] { Entrance::Enter(UIFormId::DeviceForm); });
    OnClick("m_PhotographsButton", [] { Entrance::Enter(UIFormId::PhotographsForm); });
    OnClick("m_AuthenticationButton", [] { Entrance::Enter(UIFormId::AuthenticationForm); });
    OnClick("m_HelpButton", [] { Entrance::Enter(UIFormId::HelpForm); });
    OnClick("m_SettingButton", [] { Entrance::Enter(UIFormId::SettingsForm); });
    OnClick("m_WiFiButton", WiFiUtility::OpenWiFiSettings);
}

void MenuForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    if (DeviceUtility::IsPhone()) GetCanvas()->SetReferenceResolution(DeviceUtility::PhoneResolution);
    m_ProcedureMenu = UserDataAs<ProcedureMenu*>(userData).value_or(nullptr);
    if (!m_ProcedureMenu) return Log::Warning("ProcedureMenu is invalid when open MenuForm.");
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
    m_UpgradeOffers.Start();
    MenuFormAnimation(true);
}

void MenuForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_UpgradeOffers.Stop();
    m_UserBadge->Clear();
    m_ProcedureMenu = nullptr;
}

void MenuForm::OnReveal() {
    UGuiForm::OnReveal();
    m_UserBadge->InitUserInfo();
}

void MenuForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Battery->Update();
    m_UpgradeOffers.Update();
    UpdateWiFiButtonSprite();
}

void MenuForm::MenuFormAnimation(bool active) {
    ClosingForm = !active;
    Root()->setState(active ? "MenuForm_In" : "MenuForm_Out");
}

void MenuForm::OnAerialButtonClickEvent() {
    if (!Entrance::IsOpen(UIFormId::AerialForm, GameMode::Aerial)) return;
    Leave(Way::Door, [this] {
        if (GameEntry::DroneMgr().LinkedPlane()) UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
        UIExtension::OpenUIForm(UIFormId::AerialForm);
        m_ProcedureMenu->OnDrivingButtonClickEvent(GameMode::Aerial);
    });
}

void MenuForm::OnLevelButtonClickEvent() {
    if (!Entrance::IsOpen(UIFormId::ChapterForm, GameMode::LevelProgramming)) return;
    Leave(Way::Door, [this] { m_ProcedureMenu->OnLevelButtonClickEvent(); });
}

void MenuForm::OnFormationGameButtonClickEvent() {
    if (!Entrance::IsOpen(UIFormId::FormationForm, GameMode::FormationGame)) return;
    Leave(Way::Door, [this] {
        UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
        m_ProcedureMenu->OnFormationGameButtonClickEvent();
    });
}

void MenuForm::OnProgramButtonClickEvent() { LeaveFor(UIFormId::LabForm, Way::LabTable); }
void MenuForm::OnRaceButtonClickEvent() { LeaveFor(UIFormId::BattleModeForm, Way::LabTable); }
void MenuForm::OnARButtonClickEvent() { LeaveFor(UIFormId::ARModeForm, Way::Straight); }

void MenuForm::LeaveFor(UIFormId form, Way way) {
    if (!Entrance::IsOpen(form)) return;
    Leave(way, [this, form] { UIExtension::OpenUIForm(form, m_ProcedureMenu); });
}

void MenuForm::Leave(Way way, std::function<void()> enter) {
    if (GameEntry::UI().IsLoadingUIForm()) return;  // another finger has just opened a screen over the menu
    const auto leave = [this, enter = std::move(enter)] {
        if (!m_ProcedureMenu) return;  // the login has ended in the meantime
        enter();
        Close();
    };
    MenuPerformance* set = m_ProcedureMenu ? m_ProcedureMenu->MenuPerformance() : nullptr;
    if (!set || way == Way::Straight) return leave();
    MenuFormAnimation(false);
    way == Way::Door ? set->OpenTheDoor(leave) : set->TurnToLabTable(true, leave);
}

// While a drone flies somebody has to be able to land it.
void MenuForm::OnLogoutButtonClickEvent() {
    if (GameEntry::DroneMgr().PilotInFlight()) return UIExtension::OpenDialog(LandFirst());
    GameEntry::Http().AddWebRequest(UserLogoutRequest());
    StoredLogin::Forget(GameEntry::Setting());
    if (m_ProcedureMenu) m_ProcedureMenu->OnLogoutButtonClickEvent();
}

void MenuForm::UpdateWiFiButtonSprite() { m_WiFiButton->Set("connected", GameEntry::DroneMgr().NetworkAlive()); }
