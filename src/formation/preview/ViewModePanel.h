#pragma once
#include "engine/ui/FormLogic.h"
#include "formation/preview/SimulationCamera.h"

#include <array>

class Button;

// Chooses how a show is looked at: a button with the current view, which opens a list of the others.
class ViewModePanel : public Panel {
public:
    ViewModePanel(FormLogic& form, Widget& root);
    void Initialize();

    UIEvent<ViewMode> onChosen;

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Choose(size_t button);
    void ShowNames() const;

    Widget* m_List;
    std::vector<Button*> m_Buttons;       // in the list, and at last the one that opens it
    std::array<ViewMode, 4> m_ViewModes;  // that these buttons name
};
