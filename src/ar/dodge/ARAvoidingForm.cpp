#include "ar/dodge/ARAvoidingForm.h"

#include "ar/dodge/AvoidingBullet.h"
#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/panels/DodgeGuidePanel.h"
#include "ar/dodge/panels/DodgeResultPanel.h"
#include "ar/dodge/panels/DodgeRunPanel.h"
#include "ar/dodge/props/ARAvoidingProp.h"
#include "ar/dodge/props/ARAvoidingScoreEventArgs.h"
#include "ar/dodge/props/RaceTrack.h"
#include "ar/dodge/track/TrackSpawner.h"
#include "ar/flight/ARForm.h"
#include "ar/flight/GameStartPanel.h"
#include "ar/menu/ARDifficulty.h"
#include "ar/menu/ARScores.h"
#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

static constexpr float SecondsToSettle = 3;  // after opening, so that the prompt can be read
static constexpr float SecondsOfHealing = 1.2f;
static constexpr int HorizontalSpeed = 33;  // of the real drone in its box
static constexpr int HpOfALife = 100;
static constexpr int PointsOfAStar = 100;  // at the end
static constexpr int HitSound = 20001;
static constexpr int CollectedSound = 10004;
static constexpr int VibrationOfAHitInMs = 230;

ARAvoidingForm::ARAvoidingForm() : m_Events(GameEntry::Event()), m_Level(DodgeLevel::Find(m_LevelNumber)) {}
ARAvoidingForm::~ARAvoidingForm() = default;

void ARAvoidingForm::OnInit(std::any userData) {
    ARGameForm::OnInit(userData);
    m_DroneTip = Find<Widget>("Tipttem_wifi");
    m_VideoTip = Find<Widget>("Tipttem_image");
    m_TakeOffTip = Find<Widget>("Tipttem_fly");
    m_StartPanel = std::make_unique<GameStartPanel>(*this, "ARAvoidingTips");
    m_RunPanel = std::make_unique<DodgeRunPanel>(*this);
    m_ResultPanel = std::make_unique<DodgeResultPanel>(*this);
    m_GuidePanel = std::make_unique<DodgeGuidePanel>(*this);
    m_Track = std::make_unique<TrackSpawner>();

    // A drone that was linked again is first given the speed that the user has chosen.
    m_FormationAckListener.Listen(int(MAV_FORMATION_CMD::SET_PARAMETER), [this](const auto&) {
        if (IsOpen()) SendVelocity(HorizontalSpeed);
    });
    OnClick("button_start", [this] { StartClicked(); });
    OnClick("button_bigBoom", [this] { BigBoomClean(); });
    OnClick("btn_retry", [this] { AgainGame(); });
    OnClick("GuideButton", [this] { m_GuidePanel->SetActive(true); });
}

void ARAvoidingForm::OnOpen(std::any userData) {
    ARGameForm::OnOpen(userData);
    m_Events.Subscribe(this, &ARAvoidingForm::OnARAvoidingScoreEventArgs);
    m_Events.Subscribe(this, &ARAvoidingForm::OnLoadingProgressEventArgs);

    m_GuidePanel->SetActive(false);
    const int level = GameEntry::Setting().Get(DodgeDifficulty);
    if (const DodgeLevel* found = DodgeLevel::Find(level)) {
        m_Level = found;
        m_LevelNumber = level;
    }
    Log::Info(m_Level->logLine);
    m_Track->Use(DodgeTrack::Load(m_LevelNumber));
    PrepareRun();
    ChangeUI(nullptr);
    m_VideoLoaded = false;
    m_OpenFor = 0;
    m_Missing = Missing::Video;
    SendVelocity(HorizontalSpeed);
}

void ARAvoidingForm::OnClose(bool isShutdown, std::any userData) {
    ARGameForm::OnClose(isShutdown, userData);
    m_Events.Clear();
    SendVelocity(0);
    GameOver(true);
}

