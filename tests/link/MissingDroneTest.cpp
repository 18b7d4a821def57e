#include "link/LinkTest.h"
#include "peers/SimulatedDroneReports.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

// Which drone is linked by itself after one was lost or let go of, among those of neighbours.
class MissingDroneTest : public LinkTest {
protected:
    // Whoever awaits their own one leaves all others for a minute.
    bool TakesAnyDroneAmongNeighbours() {
        TurnOn({.id = 3, .boundTo = 7});
        Pass(20);
        SimulatedDrone& other = TurnOn(2);
        Pass(5);
        return Until([&] { return IsLinked(other); });
    }
};

// Nobody else can land it.
TEST_F(MissingDroneTest, LinksTheDroneThatWasLostInFlightBeforeAnyOther) {
    SimulatedDrone& drone = LinkInFlight(1);
    drone.RefuseLinks();
    drone.EndLink();
    SimulatedDrone& other = TurnOn(2);
    Pass(20);
    EXPECT_FALSE(other.Linked());
    EXPECT_THAT(m_Tips, ElementsAre("90106"));
    EXPECT_TRUE(m_DroneMgr.PilotInFlight());
    EXPECT_FALSE(m_DroneMgr.PilotInFlight(false));

    ASSERT_TRUE(drone.AcceptLinks());
    ASSERT_TRUE(IsLinkedInTime(drone));
    EXPECT_THAT(m_Tips, Contains("30239"));
    EXPECT_THAT(m_DroneMgr.LostInFlight(), IsEmpty());
}

// It may still count itself as this application's. Once it has noticed that its link is dead, anybody may take it.
TEST_F(MissingDroneTest, LinksALostDroneAsSoonAsItIsHeard) {
    constexpr quint8 Own = 1, Other = 2;
    for (const AppMode mode : {AppMode::Aerial, AppMode::Formation}) {
        SCOPED_TRACE(int(mode));
        m_DroneMgr.RefreshCurrentAppMode(mode);
        SimulatedDrone& drone = LinkInFlight(m_Drones.size() + 1);
        drone.RefuseLinks();
        drone.EndLink();
        ASSERT_TRUE(Until([&] { return !IsLinked(drone); }));
        drone.State().boundTo = Other;
        Pass(5);
        ASSERT_TRUE(drone.AcceptLinks());
        Pass(10);
        EXPECT_FALSE(drone.Linked());

        drone.State().boundTo = Own;
        Pass(1);
        EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    }
}

// By then it may have somebody else with the same number.
TEST_F(MissingDroneTest, LinksNoDroneThatWasGivenUpAndHasSomebody) {
    SimulatedDrone& drone = LinkInFlight(1);
    drone.RefuseLinks();
    drone.EndLink();
    drone.State().boundTo = 1;
    Pass(60);
    ASSERT_TRUE(drone.AcceptLinks());
    Pass(10);
    EXPECT_FALSE(drone.Linked());
}

TEST_F(MissingDroneTest, GivesADroneUpThatDoesNotComeBack) {
    SimulatedDrone& drone = LinkInFlight(1);
    TurnOff(drone);
    SimulatedDrone& other = TurnOn(2);
    Pass(50);
    EXPECT_FALSE(other.Linked());
    m_DroneMgr.TryConnect(Find(other));  // the user may choose it all the same
    EXPECT_TRUE(Until([&] { return IsLinked(other); }));
    other.EndLink();
    Pass(15);
    EXPECT_TRUE(IsLinkedInTime(other));
    EXPECT_FALSE(m_DroneMgr.PilotInFlight());

    ASSERT_TRUE(drone.TurnOn());  // after its battery was changed
    ASSERT_TRUE(Until([&] { return Find(drone) != nullptr; }));
    m_DroneMgr.TryConnect(Find(drone));
    ASSERT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_FALSE(m_DroneMgr.PilotInFlight());
}

// When neighbours change their batteries, or open their laptops again, each gets their own drone back.
TEST_F(MissingDroneTest, LinksTheLatestDroneBeforeThoseOfNeighbours) {
    SimulatedDrone& neighbours = TurnOn({.id = 2, .boundTo = 7});
    SimulatedDrone& drone = Link(1);
    Pass(15);
    TurnOff(drone);
    neighbours.State().boundTo = NetDevice::Nobody;
    Pass(45);
    EXPECT_FALSE(neighbours.Linked());
    SimulatedDrone& withNewBattery = TurnOn(1);
    Pass(2);  // whoever waits for any drone needs three
    EXPECT_TRUE(Until([&] { return IsLinked(withNewBattery); }));

    TurnOff(withNewBattery);  // and it doesn't come back
    Pass(60);
    EXPECT_TRUE(IsLinkedInTime(neighbours));
}

