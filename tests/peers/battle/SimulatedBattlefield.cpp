/*
 * Lets simulated drones see and shoot each other. The constructor hooks into each drone's OnShot,
 * and a shot then runs Shoot, which looks for the nearest drone in a narrow cone, hits it if it
 * receives the laser and reports that through OnHit. These hooks hold the battlefield and the
 * drones by address, so both have to stay where they are while a drone can still call them.
 */
#include "peers/battle/SimulatedBattlefield.h"

#include <QVector3D>

#include <cmath>
#include <numbers>

namespace {

constexpr float WidestAngle = 10;  // degrees from the axis of the camera, along which the light goes

QVector3D PlaceOf(const CameraPose& pose) { return QVector3D(pose.x, pose.y, pose.height); }

// Gives a vector of length 1, on which the test in Shoot relies. Heading 0 points along x and 90
// along y, and a positive tilt points up.
QVector3D AheadOf(const CameraPose& pose) {
    const float heading = pose.heading * std::numbers::pi / 180, tilt = pose.tilt * std::numbers::pi / 180;
    return {std::cos(heading) * std::cos(tilt), std::sin(heading) * std::cos(tilt), std::sin(tilt)};
}

}  // namespace

SimulatedBattlefield::SimulatedBattlefield(std::deque<SimulatedDrone>& drones, bool inSight) : m_Drones(drones) {
    for (SimulatedDrone& drone : m_Drones) {
        drone.OnShot = [this, &drone] { Shoot(drone); };
        if (inSight) drone.State().othersInSight = [this, &drone] { return AllBut(drone); };
    }
}

void SimulatedBattlefield::LineUp() {
    constexpr double Apart = 300, Beside = 150;  // centimetres
    for (size_t i = 0; i < m_Drones.size(); ++i) {
        const bool isOpposite = i % 2;
        // Drones 0 and 1 face each other 300 apart, 2 and 3 do so 150 beside them. The
        // whole-number division i / 2 gives both of a pair the same row.
        m_Drones[i].Carry(isOpposite ? Apart : 0, -Beside * double(i / 2));
        m_Drones[i].Face(isOpposite ? 180 : 0);
    }
}

std::vector<DroneInSight> SimulatedBattlefield::AllBut(const SimulatedDrone& drone) const {
    std::vector<DroneInSight> others;
    for (const SimulatedDrone& other : m_Drones) {
        // Compares addresses, so another drone in the very same place still counts.
        if (&other != &drone) others.push_back({other.Eye(), other.Light()});
    }
    return others;
}

// The nearest one in the light takes all of it, whether it notices or not.
void SimulatedBattlefield::Shoot(SimulatedDrone& attacker) {
    const CameraPose eye = attacker.Eye();
    SimulatedDrone* victim = nullptr;
    float nearest = std::numeric_limits<float>::infinity();
    for (SimulatedDrone& drone : m_Drones) {
        const QVector3D way = PlaceOf(drone.Eye()) - PlaceOf(eye);
        const float distance = way.length();
        const float ahead = QVector3D::dotProduct(way, AheadOf(eye));
        // The dot product is the distance times the cosine of the angle off the axis, so no angle
        // has to be worked out. At a distance of 300, `ahead` must exceed about 295.4.
        const bool isInLight = ahead > distance * std::cos(WidestAngle * std::numbers::pi_v<float> / 180);
        if (&drone == &attacker || !isInLight || distance >= nearest) continue;
        nearest = distance;
        victim = &drone;
    }
    // Stands after the loop because a test inside it would let the light pass through a drone that
    // doesn't receive and hit one behind it.
    if (!victim || !victim->State().receivesLaser) return;
    // The victim learns of the hit before OnHit does, so a listener finds it already dealt with.
    victim->HitByLaser(attacker.State().serial);
    if (OnHit) OnHit(attacker, *victim);
}
