#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "formation/dialogs/FormationLargeDialog.h"
#include "programming/team/TeamProgramSaver.h"

class ProcedureMain;
class TeamProgramming;
struct GenerateDanceStepsEventArgs;

// The screen around the editor page for a team: saves its programs, makes a show of them, and leads to the preview and
// to the console that flies it. Opened with its play mode.
class TeamForm : public UGuiForm {
public:
    TeamForm();
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnCover() override;
    void OnReveal() override;

private:
    static ProcedureMain& Main();
    static void ChooseLocationMode();
    void ArrangePage() const;

    void OnGenerateButtonClickEvent();
    Routine RequestDanceSteps();
    void OnGenerateDanceSteps(const EventSender& sender, const GenerateDanceStepsEventArgs& e);
    void OnGenerateDialogSimulationButtonClickEvent();
    void OnFormationButtonClickEvent();

    EventSubscriptions m_Events;
    std::unique_ptr<TeamProgramSaver> m_ProgramSaver;
    std::unique_ptr<FormationLargeDialog> m_GenerateDialog;

    TeamProgramming* m_TeamProgramming = nullptr;  // while the screen is open
    RoutineHandle m_Generation;                    // until the user has given up waiting for the show
    bool m_IsGenerating = false;
};