// The one before is anybody's by then.
TEST_F(MissingDroneTest, AwaitsTheDroneThatTheUserHasChosenSince) {
    TurnOn({.id = 3, .boundTo = 7});
    SimulatedDrone& before = Link(1);
    SimulatedDrone& chosen = Link(2);
    Pass(15);
    TurnOff(chosen);
    Pass(30);
    EXPECT_FALSE(before.Linked());
    EXPECT_TRUE(IsLinkedInTime(TurnOn(2)));
}

// Others on the same router wait for any drone that is free.
TEST_F(MissingDroneTest, LinksTheDronesOfASwarmAsSoonAsTheyAreBack) {
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    for (const quint16 id : {1, 2, 3}) Link(id);
    for (SimulatedDrone& drone : m_Drones) TurnOff(drone);
    Pass(8);
    for (const quint16 id : {1, 2, 3}) {
        SimulatedDrone& withNewBattery = TurnOn(id);
        Pass(1);
        EXPECT_TRUE(Until([&] { return IsLinked(withNewBattery); })) << id;
    }
}

// Who comes from a show needs only one, and on some screens.
TEST_F(MissingDroneTest, LeavesTheDronesOfAShowToTheNextTeamWhileNothingFlies) {
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    for (const quint16 id : {1, 2}) Link(id);
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Other);
    for (const SimulatedDrone& drone : m_Drones) m_DroneMgr.Disconnect(Find(drone), Unbind::BySystem);
    Pass(10);
    EXPECT_THAT(m_DroneMgr.UdpPlaneDict(), IsEmpty());
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Aerial);
    Pass(2);
    EXPECT_TRUE(Until([this] { return m_DroneMgr.LinkedPlane() != nullptr; }));
}

// As when a team changes places with a pupil who has programmed one: everybody needs a drone then.
TEST_F(MissingDroneTest, TakesOneOfAShowBackAtOnceIfThereAreMore) {
    TurnOn({.id = 3, .boundTo = 7});
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    for (const quint16 id : {1, 2}) Link(id);
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Other);
    for (const SimulatedDrone& drone : m_Drones) m_DroneMgr.Disconnect(Find(drone), Unbind::BySystem);
    Pass(3);
    EXPECT_TRUE(Until([this] { return m_DroneMgr.LinkedPlane() != nullptr; }));
}

// As when a pupil gets another one.
TEST_F(MissingDroneTest, LinksADroneSoonThatIsSwitchedOnAMinuteLaterAmongNeighbours) {
    TurnOn({.id = 2, .boundTo = 7});
    SimulatedDrone& drone = Link(1);
    Pass(15);
    TurnOff(drone);
    Pass(60);
    SimulatedDrone& next = TurnOn(3);
    Pass(13);  // a neighbour's, with a new battery, has its own application back by then
    EXPECT_FALSE(next.Linked());
    Pass(3);
    EXPECT_TRUE(Until([&] { return IsLinked(next); }));
}

// As when a neighbour closes the laptop for some minutes.
TEST_F(MissingDroneTest, LeavesTheDroneOfANeighbourWhoMayComeBack) {
    SimulatedDrone& neighbours = TurnOn({.id = 2, .boundTo = 7});
    TurnOff(Link(1));
    Pass(20);
    neighbours.State().boundTo = NetDevice::Nobody;
    Pass(590);
    EXPECT_FALSE(neighbours.Linked());
    Pass(20);
    EXPECT_TRUE(IsLinkedInTime(neighbours));
}

// Nor hours after a lesson.
TEST_F(MissingDroneTest, LinksTheNextDroneSoonWhereNobodyElseFlies) {
    for (const bool hadNeighbours : {false, true}) {
        SCOPED_TRACE(hadNeighbours);
        if (hadNeighbours) {
            SimulatedDrone& neighbours = TurnOn({.id = 4, .boundTo = 7});
            Pass(20);
            TurnOff(neighbours);
            m_Clock.Advance(2 * 3600);
            Settle();
        }
        SimulatedDrone& drone = Link(1);
        SimulatedDrone& next = TurnOn(2);
        TurnOff(drone);
        Pass(5);
        EXPECT_TRUE(Until([&] { return IsLinked(next); }));
        TurnOff(next);
    }
}

