/*
 * Plays the balloon game: a countdown, a timed run and a result, each with its own panel. Every
 * update looks for the marker first; countdown, clock, balloons and score move on only while it is
 * in view and the game isn't paused. The state goes from IDLE through START to RUN, and to STOP
 * when the time is up; the retry button leads back to IDLE. Hits wait in m_Points until RunGame
 * counts them, after the clock and the new balloons of that frame. The difficulty is read as a run
 * starts, so a change made during a run applies to the next one.
 */
#include "ar/balloon/ARBalloonForm.h"

#include "ar/balloon/BalloonLevel.h"
#include "ar/balloon/panels/BalloonResultPanel.h"
#include "ar/balloon/panels/BalloonRunPanel.h"
#include "ar/balloon/props/Balloon.h"
#include "ar/balloon/props/BalloonBullet.h"
#include "ar/flight/ARForm.h"
#include "ar/flight/GameStartPanel.h"
#include "ar/menu/ARDifficulty.h"
#include "ar/menu/ARScores.h"
#include "base/entity/EntityManager.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/Camera.h"

static constexpr int RisingBalloon = 60000;
static constexpr QVector3D StartPos[] = {{1.8f, -2, 0}, {0, -2, 0}, {-1.8f, -2, 0}};  // below the marker

// Only hides them; InitStartUI later destroys what is hidden.
static void RemoveBalloons() {
    for (Entity* balloon : GameEntry::Entity().GetEntities(Balloon::Group)) balloon->Hide();
}

static void Shoot() {
    if (const Camera* camera = GameEntry::Scene().GetWorld().MainCamera()) BalloonBullet::Shoot(camera->GetNode());
}

// Points m_Level at a real level from the start, so it is never null. m_Difficulty has to stay
// declared before m_Level, since its value is used here.
ARBalloonForm::ARBalloonForm() : m_Level(&BalloonLevel::Find(m_Difficulty)) {}
// Defined here because unique_ptr needs the complete panel types to delete them, and the header
// only declares those.
ARBalloonForm::~ARBalloonForm() = default;

void ARBalloonForm::OnInit(std::any userData) {
    ARGameForm::OnInit(userData);
    m_Prompt = Find<Widget>("ImageCode");
    m_TakeOffHint = Find<Widget>("TakeOffHint");
    m_Panels = Find<Widget>("bg");
    m_StartPanel = std::make_unique<GameStartPanel>(*this, "ARBalloonTips");
    m_RunPanel = std::make_unique<BalloonRunPanel>(*this);
    m_ResultPanel = std::make_unique<BalloonResultPanel>(*this);

    OnClick("button_start", [this] { StartClicked(); });
    OnClick("btn_retry", [this] { InitStartUI(); });
}

void ARBalloonForm::OnOpen(std::any userData) {
    ARGameForm::OnOpen(userData);
    m_Random = QRandomGenerator(QRandomGenerator::global()->generate());
    m_SinceBalloon = 0;
    InitStartUI();
}

void ARBalloonForm::OnClose(bool isShutdown, std::any userData) {
    ARGameForm::OnClose(isShutdown, userData);
    GameOver(true);
}

// Closing the form and ending a run take the same path, whatever the argument says. m_Points is
// left alone, as EndRun still reads it afterwards.
void ARBalloonForm::GameOver(bool) {
    m_State = GameState::STOP;
    m_StartPanel->Reset();
    StartButton = false;
    RemoveBalloons();
}

void ARBalloonForm::InitStartUI() {
    m_State = GameState::IDLE;
    StartButton = false;
    m_StartPanel->Reset();
    ChangeUI(&m_StartPanel->Root());
    GameEntry::Entity().DestroyHiddenEntities(Balloon::Group);
}

void ARBalloonForm::InitRunUI() {
    m_Difficulty = GameEntry::Setting().Get(BalloonDifficulty);
    m_Level = &BalloonLevel::Find(m_Difficulty);
    // The new object also drops hits still queued from the run before.
    m_Points = BalloonPoints(BalloonPoints::TargetScoreNumber(m_Level->totalTarget, m_Random));
    m_RemainTime = m_Level->runSeconds;
    m_Seconds = {};
    m_BalloonInterval = m_Level->firstInterval;
    m_AddSpeed = 0;
    m_UntilPace = BalloonLevel::SecondsOfAPace;
    m_RunPanel->Refresh(m_Points, m_RemainTime);
}

void ARBalloonForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    ARGameForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const bool isInView = m_Marker.IsInView();
    // Comes before the pause check, so the prompt follows the marker in a paused game too.
    ShowPrompt(isInView);
    if (GameEntry::Base().IsGamePaused()) return;
    if (isInView) {
        // When the countdown ends, StartRun sets START and the branch below turns it into RUN
        // within the same update. RunGame is first called in the next update that sees the marker.
        if (m_StartPanel->CountDownTask(elapseSeconds)) StartRun();
        if (m_State == GameState::RUN) {
            RunGame(elapseSeconds);
        } else if (m_State == GameState::START) {
            m_State = GameState::RUN;
        }
    }
    // TakeShot stands first, so it is called in every unpaused update; a shot it reports without
    // the marker or outside a run has no effect.
    if (TakeShot() && isInView && m_State == GameState::RUN) Shoot();
}

