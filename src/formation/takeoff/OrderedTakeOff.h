#pragma once
#include "engine/frame/Clock.h"
#include "engine/frame/Routine.h"

#include <cmath>

class DroneManager;
class NetDevice;

// A take-off that drones were told of. They lift off by themselves when its moment comes, whatever they hear until
// then, so nobody may leave them before they can be seen flying. Moments are in steady time.
class OrderedTakeOff {
public:
    static constexpr double SecondsUntilSeenFlying = 5;
    explicit OrderedTakeOff(const Clock& clock) : m_Clock(clock) {}

    void Expect(NetDevice& drone, double moment);  // one more that was told of it
    bool IsNearOrBefore(double moment) const;
    bool IsAboutToFly() const { return IsNearOrBefore(m_Moment); }

    // Lands the drones, and once more when the moment has come, if it was still to come. A new landing takes the place
    // of one that is under way. `send` has to arrive, whatever becomes of the screen; who is lost lands once it is
    // back.
    void Land(DroneManager& droneMgr, Routine (*send)(const DroneManager& droneMgr));
    void StopLanding() { m_RepeatLandSequence.Stop(); }

private:
    const Clock& m_Clock;
    double m_Moment = -HUGE_VAL;
    RoutineHandle m_RepeatLandSequence;
};
