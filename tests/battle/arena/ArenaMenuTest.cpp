#include "battle/arena/ArenaTest.h"
#include "engine/ui/RowList.h"
#include "play/ProcedureMenu.h"

#include <QTcpServer>

namespace {

using Json = SimulatedArenaServer::Json;

class ArenaMenuTest : public ArenaTest {
protected:
    void FindArena() {
        EnterArena();
        ASSERT_TRUE(m_Server.TurnOn());
        ASSERT_TRUE(Until([&] { return !Shows("WaitingMask"); }));
        ASSERT_TRUE(Until([&] { return Find<RowList>("m_ModeMenuContent")->Count() == 2; }));
    }
    Widget* Mode(int index) { return Find<RowList>("m_ModeMenuContent")->Row(index); }
    // Has to be open already: ScreenTest looks for widgets there.
    std::vector<QString> Options(const char* rows) {
        std::vector<QString> texts;
        for (const Widget* row : Find<RowList>(rows)->Rows()) texts.push_back(row->Find<Label>("Label")->Text());
        return texts;
    }
    Json LastRequest() const { return Json::parse(m_Server.Requests().back().body.toStdString()); }
};

TEST_F(ArenaMenuTest, WaitsForTheArenaAndMakesARoomThere) {
    EnterArena();
    EXPECT_TRUE(Shows("WaitingMask"));
    m_Application.SavePicture("arena/searching");
    ASSERT_TRUE(m_Server.TurnOn());
    ASSERT_TRUE(Until([&] { return !Shows("WaitingMask"); }));
    ASSERT_TRUE(Until([&] { return Find<RowList>("m_ModeMenuContent")->Count() == 2; }));
    m_Application.SavePicture("arena/menu");

    Click(*Mode(1));
    EXPECT_EQ(TextOf("Txt_GameMode"), "Lightning duel");
    m_Application.SavePicture("arena/mode");
    Click("CreateRoomMenuButton");
    EXPECT_EQ(Options("CreateRoomConfigContent"), (std::vector<QString>{"3 Min", "1000", "medium", "3V3"}));
    Click(*Find<RowList>("CreateRoomConfigContent")->Row(1)->Find<Button>("AddButton"));
    EXPECT_EQ(Options("CreateRoomConfigContent")[1], "1500");
    Type("CreateRoomInputField", "Class 7");
    m_Application.SavePicture("arena/create");
    Click("CreateRoomSureButton");
    Click("CreateRoomSureButton");
    ASSERT_TRUE(Until([&] { return !Room().RoomInfo.roomId.isEmpty(); }));
    EXPECT_FALSE(m_Server.Room("2")) << "nobody would be in it";
    EXPECT_EQ(LastRequest().dump(), R"({"roomName":"Class 7","modeId":2,"modeName":"Lightning duel","duration":180,)"
                                    R"("score":1500,"flightSpeed":2,"teamSize":3})");
    EXPECT_EQ(Room().RoomInfo.roomName, "Class 7");
    EXPECT_EQ(Room().isRoomOwner, 1);
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::RoomForm); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::RaceModeForm));
}

TEST_F(ArenaMenuTest, ASecondClickOnAModeLeavesIt) {
    FindArena();
    Click(*Mode(0));
    Click("CreateRoomMenuButton");
    Click(*Mode(0));
    m_Application.Frame();
    EXPECT_FALSE(Shows("m_ProgramPanel"));
    Click(*Mode(1));
    EXPECT_TRUE(Shows("CreateRoomMenuButton"));
    EXPECT_FALSE(Shows("m_CreateRoomPanel"));
}

