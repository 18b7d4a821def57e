#include "link/LinkTest.h"
#include "peers/LoopbackAddress.h"
#include "peers/SimulatedDroneReports.h"

#include <semaphore>

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

class LinkLossTest : public LinkTest {};

TEST_F(LinkLossTest, TellsAtOnceThatTheLinkBrokeInFlightAndLinksAgain) {
    SimulatedDrone& drone = LinkInFlight(1);
    drone.EndLink();
    Settle();
    EXPECT_THAT(m_Tips, ElementsAre("90106"));
    EXPECT_THAT(m_Events, ElementsAre("disconnected SIM0001"));
    EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);
    EXPECT_EQ(m_DroneMgr.DisconnectedPlaneSN(), "SIM0001");

    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_EQ(m_DroneMgr.DisconnectedPlaneSN(), "");
}

// Nor is the user sent to choose another one before.
TEST_F(LinkLossTest, PromisesNoLandingOnceAnotherDroneIsLinked) {
    SimulatedDrone& other = Link(2);
    m_DroneMgr.Disconnect(Find(other));
    TurnOff(LinkInFlight(1));
    Pass(10);
    m_DroneMgr.LandOnceBack();
    Settle();
    EXPECT_THAT(m_Tips, ElementsAre("90106", "Flight.LandsOnceBack"));

    m_DroneMgr.TryConnect(Find(other));
    ASSERT_TRUE(Until([&] { return IsLinked(other); }));
    m_DroneMgr.LandOnceBack();
    Settle();
    EXPECT_THAT(m_Tips, ElementsAre("90106", "Flight.LandsOnceBack", "90021 SIM0002"));
}

TEST_F(LinkLossTest, WhoMissedAnOrderHearsItOnceBack) {
    struct Case {
        const char* name;
        int orderAfterLoss;  // seconds; negative: before it
        int secondsAway, timesHeard;
    };
    const Case cases[] = {{"it is lost already", 10, 20, 1},
                          {"the link is breaking", 0, 20, 1},
                          {"it was heard since", -4, 20, 0},
                          {"its battery is empty since long", 0, 600, 0}};
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        SimulatedDrone& drone = LinkInFlight(m_Drones.size() + 1);
        if (test.orderAfterLoss <= 0) m_DroneMgr.LandOnceBack();
        Pass(std::max(0, -test.orderAfterLoss));
        drone.RefuseLinks();
        drone.EndLink();
        Settle();
        Pass(test.orderAfterLoss > 0 ? test.orderAfterLoss : 0);
        if (test.orderAfterLoss > 0) m_DroneMgr.LandOnceBack();
        Pass(test.secondsAway);
        EXPECT_EQ(drone.TimesHeard(DroneCommand::Land), 0);
        ASSERT_TRUE(drone.AcceptLinks());
        ASSERT_TRUE(IsLinkedInTime(drone));
        Settle();
        EXPECT_EQ(drone.TimesHeard(DroneCommand::Land), test.timesHeard);
        m_DroneMgr.Disconnect(Find(drone), Unbind::ByUser);
        TurnOff(drone);
    }
}

TEST_F(LinkLossTest, AnOrderReachesOnlyWhomItIsFor) {
    SimulatedDrone& drone = LinkInFlight(1);
    drone.RefuseLinks();
    drone.EndLink();
    Settle();
    m_DroneMgr.Land();
    SimulatedDrone& other = Link(2);  // by hand
    Pass(5);
    EXPECT_EQ(other.TimesHeard(DroneCommand::Land), 0);

    ASSERT_TRUE(drone.AcceptLinks());
    m_DroneMgr.TryConnect(Find(drone));
    ASSERT_TRUE(Until([&] { return drone.Heard(DroneCommand::Land).has_value(); }));
    Pass(1);
    drone.EndLink();  // too soon to know that it has heard it
    ASSERT_TRUE(IsLinkedInTime(drone));
    EXPECT_TRUE(Until([&] { return drone.TimesHeard(DroneCommand::Land) == 2; }));
    EXPECT_EQ(other.TimesHeard(DroneCommand::Land), 0);
}

