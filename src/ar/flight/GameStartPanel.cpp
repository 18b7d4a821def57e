#include "ar/flight/GameStartPanel.h"

#include "engine/ui/Label.h"

#include <cmath>

static constexpr float SecondsOfCountDown = 3;

GameStartPanel::GameStartPanel(FormLogic& form, const char* name)
    : Panel(form, *form.Root()->Find<Widget>(name)), m_CountDownText(Find<Label>("txt_countdown")) {}

void GameStartPanel::Reset() {
    m_CountDown = 0;
    Root().Set("counting", false);
}

void GameStartPanel::StartCountDown() {
    m_CountDown = SecondsOfCountDown;
    m_CountDownText->SetText(QString::number(int(SecondsOfCountDown)));
    Root().Set("counting", true);
}

bool GameStartPanel::CountDownTask(float elapseSeconds) {
    if (m_CountDown <= 0) return false;
    m_CountDown -= elapseSeconds;
    m_CountDownText->SetText(QString::number(int(std::ceil(m_CountDown))));
    return m_CountDown <= 0;
}
