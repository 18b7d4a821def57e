#pragma once
#include "engine/scene/Ref.h"
#include "shell/entity/GameMode.h"
#include "shell/states/ProcedureBase.h"

#include <optional>

class MenuPerformance;

// The main menu, or the sub-menu that the user last came from. Its buttons lead to the play modes.
class ProcedureMenu : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // For the menu forms; the scene changes with the next update.
    void OnLogoutButtonClickEvent() { Leave(0, GameMode::Survival); }
    void OnLevelButtonClickEvent() { Leave(3, GameMode::LevelProgramming); }
    void OnSingleProgramButtonClickEvent(bool openLabForm, bool openSkillForm);
    void OnTeamProgramButtonClickEvent(bool openLabForm, bool openSkillForm);
    void OnDrivingButtonClickEvent(bool aerial) { Leave(2, aerial ? GameMode::Aerial : GameMode::Survival); }
    void OnRoomConfirmButtonClickEvent() { Leave(6, GameMode::Survival); }
    void OnARModeDifficultyButtonClickEvent() { Leave(7, GameMode::ARGame); }
    void OnFormationGameButtonClickEvent() { Leave(5, GameMode::FormationGame); }

    // The 3D set behind the menu; none in a scene without one.
    ::MenuPerformance* MenuPerformance();

private:
    struct Request {
        int sceneId;
        GameMode gameMode;
    };
    void Leave(int sceneId, GameMode gameMode, bool openLabForm = false, bool openSkillForm = false);
    void OpenStartForm();

    std::optional<Request> m_Request;
    Ref<::MenuPerformance> m_MenuPerformance;
};
