#pragma once
#include "peers/SimulatedDrone.h"

#include <deque>

// Simulated drones that shoot at each other with harmless light. Those of a battle also see each other in their videos.
class SimulatedBattlefield {
public:
    explicit SimulatedBattlefield(std::deque<SimulatedDrone>& drones, bool inSight = true);

    // In pairs, 3 m apart and face to face.
    void LineUp();

    // For whoever keeps the score.
    std::function<void(SimulatedDrone& attacker, SimulatedDrone& victim)> OnHit;

private:
    void Shoot(SimulatedDrone& attacker);
    std::vector<DroneInSight> AllBut(const SimulatedDrone& drone) const;

    std::deque<SimulatedDrone>& m_Drones;
};
