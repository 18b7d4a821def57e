#include "link/LinkTest.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class DiscoveryTest : public LinkTest {};

TEST_F(DiscoveryTest, LinksAFreeDroneThreeSecondsAfterItIsHeard) {
    SimulatedDrone& drone = TurnOn(1);
    Pass(2);
    EXPECT_FALSE(drone.Linked());
    Pass(1);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    Settle();
    EXPECT_THAT(m_Events, ElementsAre("online SIM0001", "connected SIM0001"));
    EXPECT_THAT(m_Tips, Contains("90021 SIM0001"));
    EXPECT_EQ(m_DroneMgr.LinkedPlane()->PlaneID(), 1);
}

// Whoever lost it links it again, or waits for ten seconds while it flies a Python program alone.
TEST_F(DiscoveryTest, LeavesADroneThatWasLetGoToItsOwnApplicationFirst) {
    SimulatedDrone& drone = TurnOn({.id = 1, .boundTo = 7});
    Pass(5);
    drone.State().boundTo = NetDevice::Nobody;
    Pass(13);
    EXPECT_FALSE(drone.Linked());
    Pass(4);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

TEST_F(DiscoveryTest, LinksADroneSoonThatWasLetGoLongAgo) {
    m_IsBusy = true;  // nobody waits for a drone yet
    SimulatedDrone& drone = TurnOn({.id = 1, .boundTo = 7});
    Pass(5);
    drone.State().boundTo = NetDevice::Nobody;
    Pass(60);
    m_IsBusy = false;
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

TEST_F(DiscoveryTest, LeavesDronesAloneThatItMustNotLinkByItself) {
    struct Case {
        const char* name;
        std::function<void()> begin;
    };
    const Case cases[] = {
        {"bound to another application", [this] { m_Drones.back().State().boundTo = 7; }},
        {"in a formation", [this] { m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation); }},
        {"while a scene loads", [this] { m_IsBusy = true; }},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        SimulatedDrone& drone = TurnOn(m_Drones.size() + 1);
        test.begin();
        Pass(5);
        EXPECT_FALSE(drone.Linked());
        TurnOff(drone);
        m_DroneMgr.Disconnect(Find(drone));
        m_IsBusy = false;
        m_DroneMgr.RefreshCurrentAppMode(AppMode::Other);
    }
}

TEST_F(DiscoveryTest, TellsTheUserWhatToDoWithoutADrone) {
    Pass(1);
    EXPECT_THAT(m_Tips, IsEmpty());
    Pass(5);
    EXPECT_THAT(m_Tips, ElementsAre("90019"));

    SimulatedDrone& drone = Link(1);
    m_DroneMgr.Disconnect(Find(drone));
    m_Tips.clear();
    Pass(8);
    EXPECT_THAT(m_Tips, ElementsAre("90020"));  // it waits until the user chooses it again
    EXPECT_FALSE(drone.Linked());
    m_DroneMgr.TryConnect(Find(drone));
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

}  // namespace
