#include "piloting/flight/PilotForm.h"

#include "base/forms/Ask.h"
#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/localization/Text.h"
#include "base/sound/SoundExtension.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawImage.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "piloting/flight/CameraTilt.h"
#include "piloting/flight/EmergencyStop.h"
#include "piloting/flight/FlightInstruments.h"
#include "piloting/flight/LiveVideo.h"
#include "piloting/flight/TakeOffButton.h"
#include "piloting/settings/DroneInFlight.h"
#include "piloting/sticks/ManualControlSender.h"
#include "piloting/sticks/PilotSticks.h"
#include "piloting/video/VideoDecodeSample.h"
#include "play/ProcedureGame.h"

#include <algorithm>

PilotForm::PilotForm() : m_Events(GameEntry::Event()) {}
PilotForm::~PilotForm() = default;

std::shared_ptr<LinkedPlane> PilotForm::LinkedPlane() { return GameEntry::DroneMgr().LinkedPlane(); }
LinkedManager PilotForm::LinkedManager() { return GameEntry::DroneMgr().LinkedManager(); }
QString PilotForm::LastLinkedPlaneSN() { return GameEntry::DroneMgr().DisconnectedPlaneSN(); }

// ---- Life ----

void PilotForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_VideoMaskImage = Find<Widget>("m_VideoMaskImage");
    m_VideoMaskText = Find<Label>("m_VideoMaskText");
    m_StickValueTestText = Find<Label>("m_StickValueTestText");
    m_CrossImage = Root()->TryFind<Picture>("m_CrossImage");
    m_DamageImage = Root()->TryFind<Picture>("m_DamageImage");
    m_PlayerInfoRectTransform = Root()->TryFind<Widget>("m_PlayerInfoRectTransform");
    m_VideoDecodeSample = std::make_unique<VideoDecodeSample>(*Find<RawImage>("m_VideoImage"));
    m_Video = std::make_unique<LiveVideo>(
        LiveVideo::Player{.open =
                              [this](LiveVideo::Notice playing, LiveVideo::Notice error) {
                                  LinkedManager().OpenOrCloseVideo(*m_VideoDecodeSample, true, playing, error);
                              },
                          .close = [this](LiveVideo::Notice stopped) { m_VideoDecodeSample->StopPlay(stopped); }});
    m_Video->onPlaying.AddListener([this] { LoadedVideoSuccessCallback(); });
    m_Video->onFailed.AddListener([this] { LoadedVideoFailureCallback(); });

    m_Sticks = std::make_unique<PilotSticks>(*Root());
    m_CameraTilt = std::make_unique<CameraTilt>(*Root());
    m_TakeOffButton = std::make_unique<TakeOffButton>(*this);
    m_EmergencyStop = std::make_unique<EmergencyStop>(*this);
    m_FlightInstruments = std::make_unique<FlightInstruments>(*this);
    InitButtonsAndSliders();
}

void PilotForm::InitButtonsAndSliders() {
    Find<Button>("m_ReturnButton")->onClick.ListenTo([this] { OnReturnClick(); });
    Find<Button>("m_ConnectButton")->onClick.ListenTo([] { Entrance::Enter(UIFormId::ConnectForm); });
    Find<Button>("m_SettingButton")->onClick.ListenTo([] { Entrance::Enter(UIFormId::SettingsForm); });
    for (const char* name : {"m_LeftFireButton", "m_RightFireButton"}) {
        auto* button = Root()->TryFind<Button>(name);
        if (!button) continue;
        button->onClick.ListenTo([this] { OnFireButtonClickEvent(); });
        m_KeyButtons.emplace_back(Qt::Key_Space, button);
    }
    for (const char* name : {"m_LeftLookDownButton", "m_RightLookDownButton"})
        m_KeyButtons.emplace_back(Qt::Key_0, Find<Button>(name));
    for (const char* name : {"m_LeftLookUpButton", "m_RightLookUpButton"})
        m_KeyButtons.emplace_back(Qt::Key_9, Find<Button>(name));
}

void PilotForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_Events.Subscribe(this, &PilotForm::OnConnectedDevice);
    m_Events.Subscribe(this, &PilotForm::OnDisConnectedDevice);
    m_Events.Subscribe(this, &PilotForm::OnLoadingProgressEventArgs);
    InitPilotForm();
}

void PilotForm::InitPilotForm() {
    m_CameraTilt->Reset();
    if (m_DamageImage) m_DamageImage->SetAlpha(0);
    UpdateHpVolume(FullHpVolume);
    m_ManualControlMsg = {};
    m_Sender = std::make_unique<ManualControlSender>([](const mavlink_manual_control_t& record) {
        if (const auto plane = LinkedPlane()) plane->UDP_SendML(record, LocalNetwork::PORT_SEND, false);
    });
}

