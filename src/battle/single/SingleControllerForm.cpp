#include "battle/single/SingleControllerForm.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/widgets/CustomButton.h"
#include "link/command/PlaneCommands.h"
#include "link/DroneManager.h"
#include "piloting/album/AlbumLayer.h"
#include "piloting/flight/PilotVideo.h"
#include "piloting/flight/ProcedureDriving.h"

#include <algorithm>

using namespace CommunicationMgr::MavLink;

SingleControllerForm::SingleControllerForm() = default;

SingleControllerForm::~SingleControllerForm() = default;

void SingleControllerForm::OnInit(std::any userData) {
    BattleController::OnInit(userData);
    m_Video = std::make_unique<PilotVideo>(*this);
    m_Video->onLoaded.ListenTo([this](bool plays) { m_Video->ShowMask(!plays); });
    m_AlbumLayer = std::make_unique<AlbumLayer>(*this, *Find<Widget>("m_AlbumLayer"));
    m_hpslider = Find<Picture>("m_hpslider");
    hp_text = Find<Label>("hp_text");
    MoreLayer = Find<Widget>("MoreLayer");
    AimBox = Find<Widget>("AimBox");
    m_DebugDrone = Find<Label>("m_DebugDrone");
    m_DebugSticks = Find<Label>("m_DebugSticks");
    BindFlight();
    BindCamera();
    BindMotions();
    OnClick("EscBtn", [this] { OnEscBtnClick(); });
    OnClick("SettingBtn", [] { Entrance::Enter(UIFormId::SettingsForm); });
    OnClick("BatteryBtn", [] {
        if (const auto plane = LinkedPlane()) ShowLog(Text("Flight.Battery", plane->BatteryVolume()));
    });
}

void SingleControllerForm::BindFlight() {
    for (const char* button : {"AttackBtn1", "AttackBtn2"}) {
        OnClick(button, [this] {
            Atk_SingleLaser([](const mavlink_plane_ack_t& ack) {
                if (ack.result == 1) Log::Info("发射成功");
            });
        });
    }
    for (const char* button : {"ArmBtn", "DisArmBtn"}) OnClick(button, [this] { OnArmBtnClick(); });
    OnClick("FlyBtn", [this] { OnFlyBtnClick(); });
}

void SingleControllerForm::BindCamera() {
    const auto look = [this](const char* name, void (BaseController::*step)(), void (BaseController::*hold)()) {
        auto* button = Find<CustomButton>(name);
        button->onClick.ListenTo([this, step] { (this->*step)(); });
        button->onPress.ListenTo([this, hold] {
            m_IsTilting = true;
            (this->*hold)();
        });
        button->AddEventTriggerEvent(PointerTrigger::Up, [this](const PointerEvent&) {
            if (std::exchange(m_IsTilting, false)) OnCameraSliderChanged();  // the drone hears where it ended
        });
    };
    for (const char* name : {"LookUpBtn", "LookUpBtn2"})
        look(name, &BaseController::OnLookUpBtnClick, &BaseController::OnLookUpBtnPressed);
    for (const char* name : {"LookDownBtn", "LookDownBtn2"})
        look(name, &BaseController::OnLookDownBtnClick, &BaseController::OnLookDownBtnPressed);
    OnClick("OpenVideoBtn", [this] { m_Video->Open(); });
    OnClick("CloseVideoBtn", [this] { m_Video->Close(); });
    OnClick("PhotoBtn", [this] { m_AlbumLayer->OnPhotoBtnClick(*this); });
    OnClick("ModeBtn", [this] { OnModeBtnClick(); });
    OnClick("ShootBtn", [this] { OnShootBtnClick(); });
}

