#include "battle/lobby/ProcedureBattle.h"

#include "base/forms/Entrance.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/utility/Analytics.h"
#include "battle/room/RoomManager.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "play/Place.h"

void ProcedureBattle::OnEnter(StateMachine&) {
    m_GotoMenu = false;
    UIExtension::OpenUIForm(UIFormId::BattleForm, this);
    Analytics::OnEvent("多人混战", "多人混战点击时间", Format("{0:HH:mm:ss:fff}", WallTime()));
}

void ProcedureBattle::Update(StateMachine& stateMachine, float, float) {
    if (m_GotoMenu) ChangeScene(stateMachine, SceneId::Menu);
}

void ProcedureBattle::OnLeave(StateMachine&, bool isShutdown) {
    if (isShutdown) return;
    UIExtension::CloseUIForms({UIFormId::BattleForm});
    if (!m_GotoMenu) GameEntry::Room().Shutdown(RoomManager::BattleLeft);  // the user's login has ended
}

void ProcedureBattle::GotoMenu(UIFormId form) {
    m_GotoMenu = true;
    GameEntry::Setting().Set(Place::MenuForm, form);
}
