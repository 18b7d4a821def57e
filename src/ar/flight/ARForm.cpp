#include "ar/flight/ARForm.h"

#include "ar/flight/ARGameForm.h"
#include "ar/menu/ProcedureDrivingAR.h"
#include "ar/video/ARModule.h"
#include "base/drone/DroneInFlight.h"
#include "base/entity/ARGameMode.h"
#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/localization/Text.h"
#include "base/sound/SoundExtension.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/Label.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "piloting/flight/HitPoints.h"
#include "piloting/flight/ProcedureDriving.h"

static constexpr double SecondsBetweenHits = 1;

ARForm::ARForm() = default;
ARForm::~ARForm() = default;

ARGameForm* ARForm::Game() { return GameEntry::UI().GetUIForm<ARGameForm>(); }
bool ARForm::IsDodgeGame() { return GameEntry::Setting().Get(CurrentARGame) == ARGameMode::DodgeGame; }

// ---- Life ----

void ARForm::OnInit(std::any userData) {
    PilotForm::OnInit(userData);
    m_HitPoints = std::make_unique<HitPoints>(*this, SecondsBetweenHits);
    m_VideoMaskImage = Find<Widget>("m_VideoMaskImage");
    m_VideoMaskText = Find<Label>("m_VideoMaskText");
}

void ARForm::OnOpen(std::any userData) {
    PilotForm::OnOpen(userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Battle);
}

void ARForm::InitPilotForm() {
    PilotForm::InitPilotForm();
    LinkedManager().OpenOrCloseReserveLaser(true);
    m_ShowsVideo = false;
    for (const char* tilt : {"m_CameraRotationGroup", "m_LeftLoopUpOrDownBgRect", "m_RightLoopUpOrDownBgRect"}) {
        Find<Widget>(tilt)->SetActive(!IsDodgeGame());  // its world has a camera that looks one way
    }
    m_VideoMaskImage->Set("saysWhy", !IsDodgeGame());  // that game says it itself
}

void ARForm::OnClose(bool isShutdown, std::any userData) {
    PilotForm::OnClose(isShutdown, userData);
    HoldGame(false);
    LinkedManager().OpenOrCloseReserveLaser(GameEntry::Setting().Get(Choice::DroneLaser));
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
}

void ARForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    PilotForm::OnUpdate(elapseSeconds, realElapseSeconds);
    UpdateVideoMask();
    const ARGameForm* game = Game();
    HoldGame(game && game->StartButton && !HasControls());
}

// A run waits for a pilot who is asked something, or looks at the settings.
void ARForm::HoldGame(bool isHeld) {
    if (std::exchange(m_HoldsGame, isHeld) == isHeld) return;
    isHeld ? GameEntry::Base().PauseGame() : GameEntry::Base().ResumeGame();
}

// ---- Live video ----

void ARForm::OnLoadingProgressEventArgs(const EventSender& sender, const LoadingProgressEventArgs& e) {
    PilotForm::OnLoadingProgressEventArgs(sender, e);
    m_ShowsVideo = e.LoadedSuccess;
}

void ARForm::UpdateVideoMask() {
    const bool isLinked = LinkedPlane() != nullptr;
    m_ShowsVideo = m_ShowsVideo && isLinked;
    m_VideoMaskImage->SetAlpha(m_ShowsVideo ? 0 : 1);
    m_VideoMaskText->SetText(Text(isLinked ? "Flight.VideoStarts" : NoDroneText("Flight.NoDrone")));
}

// ---- Sticks ----

// The dodge game has no turning: its drone looks ahead all the time. On the ground its left stick does nothing.
void ARForm::UpdateLeftStick(QPointF stick) {
    if (!IsDodgeGame()) return PilotForm::UpdateLeftStick(stick);
    if (!m_Flying) return;
    PilotForm::UpdateLeftStick({0, stick.y()});
    ARGameForm* game = Game();
    if (!game || stick.y() == 0) return;
    const float x = float(stick.x()), y = float(stick.y());
    m_UseJapaneseHand ? game->DroneZPosition(x, y) : game->DroneYPosition(x, y);
}

void ARForm::UpdateRightStick(QPointF stick) {
    PilotForm::UpdateRightStick(stick);
    if (!IsDodgeGame() || !m_Flying) return;
    KeepInBox();
    ARGameForm* game = Game();
    if (!game) return;
    const float x = float(stick.x()), y = float(stick.y());
    if (y != 0) m_UseJapaneseHand ? game->DroneYPosition(x, y) : game->DroneZPosition(x, y);
    game->DroneAnimation(x);
    const auto plane = LinkedPlane();
    const float lateral = plane ? std::clamp(float(plane->NetDevice()->t206().x), -60.f, 60.f) * 1.3f : 0;
    if (!stick.isNull()) game->DroneXCamera(lateral);
    game->ShakeCamera(lateral);
}

// At a wall nothing leads further out, whatever the sticks say. Centimetres from where the drone took off.
void ARForm::KeepInBox() {
    const auto plane = LinkedPlane();
    if (!plane) return;
    const mavlink_report_flight_data_t drone = plane->NetDevice()->t206();
    const auto stopAt = [](int16_t& speed, int position, int low, int high) {
        if ((speed < 0 && position <= low) || (speed > 0 && position >= high)) speed = 0;
    };
    stopAt(m_ManualControlMsg.y, drone.x, -61, 61);
    stopAt(m_ManualControlMsg.x, drone.y, -61, 61);
    stopAt(m_ManualControlMsg.z, drone.z, 80, 120);
}

void ARForm::OnFireButtonClickEvent() {
    if (ARGameForm* game = Game()) game->BulletInsClick();
    SoundExtension::PlaySound(10002);
}

bool ARForm::ShowsCross() const {
    const ARGameForm* game = Game();
    return game && game->NeedsCross() && m_ShowsVideo && PilotForm::ShowsCross();
}

void ARForm::ARUpdateHpVolume(float HPvalue, bool initUI) { m_HitPoints->Show(HPvalue, initUI); }

// ---- The way back ----

void ARForm::OnReturnButtonClickEvent() {
    if (auto* driving = dynamic_cast<ProcedureDriving*>(GameEntry::Procedure().CurrentState())) {
        driving->GotoMenu(true);
        return Close(false);
    }
    ARGameForm* game = Game();
    if (!game || !game->StartButton) return QuitARForm();
    UIExtension::OpenDialog(QuitAnyway("22112", [this] { QuitARForm(); }));
}

void ARForm::ARQuitARForm() {
    if (m_Flying) return UIExtension::OpenDialog(LandFirst());
    QuitARForm();
}

void ARForm::QuitARForm() {
    auto* state = dynamic_cast<ProcedureDrivingAR*>(GameEntry::Procedure().CurrentState());
    if (!state) return;
    if (ARGameForm* game = Game()) game->GameOver(true);
    if (auto* tracking = GameEntry::Scene().FindInScenes<ARModule>()) tracking->IsArRunning = false;
    GameEntry::Setting().Set(CurrentARGame, ARGameMode::None);
    state->GotoMenu();
}
