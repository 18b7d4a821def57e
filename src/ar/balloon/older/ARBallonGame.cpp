/*
 * Runs the older balloon game from one component, which makes, moves and removes the balloons and
 * bullets itself. Nothing happens until its form is open. The form owns the countdown and the way
 * back to the start, which the game polls; the game owns the state, the time and the points and
 * pushes them to the form. Hiding the node turns RUN into PAUSE, and showing it turns that back
 * into RUN.
 */
#include "ar/balloon/older/ARBallonGame.h"

#include "ar/balloon/older/ARBallonGameForm.h"
#include "ar/balloon/older/Ballon.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "ar/menu/ProcedureDrivingAR.h"
#include "base/assets/AssetUtility.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/TemplateValues.h"
#include "engine/ui/FormManager.h"

static constexpr int SecondsOfARun = 120;
static constexpr float SecondsBetweenBallons = 1.5f;
static constexpr float BallonSpeed = 0.6f;
static constexpr float BallonMaxY = 3.5f;
static constexpr float BulletSpeed = 50;
static constexpr float BulletMaxZ = -10;

void ARBallonGame::Read(const OrderedJson& values) {
    ReadValues(values, {{"ballon", &m_BallonModel}, {"bullet", &m_BulletModel}});
}

// Called in every update, so the loading check keeps it from asking for the form again while the
// first request is under way. The game passes itself as a Ref, the type that the form's OnOpen
// reads back.
ARBallonGameForm* ARBallonGame::UI() {
    const QString form = AssetUtility::GetUIFormAsset("ARBallonGameForm");
    if (auto* open = GameEntry::UI().GetUIForm<ARBallonGameForm>()) return open;
    if (!GameEntry::UI().IsLoadingUIForm(form))
        GameEntry::UI().OpenUIForm(form, "Game", false, Ref<ARBallonGame>(this));
    return nullptr;
}

void ARBallonGame::OnUpdate(float deltaTime) {
    ARBallonGameForm* ui = UI();
    if (!ui) return;
    // One state for each update: the countdown's end sets START, the next update sets up the run,
    // and the one after it is the first to play. STOP lasts until the form shows its start panel
    // again.
    if (m_State == GameState::IDLE && ui->CountDown(deltaTime)) {
        m_State = GameState::START;
    } else if (m_State == GameState::START) {
        StartRun(*ui);
    } else if (m_State == GameState::RUN) {
        Run(*ui, deltaTime);
    } else if (m_State == GameState::STOP && ui->IsStartShown()) {
        m_State = GameState::IDLE;
    }
}

void ARBallonGame::StartRun(ARBallonGameForm& ui) {
    // A new object also clears the points and queued hits of the last run.
    m_Points = BalloonPoints({30, 30, 30});
    m_RemainTime = SecondsOfARun;
    // Without a main camera the reference stays as it was; while it is empty, BulletInsClick does
    // nothing.
    if (const Camera* camera = GetNode().GetWorld().MainCamera()) m_ARCamera = camera->GetNode();
    m_State = GameState::RUN;
    ui.ShowRun(m_Points, m_RemainTime);
}

void ARBallonGame::Run(ARBallonGameForm& ui, float deltaTime) {
    InsBallon(deltaTime);
    Move(deltaTime);
    UpdateGameTime(ui, deltaTime);
    // If the time has just run out, Stop has already emptied the queue, so this finds no hit and
    // the form stays on its result.
    if (const auto lastHit = m_Points.UpdateGameScore()) ui.ShowHit(m_Points, m_RemainTime, *lastHit);
}

void ARBallonGame::InsBallon(float deltaTime) {
    if (m_SinceBallon <= SecondsBetweenBallons) {
        m_SinceBallon += deltaTime;
        return;
    }
    m_SinceBallon = 0;
    QRandomGenerator& random = *QRandomGenerator::global();
    // Picks one of StartPos0 to StartPos2 by name. If the node isn't found, the balloon stays
    // where the template puts it.
    const Node* start = GetNode().Find(Format("StartPos{0}", random.bounded(3)));
    Node* ballon = GameEntry::Scene().GetTemplates().Instantiate(m_BallonModel, GetNode());
    // The wait was reset above, so after a failure the next try comes a full interval later.
    if (!ballon) return;
    if (start) ballon->Place(start->Position(), GetNode().Rotation());
    const int score = ARBalloonInit::randomScoreGenerate(random.bounded(100));
    ballon->Get<Ballon>()->InitBallon(*this, random.bounded(3), score);
    m_RunningBallon.push_back(ballon);
}

