#include "battle/room/RoomTest.h"
#include "JoinedNetworks.h"

#ifdef Q_OS_LINUX

namespace {

// Two phones on two machines that a cable joins, in a network of more than 254 addresses.
class RoomNetworkTest : public RoomTest {
protected:
    RoomPhone& TurnOnAt(NetworkThread& network, const QString& address, quint8 number) {
        RoomPhone& phone = m_Phones.emplace_back(RoomPhone::Surroundings{network, m_Clock, m_Port}, number);
        phone.address = QHostAddress(address);
        phone.broadcastAddress = QHostAddress("10.78.1.255");
        return phone;
    }

    NetworkThread m_OtherNetwork;
};

TEST_F(RoomNetworkTest, FindsARoomOnAnotherMachine) {
    if (!JoinNetworks({m_Network, "10.78.0.1/23"}, {m_OtherNetwork, "10.78.1.1/23"}))
        GTEST_SKIP() << "Needs the right to make network namespaces";
    RoomPhone &host = TurnOnAt(m_Network, "10.78.0.1", 1), &guest = TurnOnAt(m_OtherNetwork, "10.78.1.1", 2);
    host.OpenRoomScreen();
    EXPECT_TRUE(Until([&] { return host.room.WebSocketClientIsAlive(); }));
    host.Send(host.Player());
    EXPECT_TRUE(Until([&] { return host.Sees(host) != nullptr; }));
    Join(guest);
    EXPECT_TRUE(Until([&] { return Players(guest) == 2; }));
    EXPECT_FALSE(guest.room.RoomOwner());
    guest.LeaveRoom();
    EXPECT_TRUE(Until([&] { return Players(host) == 1; }));
    EXPECT_NE(host.Sees(host), nullptr);
    m_Phones.clear();  // before their threads
}

}  // namespace
#endif
