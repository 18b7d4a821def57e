#pragma once
#include "engine/ui/FormLogic.h"

class Button;
class Toggle;

// Switches what a show is seen with: day or night, a grid on the ground, and what the screen tells about the drones.
class SceneryPanel : public Panel {
public:
    SceneryPanel(FormLogic& form, Widget& root);
    void Initialize();  // as it is at first, and as the scene is left to others

private:
    struct Switch {
        Toggle* toggle;
        bool isOnAtFirst;
        std::function<void(bool)> apply;
    };
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Add(const char* toggle, bool isOnAtFirst, std::function<void(bool)> apply);

    Button* m_Button;  // opens and closes it
    std::vector<Switch> m_Switches;
};
