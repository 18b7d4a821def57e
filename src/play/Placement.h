#pragma once
#include "link/fleet/Fleet.h"

#include <map>
#include <QVector3D>
#include <set>

// The numbers of the drones that don't stand where their show starts them, give or take 21 cm; height doesn't count.
// The start points go by the number of the drone; one without a start point is out of place.
std::set<int> DronesOutOfPlace(const std::vector<Fleet::Position>& drones, const std::map<int, QVector3D>& startPoints);
