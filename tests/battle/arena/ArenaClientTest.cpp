#include "battle/arena/ArenaTest.h"
#include "battle/arena/client/ArenaPackets.h"
#include "battle/arena/client/ArenaServerReceiver.h"
#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "battle/arena/client/RoomMessage.h"
#include "engine/data/Log.h"

#include <random>

namespace {

using namespace CommunicationMgr::HTTP;

TEST(ArenaServerReceiverTest, TakesOnlyADottedAddress) {
    for (const char* text : {"7", "192.168.1", "192.168.1.300", "192.168.1.7 ", "fe80::1", "::ffff:192.168.1.7", "",
                             "arena", "http://192.168.1.7", "0xC0.168.1.7"}) {
        LANServerIP.Set("10.0.0.1");
        ArenaServerReceiver::Receive(text);
        EXPECT_EQ(LANServerIP.Get(), "10.0.0.1") << text;
    }
    ArenaServerReceiver::Receive("192.168.1.7");
    EXPECT_EQ(GetRoomListRequest().address, "http://192.168.1.7:" + QString::number(LANServerPort) + "/game/room/list");
    LANServerIP.Set({});
}

TEST(ArenaPacketsTest, HaveTheFieldsThatTheServerReads) {
    const RoomInfo room{.roomId = "9", .duration = 240, .score = 800, .flightSpeed = 1, .teamSize = 4};
    const PlayerInfo player{.uid = "7",
                            .roomId = "9",
                            .nickname = "Ada",
                            .droneHP = 1000,
                            .droneLV = 100,
                            .attackPower = 100,
                            .linkId = 3,
                            .isHomeowner = 1,
                            .sn = "SN3"};
    struct Case {
        WebRequestPacketBase packet;
        const char* path;
        const char* body;
    };
    const Case cases[] = {
        {EditGameRoomRequest(room), "/game/room/edit",
         R"({"roomId":"9","duration":240,"score":800,"flightSpeed":1,"teamSize":4})"},
        {EditGameStatRequest("9", 1, 3, "SN3"), "/game/room/editDroneInfo",
         R"({"roomId":"9","gameStat":1,"linkId":3,"sn":"SN3"})"},
        {EditSeatRequest("9", "SN3", 6, 3), "/game/room/editDroneInfo",
         R"({"roomId":"9","sn":"SN3","droneId":6,"linkId":3})"},
        {AdjustFreeTeamRequest("9", 2), "/game/room/adjust", R"({"roomId":"9","freeTeam":2})"},
        {AddPlayerRequest(player), "/game/room/addPlayerInfo",
         R"({"uid":"7","roomId":"9","nickname":"Ada","photopath":"","droneHP":1000,"droneLV":100,"attackPower":100,)"
         R"("isHomeowner":1,"linkId":3,"sn":"SN3"})"},
        {StartGameRequest("9", 240), "/game/room/begin", R"({"roomId":"9","duration":240})"},
    };
    for (const auto& [packet, path, body] : cases) {
        EXPECT_EQ(packet.method, "POST");
        EXPECT_TRUE(packet.address.endsWith(path)) << path;
        EXPECT_EQ(packet.body, body);
    }
}

TEST(RoomMessageTest, ReadsFramesAndRefusesBrokenOnes) {
    const auto clock = RoomMessage::Read(R"({"msgId":6,"data":"02:59"})");
    EXPECT_EQ(clock->msgId, WS_RoomMsgID::CountDown);
    EXPECT_EQ(clock->text, "02:59");
    EXPECT_EQ(RoomMessage::Read(R"({"msgId":2})")->msgId, WS_RoomMsgID::Dissolve);
    EXPECT_EQ(RoomMessage::Read(R"({"msgId":5,"data":"\"ada\""})")->body, "ada");
    EXPECT_EQ(RoomMessage::Read(R"({"msgId":5,"data":"42"})")->body, 42);
    EXPECT_EQ(RoomMessage::Read(R"({"msgId":5,"data":42})")->body, 42);
    EXPECT_EQ(RoomMessage::Read(R"({"msgId":4,"data":"{\"uid\":\"7\"}"})")->body["uid"], "7");
    EXPECT_FALSE(RoomMessage::Read(R"({"data":"\"ada\""})"));
    for (const char* broken : {"", "连接", "[1]", R"({"msgId":5,"data":"ada"})", R"({"msgId":4,"data":{"uid":"7"}})",
                               R"({"msgId":"x"})", R"({"msgId":99999999999})"}) {
        EXPECT_THROW(RoomMessage::Read(broken), JsonError) << broken;
    }
}

class ArenaChannelTest : public ArenaTest {
protected:
    ArenaChannelTest() {
        m_Events.Subscribe(this, &ArenaChannelTest::OnMessage);
        EXPECT_TRUE(m_Server.TurnOn());
        m_Server.MakeRoom({{"roomName", "Class 7"}});
    }
    void Connect(int linkId = 3) {
        Handle().StartListen("127.0.0.1", m_Place.port, "1", QString::number(linkId));
        ASSERT_TRUE(Until([&] { return m_Server.LinkedPlayers() == std::vector{linkId}; }));
    }
    void Push(const QString& frame) {
        m_Server.Push(frame);
        m_Server.Push("the end");
        ASSERT_TRUE(Until([&] { return !m_Frames.empty() && m_Frames.back() == "the end"; }));
        m_Frames.pop_back();
    }
    static BattleRoomWebSocketHandle& Handle() { return BattleRoomWebSocketHandle::Instance(); }
    void OnMessage(const EventSender&, const OnBattleRoomWSMessageEventArgs& e) { m_Frames.push_back(e.Data); }

    std::vector<QString> m_Frames;
    EventSubscriptions m_Events{GameEntry::Event()};
};

TEST_F(ArenaChannelTest, PassesOnAllButTheGreeting) {
    Connect();
    Push(R"({"msgId":2})");
    EXPECT_EQ(m_Frames, std::vector<QString>{R"({"msgId":2})"});
}

TEST_F(ArenaChannelTest, IsOnlyOneAtATime) {
    const LogCapture log;
    Connect(3);
    Connect(4);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "有WS连接未断开"));
    Handle().Close();
    EXPECT_TRUE(Until([&] { return m_Server.LinkedPlayers().empty(); }));
}

