#pragma once
#include "engine/frame/Routine.h"
#include "engine/ui/UIEvent.h"
#include "formation/takeoff/OrderedTakeOff.h"
#include "link/DroneManager.h"

class SwarmClocks;

// Starts the synchronized drones of a show, all at one moment, and lands all drones. Moments are in steady time.
class SwarmStart : RoutineOwner {
public:
    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    SwarmStart(DroneManager& droneMgr, const SwarmClocks& clocks, const Clock& clock);

    struct Show {
        double delay = 0, duration = 0;  // seconds
        DroneManager::AuxSetUp setUp;    // where the drones see the origin
        bool needsQR = false;            // a drone that doesn't find its place on the mat stays on the ground
    };
    void TakeOff(const Show& show, LinkedPlanes synchronized);
    void Land();
    void Stop();  // the preparations; drones that have been told to fly will

    UIEvent<> onTooLate;  // the moment had passed before the drones could be told; they stay on the ground

    // Begun, with the moment still to come or hardly past.
    bool IsStarting() const { return m_Ordered.IsNearOrBefore(m_TakeOffTime) || IsAboutToFly(); }
    // The same, and the drones know. A landing doesn't change it, since they may lift off all the same.
    bool IsAboutToFly() const { return m_Ordered.IsAboutToFly(); }
    double SecondsToTakeOff() const { return m_TakeOffTime - m_Clock.Seconds(); }
    double DanceEnd() const { return m_DanceEnd; }

private:
    static constexpr double Never = -HUGE_VAL;
    Routine TimeSyncCompleteAndTakeOff(Show show, LinkedPlanes synchronized);
    void SendTakeOff(const Show& show, const LinkedPlanes& synchronized);

    DroneManager& m_DroneMgr;
    const SwarmClocks& m_Clocks;
    const Clock& m_Clock;
    double m_TakeOffTime = Never, m_DanceEnd = Never;
    OrderedTakeOff m_Ordered;
    MavlinkListener m_OnFormationAck;
};
