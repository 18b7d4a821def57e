#include "engine/data/Log.h"
#include "link/LinkTest.h"
#include "peers/LoopbackAddress.h"

#include <malloc.h>
#include <QRandomGenerator>

namespace {

using testing::Contains;
using testing::IsEmpty;

class HostilePeersTest : public LinkTest {
protected:
    QByteArray Beacon(const QByteArray& serial, const QByteArray& address) {
        return DroneMessage(DroneMessage::Beacon)
            .SetText(0, 16, serial)
            .SetText(16, 16, address)
            .Set<quint8>(34, 255)
            .ToFrame(0, 1);
    }
    QByteArray Noise(int length) {
        QByteArray bytes(length, '\0');
        for (char& byte : bytes) byte = char(m_Random.bounded(256));
        return bytes;
    }
    // A sound frame of one of the messages that drones send, filled with anything.
    QByteArray WildMessage() {
        const DroneMessage::Id ids[] = {DroneMessage::FlightData, DroneMessage::Stats,        DroneMessage::Status,
                                        DroneMessage::StatusText, DroneMessage::SystemAnswer, DroneMessage::Beacon};
        DroneMessage message(ids[m_Random.bounded(int(std::size(ids)))]);
        message.payload = Noise(message.payload.size());
        return message.ToFrame(0, 1);
    }
    bool Knows(const QString& serial) {
        for (const auto& [address, device] : m_DroneMgr.NetDeviceDict())
            if (device->SN() == serial) return true;
        return false;
    }

