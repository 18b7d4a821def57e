#pragma once
#include "ar/dodge/DodgeScore.h"
#include "engine/frame/EventArgs.h"

// The virtual drone or one of its shots touched something on the track.
struct ARAvoidingScoreEventArgs : EventArgs<ARAvoidingScoreEventArgs> {
    explicit ARAvoidingScoreEventArgs(DodgeThing thing) : Thing(thing) {}
    DodgeThing Thing;
};
