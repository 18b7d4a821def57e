#pragma once
#include <QtGlobal>

// The special ways of flying that the user chooses for a drone.
enum class MavlinkCommandType : quint8 {
    FormationCommand = 0,  // a figure that the drone flies by itself
    LineWalking = 1,
    TrackingTarget = 2,
    Calibration = 3,  // of the cross-hair
    Flip = 4
};