void ARBallonGame::BulletInsClick() {
    // PAUSE is refused as well, so no bullet starts while the marker is out of view.
    if (m_State != GameState::RUN || !m_ARCamera) return;
    Node* bullet = GameEntry::Scene().GetTemplates().Instantiate(m_BulletModel, GetNode());
    if (!bullet) return;
    bullet->Place(m_ARCamera->Position(), m_ARCamera->Rotation());
    m_RunningBullet.push_back(bullet);
}

// Each in its own axes; what has gone too far is removed with the next step.
void ARBallonGame::Move(float deltaTime) {
    const auto move = [&](Running& running, const QVector3D& way, auto isTooFar) {
        // The predicate does the work: a node within its limit is moved and kept, one beyond it is
        // destroyed and dropped, and a reference whose node is already gone is just dropped. The
        // limit is tested before the step, so a node can pass it by one step before it goes.
        std::erase_if(running, [&](const Ref<Node>& node) {
            if (node && !isTooFar(node->LocalPosition())) {
                node->SetPosition(node->Position() + node->Rotation().rotatedVector(way));
                return false;
            }
            if (node) node->Destroy();
            return true;
        });
    };
    const Node& game = GetNode();
    // The step scales with the frame time: 0.6 * 0.5 moves a balloon 0.3 in half a second.
    move(m_RunningBallon, game.Up() * BallonSpeed * deltaTime, [](const QVector3D& p) { return p.y() >= BallonMaxY; });
    move(m_RunningBullet, game.Forward() * BulletSpeed * deltaTime,
         [](const QVector3D& p) { return p.z() <= BulletMaxZ; });
}

void ARBallonGame::UpdateGameTime(ARBallonGameForm& ui, float deltaTime) {
    // The update that counts down to 0 still shows it; the next one stops the run.
    if (m_RemainTime <= 0) return Stop(ui);
    if (m_Seconds.Passes(deltaTime)) ui.ShowTime(--m_RemainTime);
}

void ARBallonGame::Stop(ARBallonGameForm& ui) {
    m_State = GameState::STOP;
    for (Running* running : {&m_RunningBallon, &m_RunningBullet}) {
        // The exchange empties the member first, so the lists hold nothing from this run once the
        // loop is through.
        for (const Ref<Node>& node : std::exchange(*running, {})) {
            if (node) node->Destroy();
        }
    }
    // Hits that came in since the last count still go into the result. The return value isn't
    // needed, as ShowEnd gets the totals.
    m_Points.UpdateGameScore();
    ui.ShowEnd(m_Points);
}

void ARBallonGame::OnActiveChanged(bool active) {
    Behaviour::OnActiveChanged(active);
    m_ShowQRNotFindUI = !active;
    // Only a paused run resumes; a countdown or a result keeps its state through hiding and
    // showing.
    if (active && m_State == GameState::PAUSE) m_State = GameState::RUN;
    // With Life() expired, this returns before a Ref to the game is made below.
    if (active || Life().expired()) return;
    if (m_State == GameState::RUN) m_State = GameState::PAUSE;
    // May be asked after the game is gone, so it holds a Ref instead of this and tests it first.
    // The tip is over once the game is gone, the node is active again or another procedure is
    // current.
    const auto isOver = [game = Ref<ARBallonGame>(this)] {
        return !game || !game->m_ShowQRNotFindUI || !GameEntry::Procedure().IsCurrent<ProcedureDrivingAR>();
    };
    GameEntry::ShowMessageMgr().ShowTip(Text("22111"), isOver, TipsLevel::Black);
}
