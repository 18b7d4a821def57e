#include "formation/console/steps/SwarmTakeOff.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/QuitGuard.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "formation/console/FormationForm.h"
#include "formation/console/steps/TakeOffCheck.h"
#include "formation/dialogs/FormationLargeDialog.h"
#include "formation/takeoff/DroneZero.h"
#include "play/ProcedureMain.h"

#include <algorithm>
#include <QStringList>

static constexpr int TakeOffDelayMinValue = 3, TakeOffDelayMaxValue = 30;

SwarmTakeOff::SwarmTakeOff(FormationForm& form, TakeOffCheck& check)
    : m_Form(form),
      m_Check(check),
      m_Clocks(GameEntry::Network(), GameEntry::Base().GetClock()),
      m_Start(GameEntry::DroneMgr(), m_Clocks, GameEntry::Base().GetClock()),
      m_QuitReason(GameEntry::QuitGuard().Add(
          {.holds = [this] { return IsAboutToFly(); }, .dialog = [](const auto&) { return LandFirst(); }})),
      m_TakeOffDelayPanel(form.Root()->Find<Widget>("m_TakeOffDelayPanel")),
      m_TakeOffDelayInputField(form.Root()->Find<InputField>("m_TakeOffDelayInputField")),
      m_ConfirmModifyTakeOffDelayButton(form.Root()->Find<Button>("m_ConfirmModifyTakeOffDelayButton")),
      m_CountDownPanel(form.Root()->Find<Widget>("m_CountDownPanel")) {
    m_Start.onTooLate.ListenTo([] { ShowTip("Formation.TakeOffMissed"); });
    m_TakeOffDelayInputField->onEndEdit.ListenTo(
        [this](const QString& text) { OnTakeOffDelayInputFieldEndEdit(text); });
    form.Root()->Find<Button>("m_CancelModifyTakeOffDelayButton")->onClick.ListenTo([this] {
        ShowOrHideModifyTakeOffDelayPanel(false);
    });
    m_ConfirmModifyTakeOffDelayButton->onClick.ListenTo([this] { OnConfirmModifyTakeOffDelayButtonClickEvent(); });
}

void SwarmTakeOff::OnOpen() {
    m_TakeOffDelayValue = TakeOffDelayMinValue;
    ShowOrHideModifyTakeOffDelayPanel(false);
    m_CountDownPanel->SetActive(false);
}

void SwarmTakeOff::OnClose() {
    m_Clocks.Cancel();
    m_Start.Stop();
    m_Synchronized.clear();
}

void SwarmTakeOff::OnUpdate() {
    if (const auto result = m_Clocks.Update()) OpenTimeSyncDialogWhenTimeSyncComplete(*result);
    m_ConfirmModifyTakeOffDelayButton->SetInteractable(m_TimeToNoticeTakeOff.IsOver());
    RefreshTakeOffCountDownPanel();
}

void SwarmTakeOff::OnTakeOffButtonClickEvent() {
    const bool isCountDown = m_Start.SecondsToTakeOff() > 0;  // somebody may stand among the drones: no question
    if (m_Form.PilotInFlight() && !isCountDown) return Ask("90040", "90041", [this] { Land(); });
    if (HasBegun()) return Land();
    if (m_Form.SortedLinkedPlanes().empty()) return ShowTip("90019");
    if (!m_Check.CheckAllDevicesInNormalStatusWhenTakeOff())
        return Log::Error("起飞前，检查飞控固件版本是否一致、舞步是否相同、舞步和定位方式不匹配");
    if (GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware(m_Form.SortedLinkedPlanes())) return;
    QStringList unready;
    for (const uint16_t planeId : m_Check.LowBatteryOrUnReadyStatusPlaneIds()) unready.append(QString::number(planeId));
    if (unready.isEmpty()) return OpenTimeSyncDialogWhenStartTimeSync();
    Ask("20015", Text("60096", unready.join(", ")), [this] { OpenTimeSyncDialogWhenStartTimeSync(); });
}

