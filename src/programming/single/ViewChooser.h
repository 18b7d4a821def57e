#pragma once
#include "engine/ui/FormLogic.h"
#include "programming/single/FoldingPanel.h"
#include "programming/single/SingleCamera.h"

#include <array>

// A button that names the present view of the drone; it unfolds into those of the other four.
class ViewChooser : public Panel {
public:
    explicit ViewChooser(FormLogic& form);
    void Reset();  // to the usual view

    UIEvent<ViewMode> onChosen;

protected:
    void OnUpdate(float, float) override { m_Others.Update(); }

private:
    void SwapButtonText(int index);
    void ShowNames();

    FoldingPanel m_Others;
    std::vector<Widget*> m_Buttons;  // in the order of m_ViewModes
    std::array<ViewMode, 5> m_ViewModes{};
};