TEST_F(ArenaMenuTest, LeadsIntoARoomOfTheList) {
    FindArena();
    Room().playerInfoDict["of the last room"] = {};
    for (const char* name : {"Red corner", "<size=400>Blue corner, with a name that has no end"}) {
        m_Server.MakeRoom({{"roomName", name},
                           {"modeId", 1},
                           {"modeName", "Team battle"},
                           {"duration", 300},
                           {"score", 800},
                           {"flightSpeed", 3},
                           {"teamSize", 4}});
    }
    Click(*Mode(0));
    Click("JoinRoomMenuButton");
    Await(UIFormId::RoomListForm);
    ASSERT_TRUE(Until([&] { return m_Screen->property("listState") == "shown"; }));
    ASSERT_EQ(Find("RoomListContent")->Descendants<Button>().size(), 2);
    EXPECT_FALSE(Shows("RoomListEnterButton"));
    Click(*Find("RoomListContent")->Descendants<Button>()[1]);
    m_Application.SavePicture("arena/rooms");
    EXPECT_EQ(Options("RoomStatusContent"), (std::vector<QString>{"5 Min", "800", "fast", "4V4"}));
    EXPECT_FALSE(Find<RowList>("RoomStatusContent")->Row(0)->Find<Button>("AddButton")->Active());

    Click("RoomListEnterButton");
    EXPECT_EQ(Room().RoomInfo.roomId, "2");
    EXPECT_EQ(Room().isRoomOwner, 2);
    EXPECT_TRUE(Room().playerInfoDict.empty());
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::RoomForm); }));
}

// Any phone can pass for the arena.
TEST_F(ArenaMenuTest, ANewRoomStaysWhereItWasMade) {
    FindArena();
    Click(*Mode(0));
    Click("CreateRoomMenuButton");
    Click("CreateRoomSureButton");
    auto& heard = CommunicationMgr::HTTP::LANServerIP;
    m_Server.Announce("127.0.0.99");  // before it answers, for which it needs this thread
    for (const QDeadlineTimer end(Patience); heard.Get() != "127.0.0.99" && !end.hasExpired();) QThread::msleep(1);
    ASSERT_EQ(heard.Get(), "127.0.0.99");
    ASSERT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::RoomForm); }));
    EXPECT_EQ(heard.Get(), "127.0.0.1");
}

TEST_F(ArenaMenuTest, TheListShowsNewRooms) {
    FindArena();
    Click(*Mode(0));
    Click("JoinRoomMenuButton");
    Await(UIFormId::RoomListForm);
    ASSERT_TRUE(Until([&] { return m_Screen->property("listState") == "empty"; }));
    m_Server.MakeRoom({{"roomName", "Class 7"}});
    EXPECT_TRUE(Until([&] { return m_Screen->property("listState") == "shown"; }, 0.1));
}

TEST_F(ArenaMenuTest, SaysWhenTheArenaDoesNotAnswer) {
    FindArena();
    m_Server.TurnOff();
    Click(*Mode(0));
    Click("CreateRoomMenuButton");
    Click("CreateRoomSureButton");
    EXPECT_TRUE(Until([] { return Tip() == "The arena does not answer"; }));
    Click(*Mode(0));
    Click(*Mode(0));
    Click("JoinRoomMenuButton");
    Await(UIFormId::RoomListForm);
    ASSERT_TRUE(Until([&] { return Shows("m_RetryButton"); }));
    ASSERT_TRUE(m_Server.TurnOn());
    Click("m_RetryButton");
    EXPECT_TRUE(Until([&] { return m_Screen->property("listState") == "empty"; }));
    m_Application.SavePicture("arena/no-rooms");
}

TEST_F(ArenaMenuTest, WaitsForTheRoomsOnlyForAWhile) {
    FindArena();
    QTcpServer silent;
    ASSERT_TRUE(silent.listen(QHostAddress::LocalHost));
    CommunicationMgr::HTTP::LANServerPort = silent.serverPort();
    Click(*Mode(0));
    Click("JoinRoomMenuButton");
    Await(UIFormId::RoomListForm);
    EXPECT_FALSE(Shows("m_RetryButton"));
    m_Application.Frames(3);
    EXPECT_TRUE(Shows("m_RetryButton"));
}

TEST_F(ArenaMenuTest, ReturnsToTheBattleMenu) {
    EnterArena();
    Click("m_ReturnButton");
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::BattleModeForm); }));
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureMenu>());
    EXPECT_TRUE(Until([] { return !UIExtension::HasUIForm(UIFormId::RaceModeForm); }, 1 / 60.0));
}

}  // namespace