void SwarmTakeOff::Land() {
    const double secondsToTakeOff = m_Start.SecondsToTakeOff();
    m_Start.Land();
    const bool mayLift = secondsToTakeOff > 0 && m_Start.IsAboutToFly();
    if (mayLift) ShowTip("Formation.MayLift", float(secondsToTakeOff) + 1);
}

void SwarmTakeOff::OpenTimeSyncDialogWhenStartTimeSync() {
    m_Start.Stop();
    m_Clocks.SendTimeSyncToLinkedPlanes(m_Form.SortedLinkedPlanes());
    m_Form.LargeDialog().RefreshLargeDialog({.Status = DialogStatus::Working,
                                             .Title = Text("60097"),
                                             .Message = Text("60098"),
                                             .CancelButtonText = Text("90001"),
                                             .OnClickCancel = [this] { m_Clocks.Cancel(); }});
}

// "Take off" comes to where "Cancel" was, here and then with the delay: who taps that on and on must not send the swarm
// off.
void SwarmTakeOff::OpenTimeSyncDialogWhenTimeSyncComplete(const SwarmClocks::Result& result) {
    m_TimeToNoticeTakeOff.Begin();
    m_Synchronized = result.synchronized;
    m_Form.LargeDialog().RefreshLargeDialog({.Status = DialogStatus::Success,
                                             .Title = Text("60097"),
                                             .Message = Text("60101", m_Synchronized.size(), result.othersCount),
                                             .CancelButtonText = Text("90001"),
                                             .ConfirmButtonText = Text("60019"),
                                             .OnClickConfirm = [this] { ShowOrHideModifyTakeOffDelayPanel(true); },
                                             .TimeToNoticeConfirm = m_TimeToNoticeTakeOff});
}

void SwarmTakeOff::ShowOrHideModifyTakeOffDelayPanel(bool active) {
    m_TimeToNoticeTakeOff.Begin();
    m_TakeOffDelayPanel->SetActive(active);
    ShowTakeOffDelay(m_TakeOffDelayValue);
}

void SwarmTakeOff::OnTakeOffDelayInputFieldEndEdit(const QString& text) {
    bool isNumber = false;
    const int seconds = text.toInt(&isNumber);
    ShowTakeOffDelay(isNumber ? std::clamp(seconds, TakeOffDelayMinValue, TakeOffDelayMaxValue) : m_TakeOffDelayValue);
}

void SwarmTakeOff::ShowTakeOffDelay(int seconds) { m_TakeOffDelayInputField->SetText(QString::number(seconds)); }

void SwarmTakeOff::OnConfirmModifyTakeOffDelayButtonClickEvent() {
    OnTakeOffDelayInputFieldEndEdit(m_TakeOffDelayInputField->Text());
    m_TakeOffDelayValue = m_TakeOffDelayInputField->Text().toInt();
    ShowOrHideModifyTakeOffDelayPanel(false);
    const ProcedureMain& main = *m_Form.ProcedureMain();
    const LocationMode locationMode = m_Form.CurrentLocationMode();
    // A show goes on without whoever was lost under the questions, but not without this one.
    if (RefuseWithoutDroneZero(main)) return;
    m_Start.TakeOff({.delay = double(m_TakeOffDelayValue),
                     .duration = m_Form.StoreDanceStepInfo().duration / 1000.0,
                     .setUp = GameEntry::DroneMgr().GetAuxSetUp(main.DanceStepFolderPath, locationMode, main.StoreMode),
                     .needsQR = locationMode == LocationMode::QR},
                    m_Synchronized);
}

void SwarmTakeOff::RefreshTakeOffCountDownPanel() {
    const double seconds = m_Start.SecondsToTakeOff();
    m_CountDownPanel->SetActive(seconds > 0);
    if (seconds > 0) m_CountDownPanel->Find<Label>("m_CountDownText")->SetText(Format("{0:F0}", seconds));
}
