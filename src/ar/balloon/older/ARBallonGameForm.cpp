/*
 * Shows the start, run and result panels of the older balloon game, one at a time. The game drives
 * it: it polls CountDown and IsStartShown and hands over points and time through the Show methods.
 * The buttons only start the countdown or return to the start panel, and the game learns of both
 * by polling.
 */
#include "ar/balloon/older/ARBallonGameForm.h"

#include "ar/balloon/older/ARBallonGame.h"
#include "ar/balloon/panels/BalloonResultPanel.h"
#include "ar/balloon/panels/BalloonRunPanel.h"
#include "ar/flight/GameStartPanel.h"

ARBallonGameForm::ARBallonGameForm() = default;
// Stands here because deleting the panels needs their complete types.
ARBallonGameForm::~ARBallonGameForm() = default;

void ARBallonGameForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Tips = std::make_unique<GameStartPanel>(*this, "ARBalloonTips");
    m_Running = std::make_unique<BalloonRunPanel>(*this);
    m_End = std::make_unique<BalloonResultPanel>(*this);
    OnClick("button_start", [this] { m_Tips->StartCountDown(); });
    // Both buttons lead to the start panel; neither closes the form.
    for (const char* button : {"btn_close", "btn_retry"}) OnClick(button, [this] { ShowStart(); });
}

void ARBallonGameForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    // Without a game in the user data the reference is empty, and the first OnUpdate closes the
    // form.
    m_Game = UserDataAs<Ref<ARBallonGame>>(userData).value_or(nullptr);
    ShowStart();
}

void ARBallonGameForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_Game) Close();
}

bool ARBallonGameForm::CountDown(float elapseSeconds) { return m_Tips->CountDownTask(elapseSeconds); }

// The game asks this in STOP, and true lets it go back to IDLE, where the countdown is polled
// again.
bool ARBallonGameForm::IsStartShown() const { return m_Tips->Root().Active(); }

void ARBallonGameForm::ShowStart() {
    m_Tips->Reset();
    ChangeUI(m_Tips->Root());
}

void ARBallonGameForm::ShowRun(const BalloonPoints& points, int remainTime) {
    // Filled before it is shown, so the last run's numbers don't appear.
    m_Running->Refresh(points, remainTime);
    ChangeUI(m_Running->Root());
}

void ARBallonGameForm::ShowTime(int remainTime) { m_Running->ShowTime(remainTime); }

void ARBallonGameForm::ShowHit(const BalloonPoints& points, int remainTime, int score) {
    m_Running->Refresh(points, remainTime);
    m_Running->ShowAddScore(score);
}

void ARBallonGameForm::ShowEnd(const BalloonPoints& points) {
    // Zero reward and no record, whichever colors have reached their targets.
    m_End->Show(points, 0, false);
    ChangeUI(m_End->Root());
}

void ARBallonGameForm::ChangeUI(const Widget& shown) {
    // The panels have different types, so the list has to name their common base. The one to show
    // is found by the address of its root.
    for (Panel* panel : std::initializer_list<Panel*>{m_Tips.get(), m_Running.get(), m_End.get()}) {
        panel->SetActive(&panel->Root() == &shown);
    }
}
