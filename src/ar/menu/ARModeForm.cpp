/*
 * Ties the buttons of the form to the difficulty panel, the stored scores and the cloud. Choosing
 * a game shows what is known locally at once and then asks for ranks and scores; the game is kept
 * with each of these requests, since another may be chosen by the time the answer arrives.
 * Choosing a difficulty stores game and difficulty in the settings and closes the form. Ranks are
 * also asked for again at intervals from OnOpen on.
 */
#include "ar/menu/ARModeForm.h"

#include "ar/menu/ARDifficulty.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/ARGamePackets.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "play/menu/MenuPerformance.h"
#include "play/ProcedureMenu.h"

#include <algorithm>

void ARModeForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_DifficultyPanel = std::make_unique<DifficultyPanel>(*this);
    m_DifficultyPanel->onChosen.ListenTo([this](int difficulty) { OnDifficultyButtonClickEvent(difficulty); });
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_ResetCameraButton", [this] { Start(ResetCamera()); });
    OnClick("m_BalloonButton", [this] { OnGameButtonClickEvent(ARGameMode::BalloonGame, "m_BalloonButton"); });
    OnClick("m_DodgeButton", [this] { OnGameButtonClickEvent(ARGameMode::DodgeGame, "m_DodgeButton"); });
    // These games can't be chosen; their buttons only show a tip.
    for (const char* later : {"m_TrafficButton", "m_ThroughButton", "m_RescueButton"}) {
        OnClick(later, [] { ShowTip("20055"); });
    }
}

void ARModeForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMenu = UserDataAs<ProcedureMenu*>(userData).value_or(nullptr);
    // Without a ProcedureMenu nothing below is set up, and the return and difficulty buttons do
    // nothing.
    if (!m_ProcedureMenu) return Log::Warning("ProcedureMenu is invalid when open ARModeForm.");
    FadeInAlpha(0.3f);
    Find<Widget>("m_CameraResettingBg")->SetActive(false);
    m_ARGameMode = ARGameMode::BalloonGame;
    m_Ranks.clear();
    m_DifficultyPanel->Initialize();
    Start(UpdateRanks());
}

void ARModeForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Requests.Forget();
    m_ProcedureMenu = nullptr;
}

void ARModeForm::OnReturnButtonClickEvent() {
    if (!m_ProcedureMenu) return;
    UIExtension::OpenUIForm(UIFormId::MenuForm, m_ProcedureMenu);
    if (MenuPerformance* set = m_ProcedureMenu->MenuPerformance()) set->ResetMenuPerformance();
    Close();
}

// The command is a datagram: it may get lost, or the drone may.
Routine ARModeForm::ResetCamera() {
    constexpr double AnswerSeconds = 10;
    auto* busy = Find<Widget>("m_CameraResettingBg");
    busy->SetActive(true);
    const Answer<mavlink_plane_ack_t> answer;
    // Await stands ahead of the command in the chain, so the answer is expected before the command
    // goes out.
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(m_PlaneAckListener, answer)
        .UpdatePlaneCameraAngle(0, CAMERA_PITCH_AHEAD);
    // After 10 seconds without an answer ack is empty, and the cover is hidden all the same.
    const std::optional<mavlink_plane_ack_t> ack = co_await answer.Within(AnswerSeconds);
    if (ack) Log::Info(Format("摄像头复位按钮点击事件! result={0}", ack->result));
    busy->SetActive(false);
}

// ---- Games ----

void ARModeForm::OnGameButtonClickEvent(ARGameMode game, const char* button) {
    m_ARGameMode = game;
    m_DifficultyPanel->UpdateDifficultyPanel(game, *Find<Widget>(button));
    const ARScores store(game);
    const ARScores::Scores scores = store.LoadUserScore();
    store.SaveUserInfo(scores);  // file and settings are the same again
    // Scores go first: ShowRanks leaves a rank blank where the panel's score is 0.
    m_DifficultyPanel->ShowScores(scores);
    m_DifficultyPanel->ShowRanks(m_Ranks[game]);
    GetARGameRank();
    GetARGameScore();
}

