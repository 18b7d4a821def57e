#pragma once
#include "formation/console/FormationDetailPanel.h"

class SwarmTiles;

// Which drone of the console is selected: it blinks, its tile is marked, and the detail panel is about it, until the
// user touches something else.
class DetailSelection {
public:
    DetailSelection(FormationForm& form, SwarmTiles& tiles);

    void OnUpdate();  // once a frame, after the tiles
    void Clear();

private:
    void Select(const FormationItem& item);
    bool IsTouchedElsewhere() const;

    FormLogic& m_Form;
    SwarmTiles& m_Tiles;
    FormationDetailPanel m_DetailPanel;
};