void PilotForm::OnReveal() {
    UGuiForm::OnReveal();
    m_Sticks->Place();
    PlaceButtons();
    m_UseMouseDevice = GameEntry::Setting().Get(Choice::UseMouse);
}

void PilotForm::PlaceButtons() {
    const CustomSettings& places = GameEntry::ExternalData().CustomSettings();
    const auto place = [this](const char* name, int x, int y) {
        if (auto* widget = Root()->TryFind<Widget>(name)) widget->SetAnchoredPosition(QPointF(x, y));
    };
    place("m_LeftLoopUpOrDownBgRect", places.LeftLookAnchoredPositionX, places.LeftLookAnchoredPositionY);
    place("m_RightLoopUpOrDownBgRect", places.RightLookAnchoredPositionX, places.RightLookAnchoredPositionY);
    place("m_LeftFireButton", places.LeftFireAnchoredPositionX, places.LeftFireAnchoredPositionY);
    place("m_RightFireButton", places.RightFireAnchoredPositionX, places.RightFireAnchoredPositionY);
    const Settings& settings = GameEntry::Setting();
    place("m_CrossImage", settings.GetInt("CrossImageRectX"), settings.GetInt("CrossImageRectY"));
}

void PilotForm::OnCover() {
    UGuiForm::OnCover();
    ReleaseControls();
    RefreshStickValue();
}

void PilotForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Events.Clear();
    m_Sender.reset();
    ReleaseControls();
    m_Video->Close();
    m_DamageTween.Kill();
    m_Flying = false;
}

void PilotForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Flying = IsDroneInFlight();
    UpdateVideoMask();
    UpdateControls();
    ShowOrHideHpVolume();
    UpdateCrossImage();
    ReopenVideoWhenVideoStopped();
    ShowOrHideTestFunctionPanel();
}

// The pilot has to land first.
void PilotForm::OnReturnClick() {
    const auto plane = LinkedPlane();
    if (!plane || !plane->NetDevice()->InFlight()) return OnReturnButtonClickEvent();
    DialogParams notice;
    notice.Mode = 1;
    notice.Title = Text("20015");
    notice.Message = Text("90025");
    notice.ConfirmText = Text("20052");
    UIExtension::OpenDialog(notice);
}

// ---- Sticks and keys ----

// Fingers and keys steer only while the screen lies open before the pilot. Tips let them through.
bool PilotForm::HasControls() const {
    return GameEntry::Window().isActive() &&
           std::ranges::none_of(GameEntry::UI().GetAllLoadedUIForms(), [this](const FormLogic* form) {
               return form->Visible() && form->GetCanvas()->SortingOrder() > Depth() && form->GroupName() != "Tips";
           });
}

void PilotForm::ReleaseControls() {
    m_Sticks->Release();
    m_TakeOffButton->OnTakeOffButtonPointerDeselect();
    m_EmergencyStop->Hide();
    m_MouseFires = false;
}

void PilotForm::UpdateControls() {
    m_UseJapaneseHand = GameEntry::Setting().Get(Choice::JapaneseHand);
    m_Sticks->ShowDirections(m_UseJapaneseHand);
    if (HasControls()) {
        m_Sticks->Update(m_UseMouseDevice);
        if (Device::Current().IsDesktop()) UpdateKeyboardMouseDeviceInput();
    } else {
        ReleaseControls();
    }
    RefreshStickValue();
}

void PilotForm::UpdateKeyboardMouseDeviceInput() {
    const Input& input = GameEntry::Input();
    const PilotKeys& keys = m_Sticks->Keys();
    if (keys.Presses(Qt::Key_0)) m_CameraTilt->Step(false);
    if (keys.Presses(Qt::Key_9)) m_CameraTilt->Step(true);

    const bool recognisesByMouse = m_UseMouseDevice && input.GetMouseButtonDown(Qt::RightButton);
    if (keys.Presses(Qt::Key_F) || keys.Presses(Qt::Key_H) || recognisesByMouse) OnQRCodeButtonClickEvent();

    const bool firesByMouse =
        m_UseMouseDevice && input.GetMouseButtonDown(Qt::LeftButton) && !input.IsPointerOverWidget();
    if (keys.Presses(Qt::Key_Space) || firesByMouse) OnFireButtonClickEvent();
    m_MouseFires = firesByMouse || (m_MouseFires && input.GetMouseButton(Qt::LeftButton));

    for (const auto& [key, button] : m_KeyButtons) {
        button->Set("lit", keys.Holds(key) || (key == Qt::Key_Space && m_MouseFires));
    }
}

void PilotForm::RefreshStickValue() {
    const StickPair sticks = SnapToAxes(m_Sticks->Values(), m_UseJapaneseHand);
    UpdateLeftStick(sticks.left);
    UpdateRightStick(sticks.right);
    if (!m_Sender) return;
    m_Sender->Publish(IsStartForbidden() ? std::nullopt : std::optional(m_ManualControlMsg));
}