    QRandomGenerator m_Random{1};
};

TEST_F(HostilePeersTest, KeepsHalfFramesOfDifferentDronesApart) {
    SimulatedDrone &first = TurnOn(1), &second = TurnOn(2);
    const QByteArray beacon = Beacon("SPLIT", "127.9.9.9");
    first.AnnounceBytes(beacon.first(20));
    second.AnnounceBytes(beacon.sliced(20));
    Settle();
    EXPECT_FALSE(Knows("SPLIT"));
    first.AnnounceBytes(beacon.sliced(20));
    EXPECT_TRUE(Until([&] { return Knows("SPLIT"); }));

    // An end that never comes doesn't cost the next beacon.
    first.AnnounceBytes(beacon.first(20));
    first.AnnounceBytes(Beacon("NEXT", "127.9.9.8"));
    EXPECT_TRUE(Until([&] { return Knows("NEXT"); }));
}

TEST_F(HostilePeersTest, SurvivesWhateverIsAnnounced) {
    const LogCapture log;
    SimulatedDrone& stranger = TurnOn(1);
    for (int i = 0; i < 20'000; ++i) {
        stranger.AnnounceBytes(i % 2 ? WildMessage() : Noise(m_Random.bounded(1, 300)));
        if (i % 100 == 0) Settle();
    }
    for (int i = 0; i < 1000; ++i) {
        stranger.AnnounceBytes(Beacon("FAKE" + QByteArray::number(i),
                                      "127.8." + QByteArray::number(i / 250) + '.' + QByteArray::number(i % 250)));
        if (i % 100 == 0) Settle();
    }
    stranger.AnnounceBytes(Beacon("", "127.8.8.8"));
    stranger.AnnounceBytes(Beacon("NOWHERE", "somewhere"));
    Settle();
    EXPECT_LE(m_DroneMgr.NetDeviceDict().size(), 256u);
    EXPECT_FALSE(Knows("NOWHERE"));
    EXPECT_LT(log.Lines().size(), 20u);

    TurnOff(stranger);
    Pass(300);
    SimulatedDrone& drone = TurnOn(2);
    Pass(5);
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
}

// A drone takes over the address of the one before it, so that few are known at a time.
TEST_F(HostilePeersTest, DronesThatAreInventedOneAfterTheOtherLeaveNothingBehind) {
    SimulatedDrone& stranger = TurnOn(1);
    const auto invent = [&](const QByteArray& name) {
        for (int i = 0; i < 20'000; ++i) {
            stranger.AnnounceBytes(Beacon(name + QByteArray::number(i), "127.8.8.8"));
            if (i % 100 == 0) Settle();
        }
        Settle();
        m_Events = {};
        return mallinfo2().uordblks;
    };
    const size_t used = invent("A");
    EXPECT_LT(invent("B"), used + 500'000);
}

TEST_F(HostilePeersTest, OnlyADroneItselfEndsItsLinkWithABeacon) {
    SimulatedDrone &drone = Link(1), &stranger = TurnOn(2);
    const QByteArray beacon = Beacon("ANOTHER", drone.State().address.toString().toUtf8());
    stranger.AnnounceBytes(beacon);
    Settle();
    EXPECT_TRUE(IsLinked(drone));

    drone.AnnounceBytes(beacon);
    EXPECT_TRUE(Until([&] { return !IsLinked(drone); }));
}

TEST_F(HostilePeersTest, ABurstFromAStrangerHoldsUpNoAnswer) {
    SimulatedDrone &drone = Link(1), &stranger = TurnOn(2);
    std::vector<uint8_t> heard;
    const auto listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_t>(
        [&](const mavlink_plane_ack_t& ack, const EndPoint&) { heard.push_back(ack.cmd); }, true);
    const auto answer = [](quint8 command) {
        return MavlinkCUtil::GenerateMAVLinkPacket(mavlink_plane_ack_t{.cmd = command}, 1);
    };
    for (int i = 0; i < 3000; ++i) {
        stranger.AnnounceBytes(answer(1));
        if (i % 100 == 0) Settle();
    }
    drone.SendBytes(answer(2));
    drone.AnnounceBytes(answer(3));
    Settle();
    EXPECT_THAT(heard, testing::UnorderedElementsAre(2, 3));
}

TEST_F(HostilePeersTest, WhoRepeatsTheWordsOfADroneGetsNothingThatIsSentToIt) {
    SimulatedDrone& stranger = TurnOn(2);
    stranger.AnnounceBytes(Beacon("SIM0001", LoopbackAddress(1).toString().toUtf8()));
    ASSERT_TRUE(Until([&] { return Knows("SIM0001"); }));
    SimulatedDrone& drone = Link(1);
    m_DroneMgr.LinkedPlane()->UDP_SendML(mavlink_manual_control_t{.x = 100});
    EXPECT_TRUE(Until([&] { return drone.Heard(DroneMessage::ManualControl).has_value(); }));
}

TEST_F(HostilePeersTest, ABadFrameEndsTheLinkThatItCameOver) {
    const std::pair<const char*, QByteArray> cases[] = {
        {"noise", Noise(300).replace('\xFE', '\0').replace('\xFD', '\0')},
        {"wrong checksum", DroneMessage(DroneMessage::Status).ToFrame(0, 1).chopped(1) + '\x01'},
        {"half a frame", DroneMessage(DroneMessage::Status).ToFrame(0, 1).first(50)},  // swallows the next one
    };
    for (const auto& [name, bytes] : cases) {
        SCOPED_TRACE(name);
        SimulatedDrone& drone = Link(m_Drones.size() + 1);
        drone.SendBytes(bytes);
        Pass(1);
        EXPECT_FALSE(IsLinked(drone));
        Pass(5);
        EXPECT_TRUE(Until([this] { return m_DroneMgr.LinkedPlane() != nullptr; })) << "it, or another one";
    }
}

TEST_F(HostilePeersTest, ADroneThatFloodsTheLinkDoesNotSilenceTheOthers) {
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    SimulatedDrone &wild = Link(1), &other = Link(2);
    for (int i = 0; i < 100; ++i) {
        QByteArray flood;
        while (flood.size() < 100'000) flood += WildMessage();
        wild.SendBytes(flood);
        other.State().temperature = qint8(i);
        other.Advance(std::chrono::seconds(1));
        ASSERT_TRUE(Until([&] { return Find(other)->Temperature() == i; }));
    }
    EXPECT_TRUE(IsLinked(other));
}

}  // namespace
