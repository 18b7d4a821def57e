#include "play/ProcedureGame.h"

#include "base/entity/PlayModes.h"
#include "base/GameEntry.h"
#include "base/utility/Analytics.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"

void ProcedureGame::OnEnter(StateMachine& stateMachine) {
    const auto mode = stateMachine.GetData<GameMode>("GameMode");
    std::unique_ptr<GameBase>& game = m_Games[mode];
    if (!game) game = GameEntry::PlayModes().Create(mode);
    m_CurrentGame = game.get();
    m_CurrentGame->Initialize();
    const QString event = AnalyticsEvent(mode);
    Analytics::OnEvent(event, event + "点击时间", Format("{0:HH:mm:ss:fff}", WallTime()));
}

void ProcedureGame::Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    if (m_Exit) return ChangeScene(stateMachine, m_ExitScene);
    if (m_CurrentGame && !m_CurrentGame->GameOver) m_CurrentGame->Update(elapseSeconds, realElapseSeconds);
}

void ProcedureGame::OnLeave(StateMachine&, bool) {
    m_Exit = false;
    if (GameBase* game = std::exchange(m_CurrentGame, nullptr)) game->Shutdown();
}

void ProcedureGame::OnDestroy(StateMachine&) { m_Games.clear(); }
