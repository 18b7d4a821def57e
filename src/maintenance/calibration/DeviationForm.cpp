#include "maintenance/calibration/DeviationForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "link/command/FormationCommands.h"

using enum MAV_FORMATION_CMD;

enum StatusText : uint32_t { Started = 140, Succeeded = 141, Failed = 142 };

static void SendLevelCommand(const LinkedPlane& plane, MAV_FORMATION_CMD command) {
    plane.TCP_SendML(CommunicationMgr::MavLink::GetMLS_Formation_Cmd(command, plane.PlaneID()));
}

// None, with a tip, while no drone is linked.
static std::shared_ptr<LinkedPlane> DroneToCalibrate() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    if (!plane) TellOfNoDrone();
    return plane;
}

void DeviationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ResetButton = Find<Widget>("m_ResetButton");
    m_CalibrateButton = Find<Widget>("m_CalibrateButton");
    m_TakeOffButton = std::make_unique<TakeOffButton>(*this, [this] { return RefuseWhileCalibrating(); });
    OnClick("m_CloseButton", [this] { OnCloseButtonClickEvent(); });
    OnClick("m_ResetButton", [this] { OnResetButtonClickEvent(); });
    OnClick("m_CalibrateButton", [this] { OnCalibrateButtonClickEvent(); });
}

void DeviationForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    ForgetStatus();
    m_FormationAck = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_formation_cmd_ack_t>(
        [this](const mavlink_formation_cmd_ack_t& ack, const EndPoint& endPoint) { OnFormationAck(ack, endPoint); },
        true);
}

void DeviationForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_FormationAck = {};
    if (const auto plane = m_Calibrating ? m_Calibrating->Link() : nullptr) SendLevelCommand(*plane, EXIT_CALLEVEL);
    m_Calibrating.reset();
    ForgetStatus();
}

void DeviationForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (m_Calibrating && !m_Calibrating->Link()) {
        m_Calibrating.reset();
        ShowTip("12140");
    }
    RefreshCalibrateStatus();
    const bool isOnGround = !IsDroneInFlight();
    m_ResetButton->SetInteractable(isOnGround);
    m_CalibrateButton->SetInteractable(isOnGround);
}

void DeviationForm::RefreshCalibrateStatus() {
    const DroneStatusTexts& texts = GameEntry::DroneMgr().StatusTexts();
    const ChosenDrone drone = m_Calibrating.value_or(ChosenDrone());
    if (m_StatusTextId == texts.StatusTextId || !drone.HasSent(texts.Sender)) return;
    m_StatusTextId = texts.StatusTextId;
    switch (m_StatusTextId) {
        case Started:
            m_Calibrating = drone;
            return GameEntry::ShowMessageMgr().ShowTip(
                Text("12158"), [this] { return !m_Calibrating; }, TipsLevel::Black);
        case Succeeded:
            m_Calibrating.reset();
            return ShowTip("64010");
        case Failed:
            m_Calibrating.reset();
            return ShowTip("12140");
    }
}

void DeviationForm::OnCalibrateButtonClickEvent() {
    if (RefuseWhileCalibrating()) return;
    const auto plane = DroneToCalibrate();
    if (!plane) return;
    ForgetStatus();
    m_Calibrating.emplace();
    SendLevelCommand(*plane, ENTER_CALLEVEL);
}

void DeviationForm::OnResetButtonClickEvent() {
    if (RefuseWhileCalibrating()) return;
    if (const auto plane = DroneToCalibrate()) SendLevelCommand(*plane, CLEAR_CALLEVEL);
}

void DeviationForm::OnCloseButtonClickEvent() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    if (plane && plane->NetDevice()->StaysUp()) return UIExtension::OpenDialog(LandFirst());
    Close(true, 0.3f);
}

// The user hears only of what the drone could not forget, or has changed.
void DeviationForm::OnFormationAck(const mavlink_formation_cmd_ack_t& ack, const EndPoint& endPoint) const {
    constexpr uint8_t Accepted = 1, Changed = 255;
    Log::Info(Format("formation_ack:cmd={0},token={1},result={2}", int(ack.cmd), ack.token, int(ack.result)));
    if (MAV_FORMATION_CMD(ack.cmd) != CLEAR_CALLEVEL || ack.result == Accepted || !ChosenDrone().HasSent(endPoint))
        return;
    ShowTip(ack.result == Changed ? "90048" : "90047");
}

bool DeviationForm::RefuseWhileCalibrating() const {
    if (m_Calibrating) ShowTip("12158");
    return m_Calibrating.has_value();
}

// A second attempt may end with the same words as the first.
void DeviationForm::ForgetStatus() {
    m_StatusTextId = 0;
    GameEntry::DroneMgr().StatusTexts().ResetStatusTextContentAndId({Started, Succeeded, Failed});
}
