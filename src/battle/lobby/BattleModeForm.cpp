#include "battle/lobby/BattleModeForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/utility/WiFiUtility.h"
#include "engine/data/Log.h"
#include "link/DroneManager.h"
#include "play/ProcedureMenu.h"

void BattleModeForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Battery.emplace(*Root());
    m_StatusButton = Find<Widget>("m_StatusButton");
    m_WiFiButton = Find<Widget>("m_WiFiButton");
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_StatusButton", [this] { OnStatusButtonClickEvent(); });
    OnClick("m_ConnectButton", [] { Entrance::Enter(UIFormId::ConnectForm); });
    OnClick("m_DeviceButton", [] { Entrance::Enter(UIFormId::DeviceForm); });
    OnClick("m_SettingButton", [] { Entrance::Enter(UIFormId::SettingsForm); });
    OnClick("m_WiFiButton", WiFiUtility::OpenWiFiSettings);
    OnClick("m_ScuffleButton", [this] { OnScuffleButtonClickEvent(); });
    OnClick("m_BattleRoyaleButton", [this] { OnBattleRoyaleButtonClickEvent(); });
    OnClick("m_OtherButton", [this] { OnOtherButtonClickEvent(); });
    for (const char* later : {"m_PointButton", "m_FieldButton"}) {
        OnClick(later, [] { ShowTip("20055"); });
    }
}

void BattleModeForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMenu = UserDataAs<ProcedureMenu*>(userData).value_or(nullptr);
    if (!m_ProcedureMenu) return Log::Warning("ProcedureMenu is invalid when open BattleModeForm.");
    Root()->setState("BattleModeForm_In");
}

void BattleModeForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_ProcedureMenu = nullptr;
    Root()->setState({});
}

void BattleModeForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Battery->Update();
    m_StatusButton->Set("connected", GameEntry::DroneMgr().LinkedPlane() != nullptr);
    m_WiFiButton->Set("connected", GameEntry::DroneMgr().NetworkAlive());
}

void BattleModeForm::OnReturnButtonClickEvent() {
    if (!m_ProcedureMenu) return;
    Root()->setState("BattleModeForm_Out");
    m_ProcedureMenu->LeaveLabTable(*this);
}

void BattleModeForm::OnStatusButtonClickEvent() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    Entrance::Enter(UIFormId::StatusForm, plane ? plane->NetDevice() : nullptr);
}

// The players gather on one router, which a drone that is its own access point is not on.
void BattleModeForm::OnScuffleButtonClickEvent() {
    if (!m_ProcedureMenu || !Entrance::IsOpen(UIFormId::RoomInfoForm)) return;
    const DroneManager& drones = GameEntry::DroneMgr();
    if (!drones.LinkedPlane()) return TellOfNoDrone();
    if (drones.APMode()) return ShowTip("21006");
    UIExtension::OpenUIForm(UIFormId::RoomInfoForm, m_ProcedureMenu);
    Close();
}

void BattleModeForm::OnBattleRoyaleButtonClickEvent() {
    if (!m_ProcedureMenu || !Entrance::IsOpen(UIFormId::RaceModeForm)) return;
    m_ProcedureMenu->GoToProcedureRoom();
}

void BattleModeForm::OnOtherButtonClickEvent() {
    if (!m_ProcedureMenu || !Entrance::IsOpen(UIFormId::FlightForm, GameMode::Survival)) return;
    if (GameEntry::DroneMgr().LinkedPlane()) UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
    UIExtension::OpenUIForm(UIFormId::FlightForm);
    m_ProcedureMenu->OnDrivingButtonClickEvent(GameMode::Survival);
}
