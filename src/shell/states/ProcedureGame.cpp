/*
 * Keeps one game object per allowed play mode from OnInit to OnDestroy and runs the one that
 * "GameMode" names. OnEnter initializes it, OnUpdate drives it until it reports GameOver, and
 * OnLeave shuts it down. The state that leads here must have stored "GameMode" first.
 */
#include "shell/states/ProcedureGame.h"

#include "engine/data/TextFormat.h"
#include "shell/GameEntry.h"
#include "shell/utility/Analytics.h"

void ProcedureGame::OnInit(StateMachine&) {
    for (const GameMode mode : m_Modes) {
        // A mode that isn't registered gets no entry, and at() in OnEnter throws for it.
        if (GameEntry::PlayModes().Has(mode)) m_Games[mode] = GameEntry::PlayModes().Create(mode);
    }
}

void ProcedureGame::OnEnter(StateMachine& stateMachine) {
    m_Exit = false;
    const auto mode = stateMachine.GetData<GameMode>("GameMode");
    m_CurrentGame = m_Games.at(mode).get();
    m_CurrentGame->Initialize();
    const QString event = AnalyticsEvent(mode);
    Analytics::OnEvent(event, event + "点击时间", Format("{0:HH:mm:ss:fff}", GameEntry::Base().GetClock().Now()));
}

void ProcedureGame::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    if (m_Exit) ChangeScene(stateMachine, m_ExitSceneId);
    // The pointer is null if the change above has already run OnLeave.
    if (m_CurrentGame && !m_CurrentGame->GameOver) m_CurrentGame->Update(elapseSeconds, realElapseSeconds);
}

void ProcedureGame::OnLeave(StateMachine&, bool) {
    if (GameBase* game = std::exchange(m_CurrentGame, nullptr)) game->Shutdown();
}

void ProcedureGame::OnDestroy(StateMachine&) { m_Games.clear(); }