void SingleControllerForm::BindMotions() {
    const auto toggle = [](Widget* widget) { return [widget] { widget->SetActive(!widget->Active()); }; };
    OnClick("MoreBtn", toggle(MoreLayer));
    OnClick("BackBtn", toggle(MoreLayer));
    OnClick("AimBtn", toggle(AimBox));
    OnClick("VCirBtn", [this] { Vertical_Circle(); });
    OnClick("BounceBtn", [this] { Bounce(); });
    OnClick("CircleBtn", [this] { Circle(); });
    OnClick("RotateBtn", [this] { Yaw_Turn(); });
    OnClick("CurveFilghtBtn", [this] { Curve_Flight(); });
    OnClick("FilpBtn", [this] { Filp_Forward(); });
    OnClick("MoveFBtn", [this] { MultiLaser(10); });
    OnClick("MoveBBtn", [this] { StopLaser(); });
    OnClick("MoveLBtn", [this] { Plane_Cmd_MultiLoopLaser(3, 5); });
    OnClick("MoveRBtn", [this] { RoLAndRoR(-20, MyPlaneid(), MyPlaneid()); });
    OnClick("MoveUBtn", [this] { UpAndDown(20, MyPlaneid(), MyPlaneid()); });
    OnClick("MoveDBtn", [this] { UpAndDown(-20, MyPlaneid(), MyPlaneid()); });
}

void SingleControllerForm::OnOpen(std::any userData) {
    BattleController::OnOpen(userData);
    m_isArm = m_isFly = m_IsLeaving = false;
    Root()->Set("armed", false);
    Root()->Set("flying", false);
    Root()->Set("landing", false);
    Root()->Set("online", false);
    ShowRecording(false);
    MoreLayer->SetActive(false);
    InitRealMachine();
    m_AlbumLayer->SetActive(false);
    ListenToAnswers();
}

void SingleControllerForm::OnClose(bool isShutdown, std::any userData) {
    m_AlbumLayer->SetActive(false);
    BattleController::OnClose(isShutdown, userData);
}

// ---- The drone comes and goes ----

void SingleControllerForm::InitRealMachine() {
    if (isGetPlane()) return PlaneOnline();
    const auto devices = GameEntry::DroneMgr().NetDeviceDict();
    const bool hasFree =
        std::ranges::any_of(devices, [](const auto& entry) { return entry.second->BindClient() == NetDevice::Nobody; });
    if (hasFree)
        OpenUIForm(UIFormId::DeviceForm);
    else
        ShowLog(Text("Flight.NoDrones"));
}

void SingleControllerForm::PlaneOnline() {
    const auto plane = LinkedPlane();
    if (!plane) return;
    Log::Info(Format("飞机上线{0}", MyPlaneid()));
    m_LastLinked = plane->NetDevice();
    Root()->Set("online", true);
    TCPSendPlaneCommand(plane, Plane_Cmd_Pitch(MyPlaneid(), CAMERA_PITCH_UP_FROM_AHEAD, 0));
    m_Video->Open();
    OpenReserveLaser([](const mavlink_plane_ack_t& ack) { Log::Info(Format("打开激光接收回调{0}", ack.result)); });
}

void SingleControllerForm::OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) { PlaneOnline(); }

void SingleControllerForm::OnDisConnectedDevice(const EventSender&, const DisConnectedDeviceEventArgs& e) {
    if (e.NetDevice != m_LastLinked) return;
    Root()->Set("online", false);
    m_Video->Close();
}

void SingleControllerForm::ListenToAnswers() {
    m_plane_ack_Listener->Listen(MAV_PLANE_CMD_SWITH_QR, [](const mavlink_plane_ack_t& ack) {
        const char* const text = ack.result == 1 ? "SingleFlight.QrOn" : "SingleFlight.QrStarts";
        ShowLog(ack.result == 1 || ack.result == 2 ? Text(text) : Text("SingleFlight.QrFailed", ack.result));
    });
    m_plane_ack_Listener->Listen(MAV_PLANE_CMD_LASER, [](const mavlink_plane_ack_t& ack) {
        Log::Info(Format("result = {0}/type = {1}", ack.result, ack.type));
    });
}

// ---- What the pilot sees ----

void SingleControllerForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    BattleController::OnUpdate(elapseSeconds, realElapseSeconds);
    const auto plane = LinkedPlane();
    if (plane && UpdateBattery(plane->BatteryVolume())) Root()->Set("battery", m_BatteryState);
    if (plane) ShowHp();
    m_DebugDrone->SetActive(plane != nullptr);
    m_DebugSticks->SetActive(plane != nullptr);
    if (plane) ShowDebugLine();
}

