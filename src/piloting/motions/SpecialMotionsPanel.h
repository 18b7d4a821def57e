#pragma once
#include "engine/ui/UIEvent.h"
#include "piloting/motions/CalibrationPanel.h"
#include "piloting/motions/FlipPanel.h"
#include "piloting/motions/LineWalkingPanel.h"
#include "piloting/motions/MavlinkCommandType.h"
#include "piloting/motions/TrackingPanel.h"

class PilotForm;

// Runs one special mode of the linked drone over its live video, until the user leaves it.
class SpecialMotionsPanel : public Panel {
public:
    explicit SpecialMotionsPanel(PilotForm& form);
    void RefreshMavlinkCommand(MavlinkCommandType type);  // opens a mode

    UIEvent<MavlinkCommandType> OpenOrCloseVideoEvent;  // the drone sends its video in another size now
    UIEvent<> StartTrackingEvent, StopTrackingEvent;
    UIEvent<MavlinkCommandType> QuitSpecialMotionsEvent;

private:
    void OnQuitButtonClickEvent();

    LineWalkingPanel m_LineWalking;
    TrackingPanel m_Tracking;
    CalibrationPanel m_Calibration;
    FlipPanel m_Flip;
    MavlinkCommandType m_MavlinkCommandType = MavlinkCommandType::FormationCommand;
};
