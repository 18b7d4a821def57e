#pragma once
#include "engine/frame/Routine.h"

#include <QString>

class NetDevice;

// The program that a drone runs by itself. It has no link then, so the settings remember which drone it is: it can be
// stopped from any screen, and after a restart of the application.
namespace DroneProgram {

void NoteStart(const NetDevice& drone);

// The message that stops it goes out several times, since nobody answers it, and also once the screen has closed.
struct StopMessages {
    int number = 5;
    double interval = 0.2;                                        // seconds
    std::shared_ptr<QString> sent = std::make_shared<QString>();  // a line for each
};
// None, and nothing is sent, when there is no drone to stop.
std::optional<RoutineHandle> Stop(const StopMessages& messages = {});

// For the current drone, before it is told to land or to stop its motors: its program, whoever started it, would let it
// take off again. One that was lost hears of it once it is back.
void StopBeforeLanding();

}  // namespace DroneProgram
