#include "battle/arena/fight/RespawnBorad.h"

void RespawnBorad::StartRespawn(std::function<void()> action) {
    m_Action = std::move(action);
    m_Left = Seconds;
    m_Board.SetActive(true);
    Show();
}

void RespawnBorad::Update(float elapseSeconds) {
    if (!m_Board.Active()) return;
    m_Left -= elapseSeconds;
    if (m_Left > 0) return Show();
    Hide();
    if (const auto action = std::exchange(m_Action, {})) action();
}

void RespawnBorad::Show() {
    m_Text.SetText(QString::number(int(m_Left)));
    m_Image.SetAlpha(m_Left / Seconds);
}
