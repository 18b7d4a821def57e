/*
 * Tests the server that stations connect to, with real sockets on the loopback addresses and a
 * clock that the tests move by hand. Most tests open short connections with Say and compare the
 * bytes that come back, which shows who is taken for the station and what was waiting for it.
 * Others watch the beacon, a port that is taken, a second Server with its own port, and a flood of
 * noise. The network has its own thread, so results are awaited and not read at once.
 */
#include "engine/data/Log.h"
#include "FreePort.h"
#include "station/packets/StationPacketHandlers.h"
#include "station/server/Server.h"
#include "station/StationTest.h"
#include "WaitFor.h"

#include <QNetworkDatagram>
#include <QRandomGenerator>

namespace {

using namespace StationMessage;

// Connections one by one, as a test wants them.
class UwbServerTest : public StationTest {
protected:
    // What the application answers to some bytes.
    QByteArray Say(const QByteArray& bytes, const char* address = "127.0.0.1", quint16 port = 0) {
        QTcpSocket socket;
        bool wasConnected = false;  // a connection that isn't wanted ends at once
        QObject::connect(&socket, &QTcpSocket::connected, [&] {
            wasConnected = true;
            socket.write(bytes);
            // With nothing to say, the client has to hang up itself. After any bytes it waits for
            // the application to end the connection, and what was received until then is the
            // answer.
            if (bytes.isEmpty()) socket.disconnectFromHost();
        });
        EXPECT_TRUE(Until([&] {
            const bool isOpen = socket.state() != QTcpSocket::UnconnectedState;
            if (!isOpen && !wasConnected) {  // the server may just be getting its port
                // Each new attempt binds again, since the address is what tells one client from
                // another.
                socket.bind(QHostAddress(address));
                socket.connectToHost("127.0.0.1", port ? port : m_Port);
            }
            return !isOpen && wasConnected;
        }));
        return socket.readAll();
    }

