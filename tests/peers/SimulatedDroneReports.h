#pragma once

#include "peers/DroneCommand.h"
#include "peers/SimulatedDroneFlight.h"
#include "peers/SimulatedDroneState.h"

// What a drone has to say: its reports, and the answer to a command.
DroneMessage BeaconOf(const SimulatedDroneState& state);
DroneMessage StatusOf(const SimulatedDroneState& state);
DroneMessage StatsOf(const SimulatedDroneState& state, const SimulatedDroneFlight& flight);
DroneMessage FlightDataOf(const SimulatedDroneState& state, const SimulatedDroneFlight& flight);
DroneMessage AnswerTo(const HeardCommand& order, const SimulatedDroneState& state, quint8 result,
                      const QByteArray& text);
