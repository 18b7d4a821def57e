#pragma once
#include <QtGlobal>

// Why a team program makes no show. Some are only told by other generators.
enum class ScratchResultStatus : quint8 {
    Normal = 1,
    NeedEvent = 2,
    NeedSpeed = 3,
    NeedTakeOffCoordinate = 4,
    NeedTakeOff = 5,
    NeedLand = 6,
    SpeedMustBeforeTakeOff = 7,
    TakeOffCoordinateMustBeforeTakeOff = 8,
    TakeOffMustAfterTakeOffCoordinate = 9,
    LandMustAtEnd = 10,
    FrameOverLimit = 11,
    TakeOffMustAfterEvent = 12
};