// Both sticks down and outward start the motors, which a drone with too old a software must not do.
bool PilotForm::IsStartForbidden() const {
    const auto& [left, right] = m_Sticks->Values();
    const bool isStartGesture = left.x() < -0.6 && left.y() < -0.6 && right.x() > 0.6 && right.y() < -0.6;
    return isStartGesture && !m_Flying &&
           GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware(std::vector{LinkedPlane()});
}

void PilotForm::UpdateLeftStick(QPointF stick) {
    m_ManualControlMsg.r = OnCountStickValue(stick.x());
    (m_UseJapaneseHand ? m_ManualControlMsg.x : m_ManualControlMsg.z) = OnCountStickValue(stick.y());
}

void PilotForm::UpdateRightStick(QPointF stick) {
    m_ManualControlMsg.y = OnCountStickValue(stick.x());
    (m_UseJapaneseHand ? m_ManualControlMsg.z : m_ManualControlMsg.x) = OnCountStickValue(stick.y());
}

// ---- Live video ----

void PilotForm::ShowVideoMask(bool show) { m_VideoMaskImage->SetAlpha(show ? 1 : 0); }

void PilotForm::UpdateVideoMask() {
    const bool isLinked = LinkedPlane() != nullptr;
    if (!isLinked) ShowVideoMask(true);
    m_VideoMaskText->SetText(Text(!isLinked             ? "Flight.NoDrone"
                                  : m_Video->IsClosed() ? "Flight.VideoIsOff"
                                                        : "Flight.VideoStarts"));
}

void PilotForm::LoadedVideoSuccessCallback() {
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));
}

void PilotForm::LoadedVideoFailureCallback() {
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(false));
}

void PilotForm::OnLoadingProgressEventArgs(const EventSender&, const LoadingProgressEventArgs& e) {
    Log::Info(Format("The live video {0}.", e.LoadedSuccess ? "plays" : "does not play"));
    ShowVideoMask(!e.LoadedSuccess);
}

void PilotForm::ReopenVideoWhenVideoStopped() {
    if (!LinkedPlane()) return;
    m_Video->Update();
    const bool mayAsk = dynamic_cast<ProcedureGame*>(GameEntry::Procedure().CurrentState()) &&
                        !UIExtension::HasUIForm(UIFormId::DialogForm);
    if (m_Video->IsLost() && mayAsk) AskToRetryVideo();
}

void PilotForm::AskToRetryVideo() {
    const auto answer = [this](void (LiveVideo::*call)()) {
        return [this, call] {
            if (m_Video->IsLost()) (m_Video.get()->*call)();  // the drone or the pilot may have settled it meanwhile
        };
    };
    Ask("50101", "50102", answer(&LiveVideo::Retry), answer(&LiveVideo::Close));
}

// ---- Aiming and hits ----

void PilotForm::UpdateCrossImage() {
    if (!m_CrossImage) return;
    const Settings& settings = GameEntry::Setting();
    m_CrossImage->SetActive(settings.Get(Choice::ShowCross));
    const bool isCircle = settings.Get(Choice::CircleCross);
    m_CrossImage->SetSource(isCircle ? "UI/Icon2/current-location" : "UI/Icon2/focus-centered");
}

void PilotForm::ShowOrHideHpVolume() {
    if (m_PlayerInfoRectTransform) m_PlayerInfoRectTransform->SetActive(GameEntry::Setting().Get(Choice::ShowHpVolume));
}

void PilotForm::UpdateDamageImageAlpha() {
    SoundExtension::PlaySound(20001);
    if (m_DamageImage) {
        m_DamageTween.Kill();
        m_DamageTween = Tween::Value(1.f, 0.f, 0.7f, [this](float alpha) { m_DamageImage->SetAlpha(alpha); });
    }
    if (GameEntry::Setting().Get(Choice::Vibrate)) Device::Current().Vibrate(230);
}

void PilotForm::UpdatePilotLight() {
    const auto plane = LinkedPlane();
    if (!plane) return;
    plane->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_Set_RGB(2, FormationCmdMode::Flight, 232, 38, 84,
                                                                         MAV_RGB_STATUS::FAST_BLINK, plane->PlaneID()));
}

void PilotForm::ShowOrHideTestFunctionPanel() {
    m_StickValueTestText->SetActive(GameEntry::DroneMgr().DeveloperMode());
    if (!m_StickValueTestText->Active()) return;
    const auto& [left, right] = m_Sticks->Values();
    m_StickValueTestText->SetText(Format("({0:F2}, {1:F2}),({2:F2}, {3:F2}) ({4},{5},{6},{7})", left.x(), left.y(),
                                         right.x(), right.y(), m_ManualControlMsg.x, m_ManualControlMsg.y,
                                         m_ManualControlMsg.z, m_ManualControlMsg.r));
}
