#include "battle/arena/fight/GameMessageMgr.h"

#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"

static constexpr int MaxCount = 10;  // beside the newest
static constexpr float SecondsShown = 5;

void GameMessageMgr::ShowMsg(const QString& msg) {
    if (m_GameMsgWindow.Count() > MaxCount) m_GameMsgWindow.RemoveRow(m_GameMsgWindow.Row(0));
    m_GameMsgWindow.AddRow()->Find<Label>("Text")->SetText(msg);
    m_CountDown = SecondsShown;
}

void GameMessageMgr::Update(float elapseSeconds) {
    if (m_GameMsgWindow.Count() == 0) return;
    m_CountDown -= elapseSeconds;
    if (m_CountDown <= 0) Clear();
}

void GameMessageMgr::Clear() { m_GameMsgWindow.Clear(); }
