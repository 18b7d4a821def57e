#include "battle/room/RoomTest.h"

#include <QRandomGenerator>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTest>
#include <QWebSocket>

namespace {

using namespace std::chrono_literals;
using testing::IsEmpty;

constexpr quint16 RoomPort = 7270;

// A room with two players, and strangers on the same Wi-Fi.
class HostileRoomTest : public RoomTest {
protected:
    HostileRoomTest() : m_Host(OpenRoom()), m_Guest(Join(2)) {}
    ~HostileRoomTest() override {
        EXPECT_THAT(m_Host.closeCodes, IsEmpty());
        EXPECT_THAT(m_Guest.closeCodes, IsEmpty());
    }

    QUrl Address(const QString& path = "/Chat") const {
        return QUrl(QString("ws://%1:%2%3").arg(m_Host.address.toString()).arg(RoomPort).arg(path));
    }
    // Whether the room has taken the stranger in, and tells what its players do.
    bool IsWelcome(QWebSocket& stranger, const QUrl& address) {
        bool isTold = false, isRefused = false;
        connect(&stranger, &QWebSocket::binaryMessageReceived, [&] { isTold = true; });
        connect(&stranger, &QWebSocket::disconnected, [&] { isRefused = true; });
        stranger.open(address);
        EXPECT_TRUE(Until([&] { return isTold || isRefused; }));
        stranger.disconnect();
        return isTold;
    }
    template <class... Arguments>
    static void connect(Arguments&&... arguments) {
        QObject::connect(std::forward<Arguments>(arguments)...);
    }

    QByteArray Noise(int length) {
        QByteArray bytes(length, '\0');
        for (char& byte : bytes) byte = char(m_Random.bounded(256));
        return bytes;
    }
    // A room in which some bytes have changed.
    QByteArray WildRoom() {
        RoomAndBattleInfo room = m_Guest.room.RoomAndBattleInfo();
        RoomGuestInfo player = m_Guest.Player();
        player.SNCode = Noise(m_Random.bounded(20));
        player.NickName = Noise(m_Random.bounded(200));
        room.RoomGuestInfos.push_back(player);
        QByteArray text = RoomWire::Write(room);
        for (int i = m_Random.bounded(4); i > 0; --i) text[m_Random.bounded(text.size())] = char(m_Random.bounded(256));
        return text;
    }
    bool StillWorks() {
        RoomGuestInfo player = m_Guest.Player();
        player.NickName = "Still here " + QByteArray::number(++m_Checks);
        m_Guest.Send(player);
        return Until([&] { return m_Guest.Sees(m_Guest) && m_Guest.Sees(m_Guest)->NickName == player.NickName; });
    }

