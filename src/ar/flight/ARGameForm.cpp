#include "ar/flight/ARGameForm.h"

#include "ar/flight/ARForm.h"
#include "base/GameEntry.h"
#include "engine/ui/FormManager.h"

ARForm* ARGameForm::FlightScreen() { return GameEntry::UI().GetUIForm<ARForm>(); }

void ARGameForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    OnClick("btn_close", [] {
        if (ARForm* form = FlightScreen()) form->ARQuitARForm();
    });
    Root()->onHidden.AddListener([this] {
        if (m_State == GameState::RUN) m_State = GameState::PAUSE;
    });
    Root()->onShown.AddListener([this] {
        if (m_State == GameState::PAUSE) m_State = GameState::RUN;
    });
}

void ARGameForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    StartButton = false;
    m_IsShotAsked = false;
    m_ShotTime = 0;
}

void ARGameForm::OnDepthChanged(int, int) {
    constexpr int Step = 10;  // less than between two forms, so that settings and help cover both
    const ARForm* flight = FlightScreen();
    GetCanvas()->SetSortingOrder((flight ? flight->Depth() : Step) + (m_IsInFront ? Step : -Step));
}

void ARGameForm::ComeToFront(bool inFront) {
    if (std::exchange(m_IsInFront, inFront) != inFront) OnDepthChanged(0, 0);
}

bool ARGameForm::TakeShot() {
    constexpr double SecondsBetweenShots = 0.1;
    const double now = GameEntry::Base().Time().time;
    if (!m_IsShotAsked || now - m_ShotTime < SecondsBetweenShots) return false;
    m_IsShotAsked = false;
    m_ShotTime = now;
    return true;
}
