#pragma once
#include "engine/ui/FormLogic.h"
#include "link/command/FormationCommands.h"

class DroneSelection;

// The lights of the selected drones. What was changed here ends with it.
class AdjustLightPanel : public Panel {
public:
    AdjustLightPanel(FormLogic& form, DroneSelection& selection);

private:
    void OnDisable() override;
    void SetLight(MAV_RGB_STATUS status, uint8_t green = 0);
    void OnNumberButtonClickEvent();
    Routine LinkedPlanesReportNumber();
    void StopLinkedPlanesReportNumber();

    const DroneSelection& m_Selection;
    std::optional<RoutineHandle> m_NumberSequence;  // kept when it has ended: some drone may still shine
};
