/*
 * Drives the screen on which the base stations are prepared. OnInit finds the widgets and ties the
 * buttons to handlers, OnOpen puts the choices back to their start, and OnUpdate redraws the plan
 * from StationModule, so the handlers needn't refresh it. The chosen layout lives here and a
 * routine sends it to the stations, while the height lives in StationModule and outlasts the
 * screen. Several handlers first ask whether a pilot is in flight and then show a tip in place of
 * acting.
 */
#include "station/placement/StationForm.h"

#include "base/Deployment.h"
#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"
#include "station/StationModule.h"

#include <algorithm>

// The dropdown's options are made from this array in order, so an index there is an index here: 2
// means 8 stations. StationPlacement knows just these layouts.
static constexpr int Capacities[] = {4, 6, 8};
static constexpr float LeastHeight = 0.3f, GreatestHeight = 2;  // metres

void StationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_StationCapacityDropdown = Find<Dropdown>("m_StationCapacityDropdown");
    m_StationHeightInputField = Find<InputField>("m_StationHeightInputField");
    m_GuidelinePanel = Find<Widget>("m_GuidelinePanel");
    m_Placement = std::make_unique<StationPlacement>(*Find<Widget>("m_StationPlacementImage"));
    m_StationCalibratePanel = std::make_unique<StationCalibratePanel>(*this);

    QStringList options;
    for (const int capacity : Capacities) options += QString::number(capacity);
    m_StationCapacityDropdown->SetOptions(options);
    m_StationCapacityDropdown->onValueChanged.ListenTo([this](int index) { OnStationCapacityChanged(index); });
    m_StationHeightInputField->onEndEdit.ListenTo(
        [this](const QString& value) { OnStationHeightInputFieldEndEdit(value); });
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_HelpButton", [] { Device::Current().OpenUrl(Deployment().stationHelpPage); });
    for (const char* button : {"m_StationWiFiButton", "m_NextButton"})
        OnClick(button, [] { Entrance::Enter(UIFormId::StationWiFiForm); });
    OnClick("m_StationSetUpButton", [this] { OnStationSetUpButtonClickEvent(); });
    OnClick("m_CourseButton", [this] { OnCourseButtonClickEvent(); });
    OnClick("m_StationSwitchButton", [this] { RefreshStationSwitchButtonSprite(!m_StationSwitchOff); });
    OnClick("m_CalibrateButton", [this] { OnCalibrateButtonClickEvent(); });
    OnClick("m_GuidelineButton", [this] { m_GuidelinePanel->SetActive(true); });
    OnClick("m_CloseGuidelinesPanelButton", [this] { m_GuidelinePanel->SetActive(false); });
}

void StationForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    // Kept just to be handed to CourseForm, so the form opens without it too.
    m_ProcedureMain = UserDataAs<ProcedureMain*>(userData).value_or(nullptr);
    if (!m_ProcedureMain) Log::Warning("ProcedureMain is invalid when open StationForm.");
    m_StationCapacity = Capacities[0];
    m_StationCapacityDropdown->SetValue(0);
    m_StationHeightInputField->SetText(Format("{0}", GameEntry::StationModule().StationHeight));
    RefreshStationSwitchButtonSprite(false);
    m_StationCalibratePanel->SetActive(false);
    m_GuidelinePanel->SetActive(false);
    // Without this the groups would show the last visit's state until the first update.
    RefreshStationForm();
}

void StationForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_StationCalibratePanel->SetActive(false);
    m_ProcedureMain = nullptr;
}

void StationForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    RefreshStationForm();
    ShowContacts();
}

void StationForm::RefreshStationForm() {
    const bool isUsable = GameEntry::StationModule().IsStationOnline() || GameEntry::DroneMgr().DeveloperMode();
    Find<Widget>("m_EmptyGroup")->SetActive(!isUsable);
    for (const char* part : {"m_OperateGroup", "m_StationWiFiButton", "m_StationSetUpButton"})
        Find<Widget>(part)->SetActive(isUsable);
    m_Placement->Show(m_StationCapacity);
}

