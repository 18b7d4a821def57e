#pragma once
#include "link/message/MavlinkPayloads.h"
#include "programming/protocol/FunctionData.h"
#include "programming/protocol/ProgrammingTypes.h"

#include <optional>

// What a drone is told to do for a flight or light block; none for those that are no single command. Throws a
// ValueError when a text of the block can't be read.
std::optional<mavlink_formation_cmd_t> FlightCommand(const FunctionData& block, uint16_t planeId);

// Centimetres, and centimetres a second.
mavlink_formation_cmd_t MoveCommand(Direction direction, int16_t distance, int16_t speed, uint16_t planeId);

int32_t LightWord(const FunctionData& block);  // colour and effect, as `param4` of a flight command
int16_t WholeNumber(float value);              // without its fraction, and the nearest that there is