    RoomPhone& m_Host;
    RoomPhone& m_Guest;
    QRandomGenerator m_Random{1};
    int m_Checks = 0;
};

TEST_F(HostileRoomTest, IsNoPlaceForWebsites) {
    QWebSocket player, website("http://games.example"), other;
    EXPECT_TRUE(IsWelcome(player, Address()));
    EXPECT_FALSE(IsWelcome(website, Address()));
    EXPECT_FALSE(IsWelcome(other, Address("/Elsewhere")));
    EXPECT_TRUE(StillWorks());
}

TEST_F(HostileRoomTest, SurvivesWhateverItIsSent) {
    QWebSocket stranger;
    ASSERT_TRUE(IsWelcome(stranger, Address()));
    for (int i = 0; i < 5000; ++i) {
        stranger.sendBinaryMessage(i % 2 ? WildRoom() : Noise(m_Random.bounded(300)));
        if (i % 50 == 0) Frame();
    }
    stranger.sendTextMessage("{}");
    EXPECT_TRUE(StillWorks());
    EXPECT_LE(Players(m_Host), RoomWire::MostPlayers);

    // One message that would take all memory.
    bool isOver = false;
    connect(&stranger, &QWebSocket::disconnected, [&] { isOver = true; });
    stranger.sendBinaryMessage(QByteArray(5'000'000, '['));
    EXPECT_TRUE(Until([&] { return isOver; }));
    EXPECT_TRUE(StillWorks());
}

TEST_F(HostileRoomTest, SurvivesWhateverIsAnnounced) {
    QUdpSocket stranger;
    for (int i = 0; i < 5000; ++i) {
        stranger.writeDatagram(Noise(m_Random.bounded(2000)), QHostAddress("127.255.255.255"), m_Port);
        if (i % 50 == 0) Frame();
    }
    EXPECT_TRUE(StillWorks());
    EXPECT_TRUE(m_Host.room.RoomOwner());
    EXPECT_FALSE(m_Guest.room.RoomOwner());
}

TEST_F(HostileRoomTest, TurnsAwayWhoTakesAllConnections) {
    std::vector<std::unique_ptr<QTcpSocket>> strangers;
    int closed = 0;
    for (int i = 0; i < 200; ++i) {
        QTcpSocket& stranger = *strangers.emplace_back(std::make_unique<QTcpSocket>());
        connect(&stranger, &QTcpSocket::disconnected, [&] { ++closed; });
        connect(&stranger, &QTcpSocket::connected, [&] { stranger.write(Noise(100)); });
        stranger.connectToHost(m_Host.address, RoomPort);
    }
    EXPECT_TRUE(Until([&] { return closed >= 130; }));
    EXPECT_TRUE(StillWorks());
}

class SilentPhoneTest : public RoomTest {};

// A phone whose Wi-Fi has gone says nothing any more, and closes nothing either.
TEST_F(SilentPhoneTest, IsMissedSoon) {
    RoomPhone& host = TurnOn(1, 500ms);
    host.OpenRoomScreen();
    ASSERT_TRUE(Until([&] { return host.room.WebSocketClientIsAlive(); }));

    QTcpSocket silent;
    silent.connectToHost(host.address, RoomPort);
    silent.write(
        "GET /Chat HTTP/1.1\r\nHost: room\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
        "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n"
        "Room-Address: 10.0.0.9\r\n\r\n");
    RoomAndBattleInfo room;
    room.RoomGuestInfos = {{.IpAddress = RoomManager::AddressToBytes(QHostAddress("10.0.0.9")), .SNCode = "SILENT"}};
    const QByteArray message = RoomWire::Write(room);
    const quint16 length = quint16(message.size());
    EXPECT_TRUE(Until([&] { return silent.bytesAvailable() > 0; }));
    silent.write(QByteArray("\x82\xfe") + char(length >> 8) + char(length) + QByteArray(4, '\0') + message);
    EXPECT_TRUE(Until([&] {
        silent.write(QByteArray("\x8a\x80\0\0\0\0", 6));  // a pong
        return Players(host) == 1;
    }));
    EXPECT_TRUE(Until([&] { return Players(host) == 0; }));
    EXPECT_TRUE(host.room.WebSocketClientIsAlive());
}

// Nor does one fill the memory that never comes to an end with asking for admission.
TEST_F(SilentPhoneTest, IsNotHeardOutForEver) {
    RoomPhone& host = TurnOn(1, 500ms);
    host.OpenRoomScreen();
    ASSERT_TRUE(Until([&] { return host.room.WebSocketClientIsAlive(); }));
    QTcpSocket stranger;
    bool isOver = false;
    QObject::connect(&stranger, &QTcpSocket::disconnected, [&] { isOver = true; });
    constexpr qint64 EndlessLine = 100 << 20;
    qint64 taken = 0;
    QObject::connect(&stranger, &QTcpSocket::bytesWritten, [&](qint64 bytes) { taken += bytes; });
    stranger.connectToHost(host.address, RoomPort);
    stranger.write(QByteArray(EndlessLine, 'x'));
    EXPECT_TRUE(Until([&] { return isOver; }));
    EXPECT_LT(taken, EndlessLine / 2);
}

TEST_F(SilentPhoneTest, IsNoHost) {
    QTcpServer silent;
    RoomPhone& guest = TurnOn(2, 500ms);
    ASSERT_TRUE(silent.listen(LoopbackAddress(1), RoomPort));
    EXPECT_TRUE(Until([&] {
        QUdpSocket().writeDatagram("\x01", QHostAddress("127.255.255.255"), m_Port);
        return guest.room.ReceiveData() == 1;
    }));
    guest.room.CreateSocketClientOrServer();
    EXPECT_TRUE(Until([&] { return !guest.closeCodes.empty(); }));
    EXPECT_FALSE(guest.room.RoomOwner());
}

}  // namespace
