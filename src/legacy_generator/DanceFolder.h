#pragma once
#include "legacy_generator/Constants.h"
#include "legacy_generator/HeadInfo.h"

#include <array>
#include <optional>

namespace Modules::Communication {

// Writes a show into "detail/1": a text header, and in "Dancesteps" a file for each drone. Shorter drones wait on the
// ground, without a light, until the longest has finished. None, after one log line, when there is nothing to show or
// it can't be written; the former show stays then.
std::optional<HeadInfo> createDanceFile(const std::vector<DanceGeneratedUtils>& steps,
                                        const QString& dataPath = Constants::DATA_PATH());

// Writes the room that a show takes into "boundarys.txt" beside them, in metres: the least and the greatest x, y and z.
// None, after one log line, when a drone does nothing or the file can't be written.
std::optional<std::array<float, 6>> CreateGetBoundarysFile(const std::vector<DanceGeneratedUtils>& steps,
                                                           const QString& dataPath = Constants::DATA_PATH());

// All frames of a show as JSON, one list a drone for each value; empty when there is nothing to show.
QString generatedAllStep(const std::vector<DanceGeneratedUtils>& steps);

}  // namespace Modules::Communication
