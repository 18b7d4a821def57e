#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/status/BatteryGauge.h"

class Button;
class Label;
class LinkedPlane;

// What the linked drone tells its pilot: speed, height, what it is doing, battery and network.
class FlightInstruments : public Panel {
public:
    explicit FlightInstruments(FormLogic& form);

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ShowFlight(const LinkedPlane* plane);

    BatteryGauge m_Battery;
    Label* m_SpeedText;
    Label* m_HeightText;
    Label* m_FlyText;
    Button* m_StatusButton;  // none on screens with little room
    Button* m_WiFiButton;
};
