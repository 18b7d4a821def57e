#include "battle/controller/BaseController.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "link/Choices.h"
#include "link/command/FormationCommands.h"
#include "link/command/PlaneCommands.h"
#include "piloting/sticks/ManualControlSender.h"
#include "piloting/sticks/PilotSticks.h"

#include <cmath>

using namespace CommunicationMgr;
using namespace CommunicationMgr::MavLink;
using enum FormationCmdMode;

BaseController::BaseController() = default;

BaseController::~BaseController() = default;

static PlaneIds AllIds() { return {BaseController::startId(), BaseController::endId()}; }

// ---- From opening to closing ----

void BaseController::OnInit(std::any userData) {
    CUGuiForm::OnInit(userData);
    m_Sticks = std::make_unique<PilotSticks>(*this);
    cameraSlider = Find<CustomSlider>("cameraSlider");
    cameraSlider->AddPointerUpListener([this](const PointerEvent&) { OnCameraSliderChanged(); });
}

template <class Args>
void BaseController::Follow(void (BaseController::*handler)(const EventSender&, const Args&)) {
    m_EventHelper.Subscribe<Args>(
        [this, handler](const EventSender& sender, const Args& e) { (this->*handler)(sender, e); });
}

void BaseController::OnOpen(std::any userData) {
    CUGuiForm::OnOpen(userData);
    Follow(&BaseController::OnDroneOnline);
    Follow(&BaseController::OnDroneOffline);
    Follow(&BaseController::OnConnectedDevice);
    Follow(&BaseController::OnDisConnectedDevice);

    const auto listenTo = [](auto& listener, auto command) {
        using Listener = typename std::remove_reference_t<decltype(listener)>::element_type;
        listener = std::make_unique<Listener>(command, false, true);
    };
    listenTo(m_plane_ack_extend_Listener, &mavlink_plane_ack_extend_t::cmd);
    listenTo(m_plane_ack_Listener, &mavlink_plane_ack_t::cmd);
    listenTo(m_formation_cmd_ack_Listener, &mavlink_formation_cmd_ack_t::cmd);

    m_ManualControlMsg = {};
    m_BatteryState = -1;
    m_Sender = std::make_unique<ManualControlSender>();
}

void BaseController::OnReveal() {
    CUGuiForm::OnReveal();
    InitUI();
}

void BaseController::OnClose(bool isShutdown, std::any userData) {
    CUGuiForm::OnClose(isShutdown, userData);
    m_plane_ack_extend_Listener.reset();
    m_plane_ack_Listener.reset();
    m_formation_cmd_ack_Listener.reset();
    m_Sticks->Release();
    m_Sender.reset();
    EXITTakeoff();
}

void BaseController::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    CUGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Sticks->Update(false);
    if (m_Sticks->Keys().Presses(Qt::Key_9)) OnLookUpBtnClick();
    if (m_Sticks->Keys().Presses(Qt::Key_0)) OnLookDownBtnClick();
    UpdateSticks();
}

void BaseController::InitUI() {
    IsUseJapaneseHand = GameEntry::Setting().Get(Choice::JapaneseHand);
    m_Sticks->Place();
    const auto show = [this](const char* stick, std::initializer_list<std::pair<const char*, const char*>> words) {
        for (const auto& [label, word] : words) Find<Widget>(stick)->Find<Label>(label)->SetKeyOrText(word);
    };
    show(IsUseJapaneseHand ? "m_LeftStick" : "m_RightStick", {{"Txt_T", "Controller.Ahead"},
                                                              {"Txt_B", "Controller.Back"},
                                                              {"Txt_L", "Controller.Left"},
                                                              {"Txt_R", "Controller.Right"}});
    show(IsUseJapaneseHand ? "m_RightStick" : "m_LeftStick", {{"Txt_T", "Controller.Up"},
                                                              {"Txt_B", "Controller.Down"},
                                                              {"Txt_L", "Controller.TurnLeft"},
                                                              {"Txt_R", "Controller.TurnRight"}});
}

// ---- Sticks and camera ----

void BaseController::UpdateSticks() {
    const auto& [left, right] = m_Sticks->Values();
    UpdateRStick(IsUseJapaneseHand ? left : right);
    UpdateLtick(IsUseJapaneseHand ? right : left);
    if (m_Sender) m_Sender->Publish(m_ManualControlMsg);
}

void BaseController::UpdateRStick(QPointF stick) {
    m_ManualControlMsg.x = OnCountStickValue(float(stick.y()));
    m_ManualControlMsg.y = OnCountStickValue(float(stick.x()));
}

void BaseController::UpdateLtick(QPointF stick) {
    m_ManualControlMsg.z = OnCountStickValue(float(stick.y()));
    m_ManualControlMsg.r = OnCountStickValue(float(stick.x()));
}

// Quadratic: a small push steers finely.
int16_t BaseController::OnCountStickValue(float value) const {
    return std::abs(value) <= StickDeadZone ? int16_t(0) : int16_t(std::abs(value) * value * m_Distance);
}

void BaseController::OnLookUpBtnPressed() { cameraSlider->SetValue(cameraSlider->Value() + HeldTilt()); }

void BaseController::OnLookDownBtnPressed() { cameraSlider->SetValue(cameraSlider->Value() - HeldTilt()); }

float BaseController::HeldTilt() { return GameEntry::Base().Time().deltaTime / 3; }

void BaseController::TiltBy(float change) {
    cameraSlider->SetValue(cameraSlider->Value() + change);
    SendCameraSliderValue();
}