void SingleControllerForm::ShowHp() {
    m_hpslider->SetFillAmount(float(hp) / 100);
    hp_text->SetText(Format("HP {0}/{1}", hp * (m_MaxHp / 100), m_MaxHp));
}

void SingleControllerForm::ShowDebugLine() {
    const auto& [x, y, z, r] =
        std::tuple(m_ManualControlMsg.x, m_ManualControlMsg.y, m_ManualControlMsg.z, m_ManualControlMsg.r);
    m_DebugDrone->SetText(Text("SingleFlight.LinkedDrone", MyPlaneid()));
    m_DebugSticks->SetText(Format("x/y/z/w/fx/fy/fz:{0}/{1}/{2}/{3}", x, y, z, r));
}

// ---- Flight ----

void SingleControllerForm::OnArmBtnClick() {
    m_isArm ? Disarm() : Arm();
    m_isArm = !m_isArm;
    Root()->Set("armed", m_isArm);
}

void SingleControllerForm::OnFlyBtnClick() {
    if (m_isFly) {
        EXITTakeoff();
    } else {
        if (!CheckPlaneStatus()) return;
        OneKeyTakeoff();
    }
    m_isFly = !m_isFly;
    Root()->Set("flying", m_isFly);
}

// ---- Photos and films ----

void SingleControllerForm::OnModeBtnClick() {
    m_isPhotoMode = !m_isPhotoMode;
    Root()->Set("photoMode", m_isPhotoMode);
}

void SingleControllerForm::OnShootBtnClick() {
    if (m_isPhotoMode) return TakePhoto();
    m_isBeginRecord ? EndRecord() : BeginRecord();
}

void SingleControllerForm::TakePhoto() {
    TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_TAKE_PHOTO(MyPlaneid()), [](const mavlink_plane_ack_extend_t& ack) {
        const QString text = ack.extend.ToText();
        if (ack.result != 1) return ShowLog(Text("SingleFlight.PhotoFailed", ack.result, text));
        ShowLog(Text("SingleFlight.PhotoTaken"));
        Log::Info("拍照缩略图路径:" + text);
    });
}

void SingleControllerForm::BeginRecord() {
    const auto onAnswer = [this](const mavlink_plane_ack_extend_t& ack) {
        constexpr uint8_t Begins = 1, GoesOn = 2;
        if (ack.result != Begins && ack.result != GoesOn)
            return ShowLog(Text("SingleFlight.RecordingFailed", ack.result, ack.extend.ToText()));
        ShowLog(Text(ack.result == Begins ? "SingleFlight.RecordingBegins" : "SingleFlight.RecordingGoesOn"));
        ShowRecording(true);
    };
    TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_VIDEO_BeginRecord(MyPlaneid()), onAnswer);
}

void SingleControllerForm::EndRecord() {
    const auto onAnswer = [this](const mavlink_plane_ack_extend_t& ack) {
        if (ack.result != 1) return ShowLog(Text("SingleFlight.RecordingEndFailed", ack.result));
        ShowLog(Text("SingleFlight.RecordingSaved"));
        ShowRecording(false);
    };
    TCPSendPlaneCommand(LinkedPlane(), Plane_Cmd_VIDEO_EndRecord(MyPlaneid()), onAnswer);
}

void SingleControllerForm::ShowRecording(bool isRecording) {
    m_isBeginRecord = isRecording;
    Root()->Set("recording", isRecording);
}

// ---- The way out ----

void SingleControllerForm::OnEscBtnClick() {
    if (m_AlbumLayer->Root().Active()) return m_AlbumLayer->SetActive(false);
    Leave();
}

void SingleControllerForm::Leave() {
    if (!std::exchange(m_IsLeaving, true)) Start(LandAndLeave());
}

Routine SingleControllerForm::LandAndLeave() {
    Root()->Set("landing", true);
    co_await LandTheDrone();
    if (auto* driving = dynamic_cast<ProcedureDriving*>(GameEntry::Procedure().CurrentState()))
        driving->GotoMenu(false);
    Close(false);
}