void ARAvoidingForm::SendVelocity(int horizontalSpeed) {
    const int speed = GameEntry::Setting().Get(Choice::DroneMoveSpeed);
    if (GameEntry::DroneMgr().LinkedPlane())
        GameEntry::DroneMgr().LinkedManager().SetVelocity(uint8_t(speed), int16_t(horizontalSpeed));
}

void ARAvoidingForm::OnLoadingProgressEventArgs(const EventSender&, const LoadingProgressEventArgs& e) {
    m_VideoLoaded = e.LoadedSuccess;
}

void ARAvoidingForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    ARGameForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_OpenFor += elapseSeconds;
    ShowWhatIsMissing();
    if (m_Missing != Missing::Nothing || GameEntry::Base().IsGamePaused()) return;
    if (m_StartPanel->CountDownTask(elapseSeconds)) BeginRun();
    if (m_State == GameState::START) {
        StartGame();
    } else if (m_State == GameState::RUN) {
        CountCoreFun(elapseSeconds);
    }
    if (TakeShot() && m_State == GameState::RUN) AvoidingBullet::Shoot(m_Drone.GetAim());
}

ARAvoidingForm::Missing ARAvoidingForm::WhatIsMissing() const {
    if (m_ResultPanel->Root().Active()) return Missing::Nothing;  // it stays until it has been read
    if (!GameEntry::DroneMgr().LinkedPlane()) return Missing::Drone;
    return m_VideoLoaded && m_OpenFor >= SecondsToSettle ? Missing::Nothing : Missing::Video;
}

// Whatever gets lost ends the run; once all is there again, the next one can start.
void ARAvoidingForm::ShowWhatIsMissing() {
    const Missing before = std::exchange(m_Missing, WhatIsMissing());
    const bool mayTakeOff = FlightScreen() && !FlightScreen()->Flying() && m_State != GameState::STOP;
    m_DroneTip->SetActive(m_Missing == Missing::Drone);
    m_DroneTip->Set("text", NoDroneText(GameEntry::DroneMgr().NetDeviceDict().empty() ? "90019" : "90020"));
    m_VideoTip->SetActive(m_Missing == Missing::Video);
    m_TakeOffTip->SetActive(m_Missing == Missing::Nothing && mayTakeOff && !m_GuidePanel->Root().Active());
    ComeToFront(m_Missing != Missing::Nothing || m_ResultPanel->Root().Active());
    if (m_Missing == before) return;
    if (m_Missing == Missing::Nothing) {
        AgainGame();
        SendVelocity(HorizontalSpeed);
        ShowGuideTheFirstTime();
    } else if (before == Missing::Nothing) {
        GameOver(true);
        m_GuidePanel->SetActive(false);
    }
}

void ARAvoidingForm::ShowGuideTheFirstTime() {
    static constexpr const char* isFirstTime = "第一次进去游戏";
    if (GameEntry::Setting().GetString(isFirstTime, "是") != "是") return;
    m_GuidePanel->SetActive(true);
    GameEntry::Setting().SetString(isFirstTime, "否");
}

void ARAvoidingForm::PrepareRun() {
    m_Drone.ShowWorld(false);
    m_State = GameState::IDLE;
    StartButton = false;
    m_StartPanel->Reset();
    m_Score = {};
    m_RemainTime = DodgeLevel::RunSeconds;
    m_Seconds = {};
    m_EndSignStands = false;
    m_Track->StartFromFirstRow();
    if (ARForm* form = FlightScreen()) form->ARUpdateHpVolume(float(m_Score.Lives() * HpOfALife), true);
}

void ARAvoidingForm::AgainGame() {
    m_Track->Clear();
    PrepareRun();
    m_Track->InitRaceTrack();
    ChangeUI(&m_StartPanel->Root());
}

void ARAvoidingForm::StartClicked() {
    if (!m_Track->HasTrack()) return ShowTip("10039");
    StartButton = true;
    m_StartPanel->StartCountDown();
}

void ARAvoidingForm::BeginRun() {
    m_State = GameState::START;
    m_Drone.ShowWorld(true);
    m_RunPanel->Refresh(*m_Level, m_Score, m_RemainTime);
    ChangeUI(&m_RunPanel->Root());
    GameEntry::Setting().Set(RaceTrack::Running, true);
    SendVelocity(HorizontalSpeed);  // the user may have chosen another one since
}