    const QByteArray m_Hello = QByteArray::fromHex("680609000916");
    const quint16 m_TwinPort = FreePort();
    const QByteArray m_Request = StationCalibrate{}.ToBytes();
};

TEST_F(UwbServerTest, AStationFindsTheApplicationAndReports) {
    EXPECT_FALSE(m_Module.LastUwbTime());
    ASSERT_TRUE(Connect());
    EXPECT_EQ(m_Module.StationInfos().size(), 4u);
    EXPECT_TRUE(m_Module.LastUwbTime());
}

TEST_F(UwbServerTest, TheBeaconGoesOutTwiceASecondWhileAStationIsNeeded) {
    // The test takes the place of a station on the beacon port and counts what arrives. The count
    // adds up over all calls.
    QUdpSocket station;
    ASSERT_TRUE(station.bind(QHostAddress::AnyIPv4, m_BeaconPort));
    std::vector<QByteArray> beacons;
    const auto count = [&](double seconds) {
        Frame(seconds);
        std::atomic<bool> isSent = false;  // the beacon takes two turns of the network thread
        m_Network.Post([&] { m_Network.Post([&] { isSent = true; }); });
        EXPECT_TRUE(WaitFor([&] { return isSent.load(); }));
        while (station.hasPendingDatagrams()) beacons.push_back(station.receiveDatagram().data());
        return beacons.size();
    };
    EXPECT_EQ(count(0), 1u);
    EXPECT_EQ(beacons.front(), "\"UWB-K27\"");
    // Exactly 0.5 seconds after the first beacon is still too early. The second one is out at
    // 0.75.
    EXPECT_EQ(count(0.5), 1u);
    EXPECT_EQ(count(0.25), 2u);
    Say(m_Hello);
    EXPECT_EQ(count(1), 2u);
    m_AreNeeded = false;
    // After 12 seconds the station counts as gone, but no beacon goes out while none is needed.
    // The next one follows at once when that changes.
    EXPECT_EQ(count(12), 2u) << "it has gone to another device, which would lose it";
    m_AreNeeded = true;
    EXPECT_EQ(count(0), 3u);
}

TEST_F(UwbServerTest, WhatWaitsGoesToAStationThatSpeaks) {
    EXPECT_FALSE(m_Module.SendBytes(m_Request));  // and is forgotten
    EXPECT_EQ(Say(m_Hello), "");
    EXPECT_TRUE(m_Module.SendBytes(m_Request));
    EXPECT_TRUE(m_Module.SendBytes("12"));  // a wrong sum is its own affair
    // A connection without a word doesn't fetch what waits. Only the next hello gets both
    // messages, joined in the order they were sent.
    EXPECT_EQ(Say(""), "");
    EXPECT_EQ(Say(m_Hello), m_Request + "12");
    EXPECT_EQ(Say(m_Hello), "");
}

TEST_F(UwbServerTest, TheFirstAddressIsTheStationUntilItHasBeenSilentForTenSeconds) {
    Say(m_Hello);
    m_Module.SendBytes(m_Request);
    // The second address gets nothing, and the request keeps waiting. It goes out below once that
    // address has become the station.
    EXPECT_EQ(Say(m_Hello, "127.0.0.9"), "");
    const double heard = *m_Module.LastUwbTime();
    // This sets the clock to 9.99 seconds after the last word. The step of 0.02 then crosses the
    // limit of ten.
    m_Clock.Advance(heard + 9.99 - m_Clock.Seconds());
    Frame(0);
    EXPECT_TRUE(m_Module.IsStationOnline());
    Frame(0.02);
    EXPECT_FALSE(m_Module.IsStationOnline());
    EXPECT_EQ(Say(m_Hello, "127.0.0.9"), m_Request);
    EXPECT_EQ(Say(m_Hello), "");
}

TEST_F(UwbServerTest, AnotherSystemIsHeardOnceTheFirstHasGone) {
    ASSERT_TRUE(Connect());
    SimulatedStationState state = Nearby();
    state.address = LoopbackAddress(101);
    state.stations = SimulatedStationState::Around(6, 5, 4);
    SimulatedStation other(state);
    ASSERT_TRUE(other.TurnOn());
    m_Station.GoSilent();
    EXPECT_TRUE(Until([this] { return m_Module.StationInfos().size() == 6; }, 0.1));
}

TEST_F(UwbServerTest, AFrameMayComeInTwoConnections) {
    const QByteArray positions = PositionFrame({{1, 2, 3}});
    // The first 60 bytes must be kept after their connection has ended, or the rest would make no
    // frame.
    Say(positions.first(60));
    Say(positions.sliced(60));
    ASSERT_TRUE(Until([this] { return !m_Module.StationPostions().empty(); }));
    EXPECT_EQ(m_Module.StationPostions()[0], QVector3D(1, 2, 3));
}

TEST_F(UwbServerTest, APortThatIsTakenIsTriedAgain) {
    const LogCapture log;
    QTcpServer other;
    ASSERT_TRUE(other.listen(QHostAddress::AnyIPv4));
    StationModule module({.network = m_Network,
                          .clock = m_Clock,
                          .beaconTargets = [] { return std::vector<QHostAddress>(); },
                          .port = other.serverPort()});
    module.StartUwbSever();
    ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Error, "TCP " + QString::number(other.serverPort())); }));
    // The port is read before the close, since a QTcpServer that doesn't listen reports 0.
    const quint16 port = other.serverPort();
    other.close();
    QTcpSocket station;
    ASSERT_TRUE(Until([&] {
        // The client never writes, so being connected is enough to count as online.
        if (station.state() == QTcpSocket::UnconnectedState) station.connectToHost("127.0.0.1", port);
        return module.IsStationOnline();
    }));
}