bool ARBalloonForm::NeedsCross() const { return m_State == GameState::RUN && !m_Prompt->Active(); }

// Without a picture the flight screen says why. A result stays: the drone has to land before the game can be left, and
// from the ground no marker is seen.
void ARBalloonForm::ShowPrompt(bool isInView) {
    const ARForm* flight = FlightScreen();
    const bool needsMarker = !isInView && m_State != GameState::STOP;
    // Three cases: with the marker seen or the run over, the panels show without the prompt; with
    // the marker lost, the prompt shows without the panels; with the marker lost and no video on
    // the flight screen, neither shows.
    const bool shows = needsMarker && (!flight || flight->ShowsVideo());
    m_Prompt->SetActive(shows);
    m_TakeOffHint->SetActive(flight && !flight->Flying());
    m_Panels->SetActive(!needsMarker);
    ComeToFront(shows || m_ResultPanel->Root().Active());
}

void ARBalloonForm::StartClicked() {
    const ARForm* flight = FlightScreen();
    // Without a flight screen there is no drone to ask about, and the countdown may start at once.
    if (flight && !flight->Flying()) {
        Log::Info("The balloon game waits for the drone to take off.");
        return ShowTip("22114");
    }
    StartButton = true;
    m_StartPanel->StartCountDown();
}

void ARBalloonForm::StartRun() {
    m_State = GameState::START;
    InitRunUI();
    ChangeUI(&m_RunPanel->Root());
}

void ARBalloonForm::RunGame(float elapseSeconds) {
    // Counts only time with the marker in view. On difficulty 1 new balloons get 0.1 more speed
    // after 30 seconds and 0.2 after 60. The wait restarts at the full 30, so the bit by which a
    // frame overshoots is dropped.
    m_UntilPace -= elapseSeconds;
    if (m_UntilPace <= 0) {
        m_UntilPace = BalloonLevel::SecondsOfAPace;
        m_AddSpeed += m_Level->addedSpeed;
    }
    if (!CountCoreFun(elapseSeconds)) return EndRun();
    InsBalloon(elapseSeconds);
    UpdateGameScore();
}

// Tests before it counts down: the second that takes 1 to 0 still shows 0 and returns true, and
// the run ends with the next call.
bool ARBalloonForm::CountCoreFun(float elapseSeconds) {
    if (m_RemainTime <= 0) return false;
    if (m_Seconds.Passes(elapseSeconds)) m_RunPanel->ShowTime(--m_RemainTime);
    return true;
}

void ARBalloonForm::InsBalloon(float elapseSeconds) {
    // The balloon comes in the call after the interval has been exceeded. With an interval of 1.5
    // and frames of 0.5 the count goes 0.5, 1, 1.5, 2, and the fifth call makes the balloon.
    if (m_SinceBalloon <= m_BalloonInterval) {
        m_SinceBalloon += elapseSeconds;
        return;
    }
    m_SinceBalloon = 0;
    // On difficulty 1 this draws 8 to 20 tenths, so 0.8 to 2 seconds.
    m_BalloonInterval = m_Level->interval.Draw(m_Random);
    InitBalloon();
}

void ARBalloonForm::InitBalloon() {
    auto balloon = BalloonData::Create(RisingBalloon);
    // The wait has already restarted, so a failure here costs one balloon and the next try comes
    // after the new interval.
    if (!balloon) return;
    balloon->Position = StartPos[m_Random.bounded(int(std::size(StartPos)))];
    balloon->Speed = m_AddSpeed;
    Balloon::Show(std::move(balloon));
}

void ARBalloonForm::UpdateGameScore() {
    const std::optional<int> lastHit = m_Points.UpdateGameScore();
    if (!lastHit) return;
    m_RunPanel->Refresh(m_Points, m_RemainTime);
    // Several hits may have been counted at once; all are in the totals, but only one is shown as
    // added.
    m_RunPanel->ShowAddScore(*lastHit);
}

void ARBalloonForm::EndRun() {
    // Has to come first: with the state at STOP, ShowPrompt no longer hides the panels when the
    // marker is lost, so the result stays readable.
    GameOver(false);
    Log::Info(Format("final_score = {0}", m_Points.FinalScore()));
    // The total decides, not each color: with targets 50, 50 and 60, points of 70, 50 and 40 make
    // 160 and are complete, with a reward of 200 and a final score of 360. For an incomplete run
    // SaveFinalData isn't called at all.
    const bool isRecord =
        m_Points.IsComplete() && ARScores(ARGameMode::BalloonGame).SaveFinalData(m_Difficulty, m_Points.FinalScore());
    m_ResultPanel->Show(m_Points, m_Points.EndReward(), isRecord);
    ChangeUI(&m_ResultPanel->Root());
}

void ARBalloonForm::ChangeUI(const Widget* shown) {
    for (Widget* panel : {&m_StartPanel->Root(), &m_RunPanel->Root(), &m_ResultPanel->Root()})
        panel->SetActive(panel == shown);
}
