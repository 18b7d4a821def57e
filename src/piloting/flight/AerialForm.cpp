#include "piloting/flight/AerialForm.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotVideo.h"

void AerialForm::OnInit(std::any userData) {
    FreeFlightForm::OnInit(userData);
    m_OptionsButton = Find<Button>("m_OptionsButton");
    m_OpenOrCloseVideoButton = Find<Button>("m_OpenOrCloseVideoButton");
    m_OpenOrCloseVideoText = Find<Label>("m_OpenOrCloseVideoText");
    m_OptionsButton->onClick.ListenTo([this] { m_OptionsPanel->SetActive(true); });
    m_OpenOrCloseVideoButton->onClick.ListenTo([this] { OnOpenOrCloseVideoButtonClickEvent(); });
    Video().onGivenUp.ListenTo([this] { UpdateVideoButtonColorAndText(false); });

    m_OptionsPanel = std::make_unique<OptionsPanel>(*this);
    m_SpecialMotionsPanel = std::make_unique<SpecialMotionsPanel>(*this);
    m_OptionsPanel->ConfirmButtonClickEvent.ListenTo(
        [this](MavlinkCommandType type) { OnOptionConfirmButtonClickEvent(type); });
    m_OptionsPanel->SpecialMotionsEvent.ListenTo(
        [this](MavlinkCommandType type) { m_SpecialMotionsPanel->RefreshMavlinkCommand(type); });
    m_SpecialMotionsPanel->OpenOrCloseVideoEvent.ListenTo(
        [this](MavlinkCommandType type) { OnOpenOrCloseVideoEvent(type); });
    m_SpecialMotionsPanel->StartTrackingEvent.ListenTo([this] { OnStartTrackingEvent(); });
    m_SpecialMotionsPanel->StopTrackingEvent.ListenTo([this] { OnStopTrackingEvent(); });
    m_SpecialMotionsPanel->QuitSpecialMotionsEvent.ListenTo(
        [this](MavlinkCommandType type) { OnQuitSpecialMotionsEvent(type); });
}

void AerialForm::InitPilotForm() {
    FreeFlightForm::InitPilotForm();
    UpdateVideoButtonColorAndText(true);
    m_OnFormationAck = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_formation_cmd_ack_t>(
        [this](const mavlink_formation_cmd_ack_t& ack, const EndPoint&) { OnFormationAck(ack); }, true);
}

void AerialForm::OnClose(bool isShutdown, std::any userData) {
    FreeFlightForm::OnClose(isShutdown, userData);
    m_OptionsPanel->SetActive(false);
    m_SpecialMotionsPanel->SetActive(false);
    m_OnFormationAck = {};
}

void AerialForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    FreeFlightForm::OnUpdate(elapseSeconds, realElapseSeconds);
    UpdateOptionsButtonInteractable();
}

// ---- Live video ----

void AerialForm::OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e) {
    FreeFlightForm::OnConnectedDevice(sender, e);
    UpdateVideoButtonColorAndText(true);
}

void AerialForm::OnOpenOrCloseVideoButtonClickEvent() {
    UpdateVideoButtonColorAndText(!m_OpenVideo);
    const bool mayPlay = m_OpenVideo && LinkedPlane();
    mayPlay ? Video().Open() : Video().Close();
}

void AerialForm::UpdateVideoButtonColorAndText(bool openVideo) {
    m_OpenVideo = openVideo;
    m_OpenOrCloseVideoButton->Set("isOn", openVideo);
    m_OpenOrCloseVideoText->SetKeyOrText(openVideo ? "Flight.TurnVideoOff" : "Flight.TurnVideoOn");
}

void AerialForm::OnOpenOrCloseVideoEvent(MavlinkCommandType type) {
    const bool changesPicture = type == MavlinkCommandType::LineWalking || type == MavlinkCommandType::TrackingTarget;
    if (!changesPicture || !LinkedPlane()) return;
    Video().Open();
    UpdateVideoButtonColorAndText(true);
}

// ---- Special motions ----

void AerialForm::OnOptionConfirmButtonClickEvent(MavlinkCommandType type) {
    m_OptionsButton->SetInteractable(type != MavlinkCommandType::FormationCommand || !LinkedPlane());
    switch (type) {
        case MavlinkCommandType::FormationCommand:
            return ShowAllButtonsAndSliders();
        case MavlinkCommandType::LineWalking:
        case MavlinkCommandType::Flip:
            return Show({"m_ReturnButton", "m_VerticalLayoutBgRect"}, false);
        case MavlinkCommandType::TrackingTarget:
            return ShowOrHideButtonsInColorTrackType(false);
        case MavlinkCommandType::Calibration:
            return Show({"m_ReturnButton", "m_PhotoOrVideoBgRect", "m_VerticalLayoutBgRect"}, false);
    }
}

void AerialForm::ShowOrHideButtonsInColorTrackType(bool tracking) {
    Show({"m_ReturnButton", "m_VerticalLayoutBgRect"}, false);
    Show({"m_TopPanelRectTransform", "m_StickPanelRectTransform"}, tracking);  // landing and stop always stay
}

void AerialForm::OnQuitSpecialMotionsEvent(MavlinkCommandType type) {
    m_OptionsButton->SetInteractable(true);
    ShowAllButtonsAndSliders();
    OnOpenOrCloseVideoEvent(type);
}

// While a figure is flown no other one can be chosen.
void AerialForm::UpdateOptionsButtonInteractable() {
    if (!Flying()) m_OptionsButton->SetInteractable(true);
}

void AerialForm::OnFormationAck(const mavlink_formation_cmd_ack_t& ack) {
    constexpr uint8_t WrongHeight = 241, BatteryTooLow = 242;
    constexpr float TipSeconds = 2.5f;
    Log::Info(Format("The drone answers command {0} with {1}.", ack.cmd, ack.result));
    if (ack.result == BatteryTooLow) {
        const auto command = MAV_FORMATION_CMD(ack.cmd);
        const bool needsPower = command == MAV_FORMATION_CMD::BOUNCE || command == MAV_FORMATION_CMD::FLIP;
        GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("90038", TipSeconds, needsPower ? 30 : 1);
    } else if (ack.result == WrongHeight) {
        GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("50025", TipSeconds, 0.5, 3);
    }
    m_OptionsButton->SetInteractable(true);
}