// As when the laptops were closed for a break, or the router restarted.
TEST_F(MissingDroneTest, AwaitsItsDroneLongerIfNobodyWasHeardMeanwhile) {
    SimulatedDrone& neighbours = TurnOn({.id = 2, .boundTo = 7});
    SimulatedDrone& drone = Link(1);
    Pass(15);
    TurnOff(drone);
    Pass(10);
    TurnOff(neighbours);
    m_Clock.Advance(600);
    Settle();
    SimulatedDrone& neighboursAgain = TurnOn(2);
    Pass(30);
    EXPECT_FALSE(neighboursAgain.Linked());
    SimulatedDrone& again = TurnOn(1);
    Pass(2);
    EXPECT_TRUE(Until([&] { return IsLinked(again); }));

    TurnOff(again);
    Pass(60);
    EXPECT_TRUE(IsLinkedInTime(neighboursAgain));
}

// A drone that was free before the tablet slept may have been somebody's since.
TEST_F(MissingDroneTest, LinksItsOwnDroneAfterATabletSlept) {
    TurnOn({.id = 3, .boundTo = 7});
    SimulatedDrone& drone = Link(1);
    SimulatedDrone& free = TurnOn(2);
    Pass(20);
    drone.GoSilent();
    m_Clock.Advance(120);
    ASSERT_TRUE(Until([&] { return !IsLinked(drone); }));
    free.AnnounceBytes(BeaconOf(free.State()).ToFrame(0, 2));
    Settle();
    EXPECT_FALSE(free.Linked());
    drone.SpeakAgain();
    EXPECT_TRUE(IsLinkedInTime(drone));
}

// Whose tablet has been on since the last lesson gets a drone as soon as all others.
TEST_F(MissingDroneTest, ForgetsTheDroneOfALessonBefore) {
    TurnOff(Link(1));
    Pass(10);
    m_Clock.Advance(2 * 3600);
    Settle();
    EXPECT_TRUE(TakesAnyDroneAmongNeighbours());
}

// As when the lids were closed at its end, with the drones still on.
TEST_F(MissingDroneTest, ForgetsTheDroneWithWhichATabletFellAsleep) {
    SimulatedDrone& drone = Link(1);
    drone.GoSilent();
    m_Clock.Advance(20 * 3600);
    ASSERT_TRUE(Until([&] { return !IsLinked(drone); }));
    TurnOff(drone);
    Pass(6);
    EXPECT_TRUE(TakesAnyDroneAmongNeighbours());
}

// Whoever waits may go from screen to screen meanwhile.
TEST_F(MissingDroneTest, WaitsNoLongerWhenAnotherSceneIsLoaded) {
    TurnOn({.id = 3, .boundTo = 7});
    SimulatedDrone& drone = Link(1);
    Pass(15);
    TurnOff(drone);
    SimulatedDrone& spare = TurnOn(2);
    Pass(40);
    m_IsBusy = true;
    Pass(2);
    m_IsBusy = false;
    Pass(22);
    EXPECT_TRUE(Until([&] { return IsLinked(spare); }));
}

// As when a class has signed out, and all drones are free.
TEST_F(MissingDroneTest, LinksItsOwnDroneAfterTheNextLogin) {
    SimulatedDrone& other = TurnOn({.id = 1, .boundTo = 7});
    SimulatedDrone& drone = Link(2);
    other.State().boundTo = NetDevice::Nobody;
    m_IsBusy = true;
    m_DroneMgr.Disconnect(Find(drone), Unbind::BySystem);
    Pass(90);
    m_IsBusy = false;
    Settle();
    Pass(2);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_FALSE(other.Linked());
}

// As while the tablet slept: the dead link ends only after the drone has said whose it is now.
TEST_F(MissingDroneTest, LeavesALostDroneToWhoeverHasItByNow) {
    SimulatedDrone& drone = Link(1);
    Pass(2);
    drone.GoSilent();
    Pass(3);
    drone.State().boundTo = 7;
    drone.AnnounceBytes(BeaconOf(drone.State()).ToFrame(0, 1));
    Settle();
    Pass(2);
    ASSERT_FALSE(IsLinked(drone));
    drone.State().boundTo = 7;
    drone.SpeakAgain();
    m_Tips.clear();
    Pass(10);
    EXPECT_FALSE(drone.Linked());
    EXPECT_THAT(m_Tips, Not(Contains("90022 SIM0001")));
}

TEST_F(MissingDroneTest, WaitsWhileADroneRunsAProgramAlone) {
    SimulatedDrone& drone = Link(1);
    SimulatedDrone& other = TurnOn(2);
    m_DroneMgr.Disconnect(Find(drone), Unbind::RunsPython);
    EXPECT_FALSE(m_DroneMgr.PilotInFlight());
    Pass(9);
    EXPECT_FALSE(drone.Linked());
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_FALSE(other.Linked());
}

}  // namespace