void ARAvoidingForm::StartGame() {
    m_Drone.Show();
    if (!m_Drone.IsThere()) Log::Info(" ar_camera = null");
    m_State = GameState::RUN;
}

void ARAvoidingForm::CountCoreFun(float elapseSeconds) {
    m_Score.EndProtection(SteadySeconds());
    m_Track->InitAvoiding(elapseSeconds, m_Level->IntervalTime(m_RemainTime));
    const float secondsOfEndSign = 30 / (m_Level->Speed(m_RemainTime) * 10);  // on its way to the player
    if (!m_EndSignStands && float(m_RemainTime) <= secondsOfEndSign) {
        m_EndSignStands = true;
        m_Track->ShowEndSign();
    }
    if (m_RemainTime <= 0) return EndRun();
    if (m_Seconds.Passes(elapseSeconds)) {
        --m_RemainTime;
        m_Score.AddSecond();
    }
    m_RunPanel->Refresh(*m_Level, m_Score, m_RemainTime);
}

void ARAvoidingForm::OnARAvoidingScoreEventArgs(const EventSender&, const ARAvoidingScoreEventArgs& e) {
    if (m_State != GameState::RUN) return;
    const DodgeScore::Change change = m_Score.Add(e.Thing);
    m_RunPanel->ShowChange(change);
    if (change == DodgeScore::Change::Down) {
        m_Drone.Shake();
        SoundExtension::PlaySound(HitSound);
        if (GameEntry::Setting().Get(Choice::Vibrate)) Device::Current().Vibrate(VibrationOfAHitInMs);
    } else {
        SoundExtension::PlaySound(CollectedSound);
    }
    if (e.Thing == DodgeThing::Battery) {
        m_Drone.ShowHealing(true);
        m_Healing.Kill();
        m_Healing = Tween::Delay(SecondsOfHealing).SetTarget(Root()).OnComplete([this] { m_Drone.ShowHealing(false); });
    }
    m_Drone.ShowShield(m_Score.HasShield());
    if (ARForm* form = FlightScreen()) form->ARUpdateHpVolume(float(m_Score.Lives() * HpOfALife), false);
    m_RunPanel->Refresh(*m_Level, m_Score, m_RemainTime);
    if (m_Score.Lives() <= 0) EndRun();
}

void ARAvoidingForm::EndRun() {
    GameOver(false);
    ChangeUI(&m_ResultPanel->Root());
}

// Only a run that lasted its full time can be a record.
void ARAvoidingForm::GameOver(bool isQuit) {
    m_Drone.ShowWorld(false);
    m_Drone.Hide();
    m_Track->Clear();
    m_State = GameState::STOP;
    m_StartPanel->Reset();
    StartButton = false;
    ChangeUI(nullptr);
    if (isQuit) return;
    const bool isComplete = m_RemainTime <= 0;
    const int bonus = PointsOfAStar * m_Level->Stars(m_Score.Stars());
    const int points = m_Score.Points() + bonus;
    const bool isRecord = isComplete && ARScores(ARGameMode::DodgeGame).SaveFinalData(m_LevelNumber, points);
    m_ResultPanel->Show({.level = *m_Level,
                         .collected = m_Score.Stars(),
                         .bonus = bonus,
                         .points = points,
                         .isComplete = isComplete,
                         .isRecord = isRecord});
}

void ARAvoidingForm::BigBoomClean() {
    if (m_State != GameState::RUN || m_Score.Rage() < DodgeScore::RageOfABoom) return;
    PropContact::ShowBigBoom();
    m_Score.UseRage();
    m_Track->ClearObstacles();
    m_RunPanel->Refresh(*m_Level, m_Score, m_RemainTime);
}

void ARAvoidingForm::ChangeUI(const Widget* shown) {
    for (Widget* panel : {&m_StartPanel->Root(), &m_RunPanel->Root(), &m_ResultPanel->Root()})
        panel->SetActive(panel == shown);
}
