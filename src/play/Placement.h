#pragma once
#include "link/fleet/Fleet.h"

#include <map>
#include <QVector3D>

// Whether every drone stands where its show starts it, give or take 21 cm; height doesn't count. The start points
// go by the number of the drone; one without a start point is out of place.
bool AreInPlace(const std::vector<Fleet::Position>& drones, const std::map<int, QVector3D>& startPoints);
