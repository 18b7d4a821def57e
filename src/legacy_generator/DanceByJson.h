#pragma once
#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/ScratchTarget.h"

#include <QVector3D>

namespace Modules::Communication {

// Turns a project of the older block editor into a show: one drone for each of its drones, in the order of their
// numbers, or eight for the formation of each stage. None, after one log line, when the project makes no show or one of
// more than ten minutes.
std::vector<DanceGeneratedUtils> createDanceByJson(const QString& data, bool isSkill);

// How many drones the show has, and where they start, in centimetres; formations have places of their own. A project
// that makes no show counts as one drone.
int GetDanceCount(const QString& data, std::vector<QVector3D>& coordinates);

}  // namespace Modules::Communication