// For developers, who look for gaps in the network.
void StationForm::ShowContacts() {
    const StationModule& stations = GameEntry::StationModule();
    const auto lastContact = stations.LastUwbTime();
    // Before the first contact there is nothing to measure from, and 0 leaves the maximum as it
    // is.
    const double gap = lastContact ? SteadySeconds() - *lastContact : 0;
    // Counted before the check for developer mode, so a gap from before it was switched on is
    // included. Gaps of 0.4, 2.1 and 0.9 seconds leave 2.1.
    m_LongestTime = std::max(m_LongestTime, gap);

    const bool isShown = GameEntry::DroneMgr().DeveloperMode();
    Find<Widget>("m_DeveloperGroup")->SetActive(isShown);
    if (!isShown) return;
    // Indexed by the state's number, so the order has to follow UwbServerState.
    static constexpr const char* states[] = {"Stop", "Listening", "Connected"};
    const QString now = lastContact ? Format("心跳间隔:{0:F2}s\n", gap) : QString();
    Find<Label>("m_ContactsText")
        ->SetText(now + Format("间隔最长:{0:F2}s\n监听状态:{1}", m_LongestTime, states[int(stations.UwbState())]));
}

// A station that learns of another layout forgets where it stands, which a drone in the air would notice.
void StationForm::OnStationCapacityChanged(int dropDownIndex) {
    // Taken over before the checks, so the plan changes even with no station online.
    m_StationCapacity = Capacities[dropDownIndex];
    // The routine for an earlier choice must not go on polling beside the new one.
    m_ChangeCapacity.Stop();
    if (!GameEntry::StationModule().IsStationOnline()) return;
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("63037");
    m_ChangeCapacity = Start(ChangeStationCapacity(m_StationCapacity));
}

Routine StationForm::ChangeStationCapacity(int stationCapacity) {
    const StationMessage::StationCapicity request{.Capacity = stationCapacity};
    std::optional<StationMessage::StationCapicityResponse> reply;
    co_await GameEntry::StationModule().LoopPollMsg(request, reply);
    if (!reply) Log::Error(Format("The base stations don't answer to a layout of {0}", stationCapacity));
    // A missing reply and a refusal give the same tip; just the missing one is logged as well.
    ShowTip(reply && reply->Result == StationMessage::Success ? "90048" : "90047");
}

void StationForm::OnStationHeightInputFieldEndEdit(const QString& value) {
    float& height = GameEntry::StationModule().StationHeight;
    bool isNumber = false;
    const float metres = value.toFloat(&isNumber);
    // toFloat accepts nan, which clamp would let through, so it is shut out here. Typing 5 gives
    // 2, 0.1 gives 0.3, and plain text leaves the height as it was.
    if (isNumber && !std::isnan(metres)) height = std::clamp(metres, LeastHeight, GreatestHeight);
    // Written back in each case, so the field shows the height that holds, not what was typed.
    m_StationHeightInputField->SetText(Format("{0}", height));
}

void StationForm::OnStationSetUpButtonClickEvent() {
    // Asked again at the click, since the button's visibility is only as fresh as the last update.
    const bool isUsable = GameEntry::StationModule().IsStationOnline() || GameEntry::DroneMgr().DeveloperMode();
    if (!isUsable) return ShowTip("63031");
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("63037");
    Entrance::Enter(UIFormId::StationSetupForm);
}

void StationForm::OnCourseButtonClickEvent() {
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("90025");
    Entrance::Enter(UIFormId::CourseForm, m_ProcedureMain);
}

// Nothing in the stations can be switched by it yet.
void StationForm::RefreshStationSwitchButtonSprite(bool switchOff) {
    m_StationSwitchOff = switchOff;
    Find<Widget>("m_StationSwitchButton")->Set("on", !switchOff);
}

void StationForm::OnCalibrateButtonClickEvent() {
    const StationModule& stations = GameEntry::StationModule();
    if (!stations.IsStationOnline()) return ShowTip("63202");
    // The known stations have to fill the chosen layout: with 6 chosen and 4 known, the tip names
    // 6 and nothing starts.
    if (int(stations.StationInfos().size()) != m_StationCapacity)
        return GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("63035", 2.5f, m_StationCapacity);
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("63036");
    m_StationCalibratePanel->Ask(m_StationCapacity);
}
