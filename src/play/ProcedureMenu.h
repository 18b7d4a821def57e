#pragma once
#include "base/forms/UIFormId.h"
#include "engine/scene/Ref.h"
#include "play/ProcedureBase.h"

class MenuPerformance;
class UGuiForm;

// The main menu, or the sub-menu that the user last came from. Its buttons lead to the play modes.
class ProcedureMenu : public ProcedureBase {
public:
    std::optional<SceneId> Scene() const override { return SceneId::Menu; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // For the menu forms; the scene changes with the next update.
    void OnLogoutButtonClickEvent() {
        ForgetPlace();
        Leave(SceneId::Login, GameMode::Survival);
    }
    void OnLevelButtonClickEvent() { Leave(SceneId::Selection, GameMode::LevelProgramming); }
    // Who comes from SkillForm gets the project that was chosen there, everybody else a new program.
    void OnSingleProgramButtonClickEvent(UIFormId comesBackTo) {
        LeaveForProgramming(GameMode::SingleProgramming, comesBackTo);
    }
    void OnTeamProgramButtonClickEvent(UIFormId comesBackTo) {
        LeaveForProgramming(GameMode::TeamProgramming, comesBackTo);
    }
    void OnDrivingButtonClickEvent(GameMode gameMode) { Leave(SceneId::Driving, gameMode); }
    void OnRoomConfirmButtonClickEvent() { Leave(SceneId::Battle, GameMode::Survival); }
    void OnARModeDifficultyButtonClickEvent() { Leave(SceneId::DrivingAR, GameMode::ARGame); }
    void OnFormationGameButtonClickEvent() { Leave(SceneId::Main, GameMode::FormationGame); }
    void GoToProcedureRoom() { m_EnterRoom = true; }  // the arena, which plays in the scene of the menu

    void LeaveLabTable(UGuiForm& form);  // which showed there; the main menu takes its place

    // The 3D set behind the menu; none in a scene without one.
    ::MenuPerformance* MenuPerformance();

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    struct Request {
        SceneId scene;
        GameMode gameMode;
    };
    void Leave(SceneId scene, GameMode gameMode, UIFormId comesBackTo = UIFormId::MenuForm);
    void LeaveForProgramming(GameMode gameMode, UIFormId comesBackTo);
    void OpenStartForm();
    void EnterRoom(StateMachine& stateMachine);

    std::optional<Request> m_Request;
    bool m_EnterRoom = false;
    Ref<::MenuPerformance> m_MenuPerformance;
};
