#include "battle/room/RoomTest.h"
#include "engine/data/Log.h"

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class RoomManagerTest : public RoomTest {};

TEST_F(RoomManagerTest, TenPhonesPlayABattle) {
    RoomPhone& host = OpenRoom();
    for (quint8 number = 2; number <= 10; ++number) Join(number);
    EXPECT_TRUE(host.room.RoomOwner());
    for (RoomPhone& phone : m_Phones) {
        EXPECT_TRUE(Until([&] { return Players(phone) == 10; }));
        EXPECT_EQ(phone.room.RoomOwner(), &phone == &host);
        EXPECT_EQ(phone.Sees(m_Phones[4])->Camp, 1);
        EXPECT_EQ(phone.Sees(m_Phones[5])->Camp, 2);
    }

    host.SendStatus(BattleStatus::AllReady);
    host.SendStatus(BattleStatus::Battling);
    host.room.CreateOrResetBattleGameDateTime(true);
    const auto isBattling = [](const RoomPhone& phone) {
        return phone.room.RoomAndBattleInfo().BattleGameStatus == BattleStatus::Battling;
    };
    EXPECT_TRUE(Until([&] { return std::ranges::all_of(m_Phones, isBattling); }));
    EXPECT_TRUE(
        Until([&] { return RoomManager::BytesToInt32(m_Phones[9].room.RoomAndBattleInfo().CurrentGameTime) >= 2u; }));

    RoomPhone &attacker = m_Phones[4], &victim = m_Phones[5];
    RoomGuestInfo hit = *victim.Sees(victim);
    hit.AttackerSNCode = attacker.serial;
    hit.HpVolume = 0;
    hit.RespawnStatus = 1;
    victim.Send(hit);
    for (RoomPhone& phone : m_Phones) {
        EXPECT_TRUE(Until([&] { return phone.Sees(victim)->HpVolume == 0; }));
        EXPECT_EQ(phone.Sees(attacker)->GuestScore, 100);
    }

    host.room.Shutdown(RoomManager::BackToRoom);
    EXPECT_TRUE(Until([&] { return m_Phones[9].Sees(attacker)->GuestScore == 0; }));
    EXPECT_TRUE(m_Phones[9].room.RoomAndBattleInfo().CurrentGameTime.isNull());
    for (const RoomPhone& phone : m_Phones) EXPECT_THAT(phone.closeCodes, IsEmpty());
}

TEST_F(RoomManagerTest, OnlyTheHostHasASayInTheRoom) {
    RoomPhone& host = OpenRoom();
    RoomPhone& guest = Join(2);
    RoomAndBattleInfo message = guest.room.RoomAndBattleInfo();
    message.RoomOwner = 1;
    message.RoomOwnerName = "Eve";
    message.GameTime = 5;
    message.BattleGameStatus = BattleStatus::Complete;
    guest.room.WebSocketClientSendDataToServer(message);
    guest.Send([&] {
        RoomGuestInfo last = guest.Player();
        last.NickName = "Eve";
        return last;
    }());
    EXPECT_TRUE(Until([&] { return host.Sees(guest)->NickName == "Eve"; }));
    EXPECT_EQ(host.room.RoomAndBattleInfo().RoomOwnerName, "");
    EXPECT_EQ(host.room.RoomAndBattleInfo().GameTime, 3);
    EXPECT_EQ(host.room.RoomAndBattleInfo().BattleGameStatus, BattleStatus::Preparing);

    guest.room.WebSocketLeaveRoomAndBroadcast(host.serial);
    Pass(1);
    EXPECT_EQ(Players(guest), 2u);
    host.room.WebSocketLeaveRoomAndBroadcast(guest.serial);
    EXPECT_TRUE(Until([&] { return Players(guest) == 1; }));
}

TEST_F(RoomManagerTest, HearsWhoLeavesTheResultsTogetherWithTheHost) {
    RoomPhone& host = OpenRoom();
    RoomPhone& guest = Join(2);
    const auto report = [&](BattleStatus status) {
        RoomGuestInfo player = guest.Player();
        player.GuestBattleGameStatus = status;
        guest.Send(player);
    };
    report(BattleStatus::Complete);
    EXPECT_TRUE(Until([&] { return host.Sees(guest)->GuestBattleGameStatus == BattleStatus::Complete; }));
    report(BattleStatus::Preparing);
    for (int i = 0; i < 20; ++i) {  // the host's next frame is late
        m_Clock.Advance(0.02);
        guest.Update();
        RunOn(m_Network, [] {});
    }
    host.room.Shutdown(RoomManager::BackToRoom);
    EXPECT_TRUE(Until([&] { return host.Sees(guest)->GuestBattleGameStatus == BattleStatus::Preparing; }));
}