// As on a phone that shows another application for a moment.
TEST_F(LinkLossTest, AnOrderOutlivesALinkThatComesAndBreaksWhileNoFrameRuns) {
    SimulatedDrone& drone = LinkInFlight(1);
    drone.RefuseLinks();
    drone.EndLink();
    Settle();
    m_DroneMgr.LandOnceBack();
    Pass(5);
    ASSERT_TRUE(drone.AcceptLinks());
    const auto isHeard = [&] {
        drone.Advance(std::chrono::milliseconds(100));
        const auto device = Find(drone);
        if (device) m_DroneMgr.TryConnect(device);
        return device && device->LastHeard() > 0;
    };
    ASSERT_TRUE(Until(isHeard, false));
    drone.EndLink();
    ASSERT_TRUE(Until([&] { return !IsLinked(drone); }, false));
    ASSERT_TRUE(IsLinkedInTime(drone));
    EXPECT_TRUE(Until([&] { return drone.Heard(DroneCommand::Land).has_value(); }));
}

TEST_F(LinkLossTest, ADroneThatWillTakeOffByItselfCountsAsOneInFlight) {
    SimulatedDrone& drone = Link(1);
    m_DroneMgr.LinkedPlane()->NetDevice()->TakesOff(15);
    EXPECT_FALSE(m_DroneMgr.PilotInFlight());
    drone.RefuseLinks();
    drone.EndLink();
    Settle();
    EXPECT_THAT(m_DroneMgr.LostInFlight(), ElementsAre("SIM0001"));
    EXPECT_TRUE(m_DroneMgr.PilotInFlight());
}

// Its last report says that it stands.
TEST_F(LinkLossTest, ADroneWhoseLinkBreaksWhileItTakesOffCountsAsOneInFlight) {
    SimulatedDrone& drone = Link(1);
    Pass(1);
    drone.GoSilent();
    Settle();
    m_DroneMgr.LinkedManager().OneKeyTakeOff();
    Pass(6);
    EXPECT_FALSE(IsLinked(drone));
    EXPECT_THAT(m_DroneMgr.LostInFlight(), ElementsAre("SIM0001"));
}

TEST_F(LinkLossTest, FindsADroneAgainThatWasTurnedOffOnTheGround) {
    SimulatedDrone& drone = Link(1);
    TurnOff(drone);
    m_Tips.clear();
    Pass(2);
    EXPECT_THAT(m_Tips, IsEmpty());
    Pass(2);
    EXPECT_THAT(m_Tips, ElementsAre("90019"));

    TurnOn(1);
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(m_Drones.back()); }));
}

TEST_F(LinkLossTest, DropsALinkedDroneThatFallsSilent) {
    struct Case {
        const char* name;
        int patience;
        AppMode mode;
        bool isBatchUpgrading;
    };
    const Case cases[] = {
        {"flying", 5, AppMode::Aerial, false},
        {"upgrading", 15, AppMode::Battle, true},
        {"in a battle", 60, AppMode::Battle, false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        SimulatedDrone& drone = Link(m_Drones.size() + 1);
        m_DroneMgr.RefreshCurrentAppMode(test.mode);
        m_IsBatchUpgrading = test.isBatchUpgrading;
        Pass(1);
        drone.GoSilent();
        Settle();
        m_Events.clear();
        Pass(test.patience - 1);
        EXPECT_TRUE(IsLinked(drone));
        Pass(1);
        EXPECT_FALSE(IsLinked(drone));
        EXPECT_THAT(m_Events, ElementsAre("disconnected " + drone.State().serial.toStdString(),
                                          "offline " + drone.State().serial.toStdString()));
    }
}

// Or somebody else would.
TEST_F(LinkLossTest, LinksADroneAgainThatHasLetGoInABattle) {
    SimulatedDrone& drone = LinkInFlight(1);
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Battle);
    drone.GoSilent();
    Pass(8);
    EXPECT_TRUE(IsLinked(drone));

    drone.State().boundTo = NetDevice::Nobody;
    drone.AnnounceBytes(BeaconOf(drone.State()).ToFrame(0, 1));
    Settle();
    Pass(1);
    EXPECT_THAT(m_Tips, ElementsAre("90106"));
    drone.SpeakAgain();
    EXPECT_TRUE(IsLinkedInTime(drone));
}

TEST_F(LinkLossTest, ForgetsSilentDronesOneASecond) {
    m_IsBusy = true;
    TurnOff(TurnOn(1));
    TurnOff(TurnOn(2));
    Pass(4);
    EXPECT_THAT(m_DroneMgr.NetDeviceDict(), SizeIs(2));
    Pass(1);
    EXPECT_THAT(m_DroneMgr.NetDeviceDict(), SizeIs(1));
    Pass(1);
    EXPECT_THAT(m_DroneMgr.NetDeviceDict(), IsEmpty());
}

