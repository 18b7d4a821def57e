#pragma once
#include "base/forms/UGuiForm.h"
#include "base/panels/ViewChooser.h"
#include "formation/preview/DancePositionList.h"
#include "formation/preview/MinSpacePanel.h"
#include "formation/preview/PreviewedShow.h"
#include "formation/preview/SceneryPanel.h"
#include "formation/preview/SimulationModule.h"

class Label;
class Slider;

// Plays a show in 3D before it is flown. It opens with a PreviewedShow.
class SimulationForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowDance(const PreviewedShow& show);
    void Play(bool simulating);
    void ChangeSpeed(int framesPerSecond);
    void Seek(bool dragging);

    int m_Duration = 0;                                    // of the show, in milliseconds
    std::unique_ptr<SimulationModule> m_SimulationModule;  // while the screen is open
    std::unique_ptr<DancePositionList> m_DancePositionList;
    std::unique_ptr<ViewChooser> m_ViewChooser;
    std::unique_ptr<SceneryPanel> m_SceneryPanel;
    std::unique_ptr<MinSpacePanel> m_MinSpacePanel;
    Slider* m_ProgressSlider = nullptr;
    Label* m_CurrentTimeText = nullptr;
    Label* m_SpeedText = nullptr;
    bool m_Simulating = false;  // the button of the same place pauses then
};
