#pragma once
#include "base/panels/FoldingPanel.h"
#include "engine/ui/FormLogic.h"

class SkyboxComponent;
class Toggle;

// Day or night in the scene, and a grid on its ground.
class SceneLook : public Panel {
public:
    explicit SceneLook(FormLogic& form);
    void Reset();  // to a day with the grid, by which a drone is seen to move

protected:
    void OnUpdate(float, float) override { m_Choices.Update(); }

private:
    static SkyboxComponent* Sky();

    FoldingPanel m_Choices;
    Toggle* m_DayToggle;
    Toggle* m_WireframeToggle;
};