// Whatever ends it, the player hears of it and is back where another room can be chosen.
TEST_F(ArenaChannelTest, LeadsBackToTheMenuWhenTheServerIsGone) {
    struct Case {
        const char* name;
        std::function<void()> fail;
    };
    const Case cases[] = {{"a frame without end", [&] { m_Server.Push(QString(3 << 20, 'x')); }},
                          {"off", [&] { m_Server.TurnOff(); }}};
    for (const auto& [name, fail] : cases) {
        SCOPED_TRACE(name);
        EnterArena();
        UIExtension::GetUIForm(UIFormId::RaceModeForm)->Close();
        Room().EnterRoom({.roomId = "1"}, true);
        Await(UIFormId::RoomForm);
        Connect();
        fail();
        EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::RaceModeForm); }));
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::RoomForm));
        EXPECT_EQ(Tip(), "The arena does not answer");
        EXPECT_FALSE(Handle().IsOpen());
    }
}

TEST_F(ArenaChannelTest, NoticesASilentServer) {
    const LogCapture log;
    Handle().Patience = std::chrono::milliseconds(50);
    Handle().StartListen("127.0.0.1", m_Place.port, "1", "3");
    // The server is on this thread, and can't answer any ping while that sleeps.
    for (const QDeadlineTimer end(Patience); !log.Contains(LogLevel::Info, "连接断开 1006"); QThread::msleep(1))
        ASSERT_FALSE(end.hasExpired());
}

// Whatever a server sends, the player table stays small and sound.
TEST_F(ArenaChannelTest, SurvivesAnyFrame) {
    std::mt19937 random(20);
    const std::string alphabet = R"({}[]":,0123456789\msgIduatrone )";
    for (int round = 0; round < 20'000; ++round) {
        std::string frame = R"({"msgId":4,"data":"{\"uid\":\"7\",\"droneId\":3,\"nickname\":\"Ada\"}"})";
        for (int change = random() % 4; change >= 0; --change)
            frame[random() % frame.size()] = alphabet[random() % alphabet.size()];
        if (random() % 4 == 0) frame.resize(random() % frame.size());
        try {
            const auto message = RoomMessage::Read(QString::fromStdString(frame));
            if (message) Room().MergePlayer(message->body);
        } catch (const JsonError&) {
        }
    }
    for (int uid = 0; uid < 1000; ++uid) {
        try {
            Room().MergePlayer({{"uid", uid}});
        } catch (const JsonError&) {
        }
    }
    EXPECT_LE(Room().playerInfoDict.size(), 100u);
}

}  // namespace
