#include "formation/takeoff/OrderedTakeOff.h"

#include "link/DroneManager.h"

void OrderedTakeOff::Expect(NetDevice& drone, double moment) {
    drone.TakesOff(moment - m_Clock.Seconds());
    m_Moment = moment;
}

bool OrderedTakeOff::IsNearOrBefore(double moment) const { return m_Clock.Seconds() < moment + SecondsUntilSeenFlying; }

static Routine RepeatLand(DroneManager& droneMgr, Routine (*send)(const DroneManager&), const Clock& clock,
                          double moment) {
    const bool isToCome = clock.Seconds() < moment;
    droneMgr.LandOnceBack();
    co_await send(droneMgr);
    if (!isToCome) co_return;
    // Drones on the ground may not listen to it, and lift off when their moment comes.
    co_await RealSeconds(moment - clock.Seconds());
    droneMgr.LandOnceBack();
    co_await send(droneMgr);
}

void OrderedTakeOff::Land(DroneManager& droneMgr, Routine (*send)(const DroneManager& droneMgr)) {
    StopLanding();
    m_RepeatLandSequence = RunFree(RepeatLand(droneMgr, send, m_Clock, m_Moment));
}