void ARModeForm::OnDifficultyButtonClickEvent(int difficulty) {
    if (!m_ProcedureMenu) return;
    static constexpr std::array Names{"入门", "困难", "大师"};
    // The panel passes 1 to 3, so 3 picks the last name, at index 2.
    Log::Info(Format("当前选择的AR模式: {0}, 难度为{1}模式!", int(m_ARGameMode), Names[size_t(difficulty - 1)]));
    m_ProcedureMenu->OnARModeDifficultyButtonClickEvent();
    if (GameEntry::DroneMgr().LinkedPlane()) UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
    Settings& settings = GameEntry::Setting();
    settings.Set(CurrentARGame, m_ARGameMode);
    // Both keys get the value, whichever game was chosen.
    settings.Set(BalloonDifficulty, difficulty);
    settings.Set(DodgeDifficulty, difficulty);
    Close();
}

// ---- What the cloud knows ----

Routine ARModeForm::UpdateRanks() {
    constexpr double SecondsBetweenRanks = 300;
    for (;;) {
        // Asks first and waits after, so the ranks are requested as soon as the form opens.
        GetARGameRank();
        co_await RealSeconds(SecondsBetweenRanks);
    }
}

void ARModeForm::GetARGameRank() {
    const Settings& settings = GameEntry::Setting();
    // For a visitor or a user without a stored session no request is sent, and the ranks stay as
    // they are.
    const bool isLoggedIn = !settings.Get(Choice::VisitorLogin) && !StoredLogin::Sessid(settings).isEmpty();
    if (!isLoggedIn || !GameEntry::Http().NetworkReachable) return;
    m_Requests.Send(GetARGameHighScoreRequest(int(m_ARGameMode)),
                    [this, game = m_ARGameMode](const GetARGameHighScoreResponse& e) {
                        // The answer is kept under its own game even if another is on show.
                        m_Ranks[game] = {e.data.rank1, e.data.rank2, e.data.rank3};
                        if (game == m_ARGameMode) m_DifficultyPanel->ShowRanks(m_Ranks[game]);
                    });
}

void ARModeForm::GetARGameScore() {
    m_Requests.Send(GetARGameScoreRequest(), [this, game = m_ARGameMode](const GetARGameScoreResponse& e) {
        OnGetARGameScoreResponse(game, e.data);
    });
}

// Whichever side is behind gets the scores of the other. A refusal counts as scores of 0, which take nothing away.
void ARModeForm::OnGetARGameScoreResponse(ARGameMode game, const UserARScore& cloud) {
    const ARScores store(game);
    const ARScores::Scores local = store.LoadUserScore();
    const ARScores::Scores remote = game == ARGameMode::DodgeGame
                                        ? ARScores::Scores{cloud.score2_1, cloud.score2_2, cloud.score2_3}
                                        : ARScores::Scores{cloud.score1_1, cloud.score1_2, cloud.score1_3};
    const auto isBehind = [](int mine, int theirs) { return mine <= theirs; };
    // The cloud's scores are taken only if none of the three is lower than the local one. With
    // local 300, 0, 0 and remote 500, 620, 0 they are; with local 510, 0, 0 all three local scores
    // are sent instead.
    if (std::ranges::equal(local, remote, isBehind)) {
        store.SaveUserInfo(remote);
        // The store is already up to date here; the panel belongs to the game chosen now.
        if (game != m_ARGameMode) return;
        m_DifficultyPanel->ShowScores(remote);
        return m_DifficultyPanel->ShowRanks(m_Ranks[game]);
    }
    constexpr int HighestOfCloud = 9999;
    // A local 12000 is sent as 9999, while the local store keeps 12000.
    const auto sent = [&](size_t i) { return std::min(local[i], HighestOfCloud); };
    m_Requests.Send(AddARGameScoreRequest(int(game), sent(0), sent(1), sent(2)),
                    [this](const AddARGameScoreResponse&) { GetARGameRank(); });  // it has risen
}
