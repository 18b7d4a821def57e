#include "piloting/flight/PilotForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "piloting/flight/CameraTilt.h"
#include "piloting/flight/EmergencyStop.h"
#include "piloting/flight/FlightInstruments.h"
#include "piloting/flight/PilotVideo.h"
#include "piloting/flight/TakeOffButton.h"
#include "piloting/sticks/ManualControlSender.h"
#include "piloting/sticks/PilotSticks.h"

PilotForm::PilotForm() : m_Events(GameEntry::Event()) {}
PilotForm::~PilotForm() = default;

std::shared_ptr<LinkedPlane> PilotForm::LinkedPlane() { return GameEntry::DroneMgr().LinkedPlane(); }
LinkedManager PilotForm::LinkedManager() { return GameEntry::DroneMgr().LinkedManager(); }
QString PilotForm::LastLinkedPlaneSN() { return GameEntry::DroneMgr().DisconnectedPlaneSN(); }

// ---- Life ----

void PilotForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_StickValueTestText = Find<Label>("m_StickValueTestText");
    m_CrossImage = Root()->TryFind<Picture>("m_CrossImage");
    if (Root()->TryFind<Widget>("m_PilotVideo")) {
        m_Video = std::make_unique<PilotVideo>(*this);
        m_Video->onLoaded.ListenTo(
            [this](bool success) { success ? LoadedVideoSuccessCallback() : LoadedVideoFailureCallback(); });
    }

    m_Sticks = std::make_unique<PilotSticks>(*this);
    m_CameraTilt = std::make_unique<CameraTilt>(*Root());
    m_TakeOffButton = std::make_unique<TakeOffButton>(*this);
    m_EmergencyStop = std::make_unique<EmergencyStop>(*this);
    m_FlightInstruments = std::make_unique<FlightInstruments>(*this);
    InitButtonsAndSliders();
}

void PilotForm::InitButtonsAndSliders() {
    OnClick("m_ReturnButton", [this] { OnReturnClick(); });
    OnClick("m_ConnectButton", [] { Entrance::Enter(UIFormId::ConnectForm); });
    OnClick("m_SettingButton", [] { Entrance::Enter(UIFormId::SettingsForm); });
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
    m_ManualControlMsg = {};
    m_Sender = std::make_unique<ManualControlSender>();
    // Without a drone there is no video to wait for: what covers the screen until it plays has to know.
    if (m_Video) LinkedPlane() ? m_Video->Open() : LoadedVideoFailureCallback();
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
    place("m_CrossImage", settings.Get(Choice::CrossX), settings.Get(Choice::CrossY));
}

void PilotForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Events.Clear();
    m_Sender.reset();
    ReleaseControls();
    m_Flying = false;
}

void PilotForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Flying = IsDroneInFlight();
    UpdateControls();
    UpdateCrossImage();
    ShowOrHideTestFunctionPanel();
}

// The pilot has to land first.
void PilotForm::OnReturnClick() {
    const auto plane = LinkedPlane();
    if (!plane || !plane->NetDevice()->StaysUp()) return OnReturnButtonClickEvent();
    UIExtension::OpenDialog(LandFirst());
}

// ---- Sticks and keys ----

bool PilotForm::HasControls() const { return m_Sticks->HasControls(); }

void PilotForm::ReleaseControls() {
    m_Sticks->Release();
    m_TakeOffButton->OnTakeOffButtonPointerDeselect();
    m_EmergencyStop->Hide();
    m_MouseFires = false;
}

void PilotForm::UpdateControls() {
    m_UseJapaneseHand = GameEntry::Setting().Get(Choice::JapaneseHand);
    m_Sticks->ShowDirections(m_UseJapaneseHand);
    m_Sticks->Update(m_UseMouseDevice);
    if (!HasControls()) {
        ReleaseControls();
    } else if (Device::Current().IsDesktop()) {
        UpdateKeyboardMouseDeviceInput();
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
    m_ManualControlMsg = {};  // what no stick sets now must not go on as it was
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

void PilotForm::OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) {
    if (m_Video) m_Video->Open();
}

void PilotForm::OnDisConnectedDevice(const EventSender&, const DisConnectedDeviceEventArgs& e) {
    if (!m_Video || LinkedPlane() || LastLinkedPlaneSN() != e.NetDevice->SN()) return;
    Log::Info("The drone of this screen is gone: " + e.NetDevice->SN());
    m_Video->Close();
    LoadedVideoFailureCallback();
}

void PilotForm::LoadedVideoSuccessCallback() {
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));
}

void PilotForm::LoadedVideoFailureCallback() {
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(false));
}

void PilotForm::OnLoadingProgressEventArgs(const EventSender&, const LoadingProgressEventArgs& e) {
    Log::Info(Format("The live video {0}.", e.LoadedSuccess ? "plays" : "does not play"));
    if (m_Video) m_Video->ShowMask(!e.LoadedSuccess);
}

// ---- Aiming and hits ----

bool PilotForm::ShowsCross() const {
    const bool hasNothingToAimAt = m_Video && m_Video->IsMasked();
    return !hasNothingToAimAt && GameEntry::Setting().Get(Choice::ShowCross);
}

void PilotForm::UpdateCrossImage() {
    if (!m_CrossImage) return;
    m_CrossImage->SetActive(ShowsCross());
    const bool isCircle = GameEntry::Setting().Get(Choice::CircleCross);
    m_CrossImage->SetSource(isCircle ? "UI/Icon2/current-location" : "UI/Icon2/focus-centered");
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
