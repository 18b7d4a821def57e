#pragma once
#include "piloting/flight/FreeFlightForm.h"
#include "piloting/flight/HitPoints.h"
#include "piloting/motions/SpecialMotionsPanel.h"
#include "piloting/settings/CrossCalibration.h"

// Free flight from the battle menu: drones shoot at each other with harmless light.
class FlightForm : public FreeFlightForm, public CrossCalibration {
public:
    FlightForm() : FreeFlightForm(AppMode::Battle, true) {}
    void OnInit(std::any userData) override;

    void CalibrateCallback() override;
    void QuitSpecialMotionsCallback() { ShowAllButtonsAndSliders(); }

protected:
    void InitPilotForm() override;
    void OnFireButtonClickEvent() override;

private:
    std::unique_ptr<HitPoints> m_HitPoints;
    std::unique_ptr<SpecialMotionsPanel> m_SpecialMotionsPanel;
};