TEST_F(LinkLossTest, DoesNotCareWhenTheUserSetsTheClock) {
    SimulatedDrone& drone = Link(1);
    TurnOn(2);
    for (const int days : {1, -2}) {
        m_Clock.SetNow(m_Clock.Now().addDays(days));
        Settle();
        Pass(1);
    }
    EXPECT_TRUE(IsLinked(drone));
    EXPECT_THAT(m_DroneMgr.NetDeviceDict(), SizeIs(2));
}

TEST_F(LinkLossTest, FollowsADroneToItsNewAddress) {
    SimulatedDrone& drone = TurnOn(1);
    ASSERT_TRUE(drone.ChangeAddress(LoopbackAddress(101)));
    Pass(6);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_THAT(m_DroneMgr.NetDeviceDict(), SizeIs(1));

    // One broadcast doesn't cut off a linked drone; when its link ends, nothing is left of the old address.
    ASSERT_TRUE(drone.ChangeAddress(LoopbackAddress(102)));
    Pass(2);
    EXPECT_TRUE(IsLinked(drone));
    EXPECT_EQ(m_DroneMgr.LinkedPlane()->IPAddressString(), LoopbackAddress(101).toString())
        << "nor does it lead the application to somebody else's files";
    drone.EndLink();
    Settle();
    EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);
    Pass(6);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_EQ(m_DroneMgr.LinkedPlane()->IPAddressString(), LoopbackAddress(102).toString());
}

TEST_F(LinkLossTest, AnotherDroneTakesOverAnAddressUnlessItsOwnerFlies) {
    SimulatedDrone& drone = LinkInFlight(1);
    const auto announceOther = [&] {
        drone.AnnounceBytes(DroneMessage(DroneMessage::Beacon)
                                .SetText(0, 16, "OTHER")
                                .SetText(16, 16, drone.State().address.toString().toUtf8())
                                .ToFrame(0, 9));
        Settle();
    };
    announceOther();
    EXPECT_TRUE(IsLinked(drone));

    const auto land = static_cast<uint8_t>(MAV_FORMATION_CMD::LAND);
    m_DroneMgr.LinkedPlane()->TCP_SendML(mavlink_formation_cmd_t{.start_id = 1, .end_id = 1, .cmd = land});
    ASSERT_TRUE(Until([&] { return drone.Heard(DroneCommand::Land).has_value(); }));
    Pass(10);
    ASSERT_FALSE(m_DroneMgr.PilotInFlight());
    announceOther();
    EXPECT_FALSE(IsLinked(drone));
}

