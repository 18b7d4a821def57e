#pragma once
#include "formation/generator/ScratchDanceInfo.h"
#include "formation/generator/ScratchResultStatus.h"

#include <QString>

// Turns the project of a team program into a show: what each drone does, by plane id. Empty when there is none; the
// status tells what the program lacks, and stays `Normal` when the text is no team program at all. `errorDrone` gets
// the name of the drone whose program lacks it.
//
// `singleProgram` takes programs in which the drones need not be set down, take off and land.
std::vector<ScratchDanceInfo> CreateDanceByJson(const QString& json, bool singleProgram,
                                                ScratchResultStatus& scratchResultStatus,
                                                QString* errorDrone = nullptr);