void BaseController::SendCameraSliderValue() {
    constexpr double Ahead = 0.3;
    const double value = cameraSlider->Value();
    const CAMERA_PITCH type = value > Ahead ? CAMERA_PITCH_UP_FROM_AHEAD : CAMERA_PITCH_DOWN_FROM_AHEAD;
    const auto angle = uint16_t(std::abs(value - Ahead) * 100);
    Log::Info(Format("type= {0},angle = {1}", int(type), angle));
    GameEntry::DroneMgr().LinkedManager().UpdatePlaneCameraAngle(angle, type);
}

// ---- The linked drone ----

std::shared_ptr<LinkedPlane> BaseController::LinkedPlane() { return GameEntry::DroneMgr().LinkedPlane(); }
uint16_t BaseController::MyPlaneid() { return GameEntry::DroneMgr().LinkedManager().LinkedPlaneId(); }
uint16_t BaseController::startId() { return GameEntry::DroneMgr().StartId(); }
uint16_t BaseController::endId() { return GameEntry::DroneMgr().EndId(); }

bool BaseController::UpdateBattery(int volume) {
    const int state = volume < 90 ? volume / 30 : 2;
    return std::exchange(m_BatteryState, state) != state;
}

bool BaseController::CheckPlaneStatus() {
    const auto plane = LinkedPlane();
    if (plane && plane->BatteryVolume() >= 30) return true;
    ShowLog(Text(plane ? "Controller.LowBattery" : "Controller.NoDroneWifi"));
    return false;
}

void BaseController::ShowLog(const QString& text) { GameEntry::ShowMessageMgr().ShowBlackTip(text); }

Routine BaseController::LandTheDrone() {
    constexpr double SecondsToObey = 3;
    // The link may be lost at any moment, on another thread.
    for (auto plane = LinkedPlane(); IsDroneInFlight(plane); plane = LinkedPlane()) {
        if (plane->NetDevice()->StaysUp()) EXITTakeoff();  // it isn't landing yet
        co_await WithTimeout(SecondsToObey, Until([] { return !IsDroneInFlight(); }));
    }
}

// ---- Commands ----

void BaseController::TCPSendPlaneCommand(const std::shared_ptr<::LinkedPlane>& plane,
                                         const mavlink_plane_command_t& command, PlaneAckExtend exaction,
                                         PlaneAck kaction) {
    if (!plane) return;
    if (kaction) m_plane_ack_Listener->Listen(command.cmd, std::move(kaction));
    if (exaction) m_plane_ack_extend_Listener->Listen(command.cmd, std::move(exaction));
    plane->TCP_SendML(command);
}

void BaseController::TCPSendFormationCommand(const std::shared_ptr<::LinkedPlane>& plane,
                                             const mavlink_formation_cmd_t& command, FormationAck kaction) {
    if (kaction) m_formation_cmd_ack_Listener->Listen(command.cmd, std::move(kaction));
    if (plane) plane->TCP_SendML(command);
}

void BaseController::OneKeyTakeoff(FormationAck kaction) {
    if (const auto plane = LinkedPlane()) plane->NetDevice()->TakesOff();
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_OneKeyTakeoff(100, 0, Flight, AllIds()), std::move(kaction));
}
void BaseController::EXITTakeoff() {
    if (const auto plane = LinkedPlane()) plane->TCP_SendML(GetFormationCmd_LAND(Flight, AllIds()));
    GameEntry::DroneMgr().LandOnceBack();
}

// Only over the drone's own link: others in the room may have the same number, and would start or fall.
void BaseController::Arm() { GameEntry::DroneMgr().LinkedManager().Unlocked(Flight); }
void BaseController::Disarm() { GameEntry::DroneMgr().LinkedManager().Locked(Flight); }

void BaseController::Bounce() {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Bounce(Jumptime, JumpDistance, Flight, AllIds()));
}
void BaseController::Circle() { TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Circle(30, Flight, AllIds())); }
void BaseController::Yaw_Turn() {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Yaw_Turn(2, Flight, AllIds()));
}
void BaseController::Filp_Forward() {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Filp(DIRECTION_FORWARD, Flight, AllIds()));
}
void BaseController::Curve_Flight() {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Curve_Flight(30, 0, Flight, 50, 50, 100, AllIds()));
}
void BaseController::Vertical_Circle() {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_Vertical_Circle(30, Flight, AllIds()));
}
void BaseController::UpAndDown(float value, uint16_t startId, uint16_t endId) {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_UP_DOWN(1, Flight, int16_t(value), {startId, endId}));
}
void BaseController::ForwardAndBack(float value, uint16_t startId, uint16_t endId) {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_FORWARD_BACK(1, Flight, int16_t(value), {startId, endId}));
}
void BaseController::LeftAndRight(float value, uint16_t startId, uint16_t endId) {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_LEFT_RIGHT(1, Flight, int16_t(value), {startId, endId}));
}
void BaseController::RoLAndRoR(float value, uint16_t startId, uint16_t endId) {
    TCPSendFormationCommand(LinkedPlane(), GetFormationCmd_RotateL_R(1, Flight, int16_t(value), {startId, endId}));
}

void BaseController::Laser() { TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_SingleLaser(MyPlaneid())); }
void BaseController::OpenReserveLaser(PlaneAck kaction) {
    TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_OpenReserveLaser(MyPlaneid()), {}, std::move(kaction));
}
void BaseController::CloseReserveLaser(PlaneAckExtend exaction, PlaneAck kaction) {
    TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_CloseReserveLaser(MyPlaneid()), std::move(exaction),
                        std::move(kaction));
}
void BaseController::OnOpenQrCode() { TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_SWITCH_QR(true, MyPlaneid())); }
void BaseController::OnCloseQrCode() { TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_SWITCH_QR(false, MyPlaneid())); }

void BaseController::Set_Avoidance() { ShowLog(Text("Controller.NotEnabled")); }
void BaseController::Set_RGB() { ShowLog(Text("Controller.NotEnabled")); }