TEST_F(RoomManagerTest, WhoLeavesIsMissedAndTheRoomGoesWithItsHost) {
    RoomPhone& host = OpenRoom();
    RoomPhone &leaver = Join(2), &guest = Join(3);
    leaver.LeaveRoom();
    EXPECT_TRUE(Until([&] { return Players(guest) == 2; }));
    EXPECT_EQ(guest.Sees(leaver), nullptr);

    guest.isInRoomScreen = false;  // in battle
    host.LeaveRoom();
    EXPECT_TRUE(Until([&] { return !guest.closeCodes.empty(); }));
    Pass(1.5);
    EXPECT_THAT(guest.closeCodes, ElementsAre(1001));
    EXPECT_THAT(host.closeCodes, IsEmpty());  // those who leave themselves need not be told
    EXPECT_THAT(leaver.closeCodes, IsEmpty());
    EXPECT_EQ(guest.room.ReceiveData(), 0);

    guest.LeaveRoom();
    guest.OpenRoomScreen();
    EXPECT_TRUE(Until([&] { return guest.room.WebSocketClientIsAlive(); }));
    EXPECT_TRUE(guest.room.RoomOwner());
}

TEST_F(RoomManagerTest, AHostMayOpenItsNextRoomAtOnce) {
    RoomPhone& host = OpenRoom();
    for (int i = 0; i < 20; ++i) {
        host.LeaveRoom();
        host.OpenRoomScreen();
        ASSERT_TRUE(Until([&] { return host.room.WebSocketClientIsAlive(); }));
        EXPECT_TRUE(host.room.RoomOwner());
        Pass(0.1);
    }
    EXPECT_THAT(host.closeCodes, IsEmpty());
}

TEST_F(RoomManagerTest, AllWhoOpenARoomAtTheSameMomentMeet) {
    for (quint8 number = 1; number <= 5; ++number) TurnOn(number).OpenRoomScreen();
    Frame();
    for (const RoomPhone& phone : m_Phones) EXPECT_TRUE(phone.room.RoomOwner()) << "nobody has heard another one yet";
    RoomPhone& host = m_Phones.front();
    for (RoomPhone& phone : m_Phones) {
        ASSERT_TRUE(
            Until([&] { return phone.room.RoomOwner() == (&phone == &host) && phone.room.WebSocketClientIsAlive(); }));
        phone.Send(phone.Player());
    }
    EXPECT_TRUE(Until([&] { return Players(host) == 5; }));
}

TEST_F(RoomManagerTest, WhoComesBackFromABattleWhenItsHostLeavesOpensANewRoom) {
    RoomPhone& host = OpenRoom();
    RoomPhone& guest = Join(2);
    for (const BattleStatus status : {BattleStatus::Battling, BattleStatus::Complete}) host.SendStatus(status);
    EXPECT_TRUE(Until([&] { return guest.room.RoomAndBattleInfo().BattleGameStatus == BattleStatus::Complete; }));
    host.LeaveRoom();
    EXPECT_TRUE(Until([&] { return guest.room.RoomOwner(); }));
    EXPECT_EQ(guest.room.RoomAndBattleInfo().BattleGameStatus, BattleStatus::Preparing);
    EXPECT_EQ(Players(guest), 0u);
}

TEST_F(RoomManagerTest, WhoIsBackBeforeTheLossWasNoticedStays) {
    RoomPhone& host = OpenRoom();
    RoomPhone& guest = Join(2);
    // The same phone once more: for the host the first connection goes on, as after a loss of the Wi-Fi.
    RoomPhone& again = Join(2);
    guest.LeaveRoom();
    Pass(1);
    EXPECT_EQ(Players(host), 2u);
    again.LeaveRoom();
    EXPECT_TRUE(Until([&] { return Players(host) == 1; }));
}

TEST_F(RoomManagerTest, WaitsForANetwork) {
    RoomPhone& phone = TurnOn(1);
    const QHostAddress address = std::exchange(phone.address, {});
    phone.OpenRoomScreen();
    Pass(1);
    EXPECT_EQ(phone.room.WebSocketState(), RoomManager::ClientState::Closed);
    phone.address = address;
    EXPECT_TRUE(Until([&] { return phone.room.WebSocketClientIsAlive(); }));
    EXPECT_TRUE(Until([&] { return phone.room.ReceiveData() == 1; }));
}

TEST_F(RoomManagerTest, TriesAPortThatIsTakenAgain) {
    const LogCapture log;
    QUdpSocket other;
    ASSERT_TRUE(other.bind(QHostAddress::AnyIPv4, m_Port, QUdpSocket::DontShareAddress));
    RoomPhone& phone = TurnOn(2);
    Pass(5);
    EXPECT_THAT(log.Lines(), SizeIs(1));
    other.close();
    OpenRoom();
    EXPECT_TRUE(Until([&] { return phone.room.ReceiveData() == 1; }));
}

}  // namespace
