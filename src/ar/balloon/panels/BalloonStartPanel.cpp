#include "ar/balloon/panels/BalloonStartPanel.h"

#include "engine/ui/Label.h"

#include <cmath>

static constexpr float SecondsOfCountDown = 3;

BalloonStartPanel::BalloonStartPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("ARBalloonTips")), m_CountDownText(Find<Label>("txt_countdown")) {}

void BalloonStartPanel::Reset() {
    m_CountDown = 0;
    Root().Set("counting", false);
}

void BalloonStartPanel::StartCountDown() {
    m_CountDown = SecondsOfCountDown;
    m_CountDownText->SetText(QString::number(int(SecondsOfCountDown)));
    Root().Set("counting", true);
}

bool BalloonStartPanel::CountDownTask(float elapseSeconds) {
    m_CountDown -= elapseSeconds;
    m_CountDownText->SetText(QString::number(int(std::ceil(m_CountDown))));
    return m_CountDown <= 0;
}
