#pragma once
#include "link/fleet/Fleet.h"

#include <QVector3D>
#include <vector>

// Whether every drone stands where its show starts it, give or take 21 cm; height doesn't count. The start points are
// those of the drones 0, 1, 2 …; a drone without one is out of place.
bool AreInPlace(const std::vector<Fleet::Position>& drones, const std::vector<QVector3D>& startPoints);
