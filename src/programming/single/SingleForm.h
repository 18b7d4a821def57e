#pragma once
#include "base/forms/UGuiForm.h"
#include "base/panels/ViewChooser.h"
#include "piloting/flight/EmergencyStop.h"
#include "piloting/flight/FlightInstruments.h"
#include "programming/single/RunControls.h"
#include "programming/single/SceneLook.h"
#include "programming/single/SingleProgramSaver.h"
#include "programming/single/UnvalidBlockPanel.h"

class SingleProgramming;
class VideoForm;

// The screen around the editor page for one drone: runs and saves the program, shows the drone in its scene, and what
// the real one sees and does. Opened with its play mode.
class SingleForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    static VideoForm* VideoWindow();
    void OnVideoButtonClickEvent();
    void ArrangePage();
    void ShowSceneBesidePage() const;
    void OpenPythonForm(const QString& python);
    void UpdateFlightTime(float elapseSeconds);

    std::unique_ptr<FlightInstruments> m_FlightInstruments;
    std::unique_ptr<EmergencyStop> m_EmergencyStop;
    std::unique_ptr<RunControls> m_RunControls;
    std::unique_ptr<ViewChooser> m_ViewChooser;
    std::unique_ptr<SceneLook> m_SceneLook;
    std::unique_ptr<SingleProgramSaver> m_ProgramSaver;
    std::unique_ptr<UnvalidBlockPanel> m_UnvalidBlockPanel;
    Widget* m_SceneArea = nullptr;

    SingleProgramming* m_SingleProgramming = nullptr;  // while the screen is open
    bool m_HideBlock = false;
    float m_CurrentFlyingTime = 0;  // of this flight, or of the last one
    bool m_Flying = false;
};
