#pragma once
#include "base/drone/ChosenDrone.h"
#include "maintenance/firmware/DroneFirmwareGroup.h"
#include "maintenance/logs/FlightLogPanel.h"

// The firmware tab of the settings: what is downloaded and offered, what the linked drone runs, and its flight logs.
class FirmwarePanel : public Panel {
public:
    explicit FirmwarePanel(UGuiForm& form);

    void RefreshSystemVersion();

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    DroneFirmwareGroup m_FirmwareGroup;
    FlightLogPanel m_FlightLogPanel;
    ChosenDrone m_ShownDrone;
};