// Without a beacon, and with a rule of its own for a second client.
TEST_F(UwbServerTest, TheTwinBeginsAnewWhenAnotherClientCameInBetween) {
    auto handlers = std::make_unique<PacketHandlerModule>();
    handlers->AddPacketHandler<StationPacketHandler_0x68>();
    Server server(m_Network, m_Clock, m_TwinPort, std::move(handlers));
    std::string events;
    server.OnConnected = [&] { events += 'c'; };
    server.OnTimeOut = [&] { events += 't'; };
    // No module drives this server, so the frame loop has to call OnUpdate. The connection is
    // declared after the server and so is destroyed before it.
    const FrameLoop::Connection work =
        m_Frames.Add(FrameStage::Components, [&](const FrameTime&) { server.OnUpdate(); });
    EXPECT_EQ(server.UwbState(), UwbServerState::Stop);
    server.Start();
    server.SendBytes("\x01\x01");
    EXPECT_EQ(Say(m_Hello, "127.0.0.1", m_TwinPort), "\x01\x01");
    EXPECT_TRUE(server.IsOnline());
    server.SendBytes("\x02\x02");
    EXPECT_EQ(Say(m_Hello, "127.0.0.9", m_TwinPort), "");
    // Once another client has come in between, even the first one gets nothing. The message
    // survives the time-out and goes to the client that comes after it.
    EXPECT_EQ(Say(m_Hello, "127.0.0.1", m_TwinPort), "");
    Frame(11);
    EXPECT_EQ(server.UwbState(), UwbServerState::Listening);
    EXPECT_FALSE(server.IsOnline());
    // A client may still reach the port as it closes, and comes again.
    EXPECT_TRUE(Until([&] { return Say(m_Hello, "127.0.0.9", m_TwinPort) == "\x02\x02"; }));
    // One c for the first client, t for the silence of 11 seconds, and c for the client after it.
    // The hellos in between add nothing.
    EXPECT_EQ(events, "ctc");
}

// Nothing that a stranger sends stops the application, or fills its memory.
TEST_F(UwbServerTest, SurvivesWhateverComes) {
    const LogCapture log;
    // The fixed seed gives the same bytes in every run, so a failure can be repeated.
    QRandomGenerator random(1);
    const auto noise = [&](int length) {
        QByteArray bytes(length, '\0');
        for (char& byte : bytes) byte = char(random.bounded(256));
        return bytes;
    };
    const quint8 heads[] = {0xAA, 0x54, 0x68, 0x7B};
    const quint8 ids[] = {0x00, 0xA0, 0xA3, 0xA4, 0xA5, 0xA9, 0xAB, 0xAC, 0xB0};
    PacketHandlerModule module;
    for (int i = 0; i < 300; ++i) {
        QByteArray bytes = noise(random.bounded(1, 600));
        // A third of the messages is pure noise, a third starts with a known head, and the last
        // third gets a valid id, length and sum so that it reaches the handlers.
        if (i % 3) bytes[0] = char(heads[random.bounded(4)]);
        if (i % 3 == 2) {  // a sound frame with anything in it
            // The upper bound is excluded, so the length is 4 to 255 and fits into its one byte.
            // Four bytes are just enough for head, id, length and sum.
            const int length = random.bounded(4, 256);
            bytes = noise(length);
            bytes[0] = char(0xAA);
            bytes[1] = char(ids[random.bounded(int(std::size(ids)))]);
            bytes[2] = char(length);
            bytes.back() = char(PacketHandlerBase::GetSumCrc(bytes.chopped(1)));
        }
        Say(bytes);
    }
    std::vector<std::unique_ptr<QTcpSocket>> crowd;  // that never says a word
    for (int i = 0; i < 200; ++i) {
        crowd.push_back(std::make_unique<QTcpSocket>());
        crowd.back()->connectToHost("127.0.0.1", m_Port);
    }
    ASSERT_TRUE(Until([&] {
        // Being turned away is as good as being connected here. It only matters that no attempt is
        // still open.
        return std::ranges::none_of(crowd, [](auto& one) { return one->state() == QTcpSocket::ConnectingState; });
    }));
    crowd.clear();
    EXPECT_LE(m_Module.ScanDeviceResponses().size(), 255u);
    for (const LogLine& line : log.Lines()) EXPECT_LT(line.text.size(), 2000);

    // The station is let in as soon as the stranger has been silent for long enough.
    ASSERT_TRUE(m_Station.TurnOn());
    EXPECT_TRUE(Until([this] { return m_Module.StationInfos().size() == 4; }, 0.1));
}

}  // namespace
