#pragma once
#include "engine/ui/FormLogic.h"

// Asks how high the stations hang, and lets them find out where they stand. Whoever leaves it before they have done so,
// also by closing the screen around it, is told that it came to nothing.
class StationCalibratePanel : public Panel {
public:
    explicit StationCalibratePanel(FormLogic& form);
    void Ask(int stationCapacity);

private:
    void OnDisable() override;
    void ShowCalibrating(bool isCalibrating);
    Routine StartStationCalibrate();
    void End(const char* tip);

    int m_StationCapacity = 4;
    bool m_IsCalibrating = false;
};
