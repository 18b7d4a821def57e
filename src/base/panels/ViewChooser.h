#pragma once
#include "base/panels/FoldingPanel.h"
#include "base/scene/ViewMode.h"
#include "engine/ui/FormLogic.h"

// A button that names how the drones are looked at now. It unfolds into a button for each other view that the screen
// offers: "m_RoamingViewButton", "m_TrackingViewButton" and so on.
class ViewChooser : public Panel {
public:
    ViewChooser(FormLogic& form, const char* presentButton, const char* otherButtons);
    void Reset();  // to the usual view

    UIEvent<ViewMode> onChosen;

private:
    // The view changes when another one is chosen; the button stays.
    struct Choice {
        Widget* button;
        ViewMode atFirst, view = atFirst;
    };

    void OnUpdate(float, float) override { m_Others.Update(); }
    void Choose(size_t choice);
    void ShowNames() const;

    FoldingPanel m_Others;
    std::vector<Choice> m_Choices;  // the present one at last
};