TEST_F(LinkLossTest, AReportWithoutALinkMakesNone) {
    m_IsBusy = true;
    SimulatedDrone& drone = TurnOn(1);
    drone.AnnounceBytes(DroneMessage(DroneMessage::Status).Set<quint16>(24, 1).ToFrame(0, 1));
    ASSERT_TRUE(Until([&] { return Find(drone)->PlaneID() == 1; }));
    EXPECT_FALSE(IsLinked(drone));

    m_IsBusy = false;  // and doesn't keep it from getting one
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

TEST_F(LinkLossTest, ADroneThatIsDroppedWhileItConnectsStaysUnlinked) {
    m_IsBusy = true;  // nothing is linked by itself
    SimulatedDrone& drone = TurnOn(1);
    for (int i = 0; i < 20; ++i) {
        const auto device = Find(drone);
        ASSERT_TRUE(device);
        m_DroneMgr.TryConnect(device);
        if (i % 2) Settle();
        m_DroneMgr.Disconnect(device, Unbind::BySystem);
        Settle();
        EXPECT_FALSE(IsLinked(drone));
        EXPECT_FALSE(drone.Linked());
        EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);
        m_DroneMgr.TryConnect(device);  // a record that was dropped is never linked again
        Pass(1);
        EXPECT_FALSE(drone.Linked());
    }
    m_IsBusy = false;
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

TEST_F(LinkLossTest, TellsThatADroneCannotBeLinked) {
    SimulatedDrone& refusing = TurnOn(1);
    refusing.RefuseLinks();
    Pass(3);
    EXPECT_TRUE(Until([&] { return Find(refusing) == nullptr; }));
    Settle();
    EXPECT_THAT(m_Tips, Contains("90022 SIM0001"));
    TurnOff(refusing);

    SimulatedDrone& mute = TurnOn(2);  // takes the link and never reports
    mute.GoSilent();
    m_DroneMgr.TryConnect(Find(mute));
    Settle();
    m_Tips.clear();
    Pass(14);
    EXPECT_THAT(m_Tips, Not(Contains("90022 SIM0002")));
    Pass(1);
    EXPECT_THAT(m_Tips, Contains("90022 SIM0002"));

    SimulatedDrone& taken = TurnOn({.id = 3, .boundTo = 1});  // by somebody who was faster
    taken.GoSilent();
    m_DroneMgr.TryConnect(Find(taken));
    Settle();
    Pass(5);
    EXPECT_THAT(m_Tips, Contains("90022 SIM0003"));
}

// It says that it has somebody as soon as the link is up, and reports a moment later.
TEST_F(LinkLossTest, ADroneThatIsLinkedOverASlowNetworkHasTimeToReport) {
    m_IsBusy = true;  // nothing is linked by itself
    SimulatedDrone& drone = TurnOn(1);
    drone.GoSilent();
    const auto device = Find(drone);
    std::binary_semaphore isThrough(0);
    m_Network.Post([&] { isThrough.acquire(); });
    m_DroneMgr.TryConnect(device);
    m_Clock.Advance(6);
    isThrough.release();
    ASSERT_TRUE(Until([&] { return device->ConncetState() == LinkState::Connected; }, false));
    mavlink_broadcast_plane_status_t broadcast = device->t232();
    broadcast.bind_client = 1;
    device->Update(broadcast);
    Pass(3);
    drone.SpeakAgain();
    Pass(1);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

TEST_F(LinkLossTest, LinksOneDroneAtATimeExceptInAFormation) {
    SimulatedDrone& first = Link(1);
    SimulatedDrone& second = Link(2);
    EXPECT_FALSE(IsLinked(first));
    EXPECT_THAT(m_Events, ElementsAre("online SIM0001", "connected SIM0001", "online SIM0002", "disconnected SIM0001",
                                      "connected SIM0002", "online SIM0001"));

    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    SimulatedDrone& third = Link(3);
    EXPECT_TRUE(IsLinked(second));
    EXPECT_THAT(m_Tips, Contains("90021 3"));
    third.EndLink();
    Settle();
    EXPECT_THAT(m_Tips, Contains("90114 3"));
    EXPECT_TRUE(IsLinked(second));
}

// As one that was chosen before the other took off.
TEST_F(LinkLossTest, ADroneThatIsLinkedLateTakesNoPilotFromAnother) {
    SimulatedDrone& flying = LinkInFlight(1);
    SimulatedDrone& late = TurnOn(2);
    m_DroneMgr.TryConnect(Find(late));
    EXPECT_TRUE(Until([&] { return !m_Tips.empty(); }));
    EXPECT_THAT(m_Tips, ElementsAre("90022 SIM0002"));
    EXPECT_TRUE(IsLinked(flying));
    EXPECT_FALSE(IsLinked(late));
}

// As one that the application has called by itself.
TEST_F(LinkLossTest, ADroneThatAnswersLateDoesNotReplaceTheOneChosenSince) {
    SimulatedDrone& late = TurnOn(1);
    const auto device = Find(late);
    late.GoSilent();
    m_DroneMgr.TryConnect(device);
    ASSERT_TRUE(Until([&] { return device->ConncetState() == LinkState::Connected; }));
    SimulatedDrone& chosen = Link(2);
    late.SpeakAgain();
    Pass(3);
    EXPECT_TRUE(IsLinked(chosen));
    EXPECT_FALSE(late.Linked());
}

TEST_F(LinkLossTest, HearsDronesOnWhateverNetworkItIs) {
    m_Interfaces.Set({});
    Pass(2);
    EXPECT_FALSE(m_DroneMgr.NetworkAlive());
    SimulatedDrone drone({.address = LoopbackAddress(1), .announcePort = m_ReceivePort});
    ASSERT_TRUE(drone.TurnOn());
    Settle();
    EXPECT_FALSE(Find(drone));

    m_Interfaces.Set({{.name = "wlan0", .address = QHostAddress("127.0.0.1")}});
    Pass(2);
    drone.Advance(std::chrono::seconds(1));
    EXPECT_TRUE(Until([&] { return Find(drone) != nullptr; }));
}

}  // namespace
