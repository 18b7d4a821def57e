#pragma once
#include <QString>

class RowList;

// The news of a battle, the latest below. They stay until nothing new has come for a while.
class GameMessageMgr {
public:
    explicit GameMessageMgr(RowList& window) : m_GameMsgWindow(window) {}

    void ShowMsg(const QString& msg);
    void Update(float elapseSeconds);  // once a frame
    void Clear();

private:
    RowList& m_GameMsgWindow;
    float m_CountDown = 0;
};
