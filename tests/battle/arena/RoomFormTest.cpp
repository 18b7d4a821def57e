#include "battle/arena/ArenaRoomTest.h"
#include "engine/ui/RowList.h"
#include "engine/ui/Toggle.h"
#include "FreePort.h"

namespace {

class RoomFormTest : public ArenaRoomTest {
protected:
    QString NameOn(int seat) const {
        return Find(("m_TeamList" + std::to_string(seat)).c_str())->Find<Label>("Name_Text")->Text();
    }
    void ClickSeat(int seat) {
        Click(*Find(("m_TeamList" + std::to_string(seat)).c_str())->Find<Button>("MoveSeatButton"));
    }
    bool Asks(const char* path) const {
        return std::ranges::any_of(m_Server.Requests(), [path](const auto& request) { return request.path == path; });
    }
};

TEST_F(RoomFormTest, APlayerJoinsTakesASeatAndGetsReady) {
    TestDrone drone(m_Application);
    Enter(false);
    m_Application.SavePicture("arena/room-number");
    Click("uidSureButton");
    EXPECT_TRUE(Shows("uidInputPlane"));
    Join();
    EXPECT_FALSE(Shows("uidInputPlane"));
    EXPECT_EQ(NameOn(1), "Player 7");
    EXPECT_EQ(Room().playerInfoDict["7"].droneHP, 1000);
    EXPECT_EQ(Room().playerInfoDict["7"].sn, GameEntry::DroneMgr().LinkedPlane()->SN());
    for (const char* ownersOnly : {"m_StartButton", "m_SaveButton", "FreeTeamToggle"}) EXPECT_FALSE(Shows(ownersOnly));

    AddPlayer("8", "<size=400>Ada, whose name has no end", 8);
    EXPECT_TRUE(Until([&] { return !NameOn(6).isEmpty(); }));
    EXPECT_LE(NameOn(6).size(), 20);
    ClickSeat(6);  // Ada's
    ClickSeat(3);
    ASSERT_TRUE(Until([&] { return NameOn(3) == "Player 7"; }));
    EXPECT_EQ(NameOn(1), "");
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    m_Application.SavePicture("arena/room-guest");
    Click("m_UnReadyButton");
    EXPECT_TRUE(Until([&] { return Shows("m_ReadyButton"); }));

    ServersRoom().Remove(8);
    EXPECT_TRUE(Until([&] { return NameOn(6).isEmpty(); }));
    EXPECT_EQ(Room().playerInfoDict.size(), 1u);
}

// Players may leave it without one, and the cloud may have named no games.
TEST_F(RoomFormTest, HasANameInAnyCase) {
    Enter(true, {{"roomName", ""}, {"modeName", ""}});
    EXPECT_EQ(TextOf("Txt_RoomName"), "Standard game");
}

TEST_F(RoomFormTest, SeatsAreOnlyChosenWhereThatIsFree) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    ServersRoom().Change({{"freeTeam", 2}});
    ASSERT_TRUE(Until([] { return Room().RoomInfo.freeTeam == 2; }));
    ClickSeat(3);
    EXPECT_FALSE(Asks("/game/room/editDroneInfo"));
}

TEST_F(RoomFormTest, TheOwnerSetsTheOptionsAndStartsWhenAllAreReady) {
    TestDrone drone(m_Application);
    Enter(true);
    Join();
    AddPlayer("8", "Ada", 8);
    const Widget* score = Find<RowList>("RoomStatusContent")->Row(1);
    Click(*score->Find<Button>("AddButton"));
    EXPECT_EQ(score->Find<Label>("Label")->Text(), "900");
    Click("m_SaveButton");
    EXPECT_TRUE(Until([] { return Tip() == "Saved"; }));
    EXPECT_EQ(ServersRoom().Info()["score"], 900);

    Click("FreeTeamToggle");
    EXPECT_TRUE(Until([&] { return ServersRoom().Info()["freeTeam"] == 2 && Find("FreeTeamToggle")->Interactable(); }));
    m_Application.SavePicture("arena/room-owner");

    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    Click("m_StartButton");
    EXPECT_TRUE(Until([] { return Tip() == "All players have to be ready!"; }));
    EXPECT_FALSE(Asks("/game/room/begin"));
    ServersRoom().ChangePlayer(8, {{"gameStat", 1}});
    ASSERT_TRUE(Until([] { return Room().playerInfoDict["8"].gameStat == 1; }));
    Click("m_StartButton");
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::BattleControlForm); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::RoomForm));
    EXPECT_EQ(Json::parse(m_Server.Requests().back().body.toStdString()), Json({{"roomId", "1"}, {"duration", 300}}));
}

TEST_F(RoomFormTest, AnOwnerMayTakeTheStartBackUntilTheServerAnswers) {
    TestDrone drone(m_Application);
    Enter(true);
    Join();
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    Click("m_StartButton");
    Click("m_UnReadyButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("21123"); })) << "the others begin";
    m_Application.Frames(1);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleControlForm));
}

// Nothing asks before the room is left, and with its owner it closes for everybody.
TEST_F(RoomFormTest, WhoTapsBackTwiceInTheListOfDronesStaysInTheRoom) {
    TestDrone drone(m_Application);
    Enter(true);
    Join();
    Open(UIFormId::DeviceForm);
    QTest::mouseDClick(&m_Application.window, Qt::LeftButton, {}, Centre(*Find("m_ReturnButton")));
    m_Application.Frames(0.4);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::DeviceForm));
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::RoomForm));
}

// Whatever the server says.
TEST_F(RoomFormTest, OnlyWhoHasSaidReadyTakesOff) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    Click("m_UnReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_ReadyButton"); }));
    ServersRoom().ChangePlayer(GameEntry::DroneMgr().LinkedPlane()->PlaneID(), {{"gameStat", 1}});
    m_Application.Frames(3);
    ServersRoom().Begin(300);
    EXPECT_TRUE(Until([] { return Tip() == Text("21123"); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleControlForm));
}

TEST_F(RoomFormTest, WhoIsReadyWithOneDroneIsNotWithAnother) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    TestDrone spare(m_Application, {.address = LoopbackAddress(2), .id = 2});
    ASSERT_TRUE(Until([&] { return Shows("m_ReadyButton"); }));
    EXPECT_TRUE(Until([&] { return ServersRoom().Players().front()["gameStat"] == 2; }));
    ServersRoom().Begin(300);
    EXPECT_TRUE(Until([] { return Tip() == Text("21123"); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleControlForm));
}

TEST_F(RoomFormTest, WhoComesDuringABattleWaitsForTheNext) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    Push(6, "02:03");
    EXPECT_EQ(Tip(), Text("21123"));
    for (const char* clock : {"02:02", "02:01", "02:00"}) {
        m_Application.Frames(1);
        Push(6, clock);
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleControlForm)) << clock;
    }
    m_Application.Frames(3);
    Push(6, "01:57");  // late
    m_Application.Frames(1);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleControlForm));
    Push(7, "");  // it is over
    ServersRoom().Begin(60);
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::BattleControlForm); }));
}

TEST_F(RoomFormTest, AFailedSwitchGoesBack) {
    TestDrone drone(m_Application);
    Enter(true);
    Join();
    ASSERT_TRUE(Find<Toggle>("FreeTeamToggle")->IsOn());
    CommunicationMgr::HTTP::LANServerPort = FreePort();  // nobody is there
    const LogCapture log;
    Click("FreeTeamToggle");
    EXPECT_TRUE(Until([&] { return log.Contains(LogLevel::Info, "修改失败"); }));
    EXPECT_TRUE(Find<Toggle>("FreeTeamToggle")->IsOn());
    EXPECT_TRUE(Find("FreeTeamToggle")->Interactable());
}

TEST_F(RoomFormTest, WaitsForADrone) {
    Enter(false);
    Type("uidInputField", "7");
    Click("uidSureButton");
    EXPECT_TRUE(Until([] { return Tip() == "There is no drone to connect to"; }));
    TestDrone drone(m_Application);
    EXPECT_TRUE(Until([] { return Room().playerInfoDict.contains("7"); }));
}

TEST_F(RoomFormTest, WhoseRoomIsClosedLearnsItAndMayGoOn) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    m_Server.Push(R"({"msgId": 2})");
    EXPECT_TRUE(Until([] { return Tip() == "The room has been closed"; }));
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::BattleModeForm); }));
    EXPECT_FALSE(BattleRoomWebSocketHandle::Instance().IsOpen());
}

TEST_F(RoomFormTest, ALogoutLeavesTheRoom) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    GameEntry::Http().LoginInvalid = true;
    m_Application.Frames(5.5);
    EXPECT_TRUE(Until([&] { return m_Server.LinkedPlayers().empty(); }));
}

TEST_F(RoomFormTest, NonsenseOfTheServerChangesNothing) {
    TestDrone drone(m_Application);
    Enter(false);
    Join();
    for (const Json& data : {Json(5), Json("\"x\""), Json::array({1, "a", nullptr}), Json::object(),
                             Json({{"uid", "9"}, {"droneId", 99}}), Json({{"uid", "9"}, {"droneId", {1}}})}) {
        for (int message = -1; message < 14; ++message) {
            if (message == 2 || message == 6) continue;  // end the room, start the battle
            Push(message, data);
        }
    }
    EXPECT_EQ(NameOn(1), "Player 7");
    Click("m_ReturnButton");
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::RaceModeForm); }));
    EXPECT_FALSE(BattleRoomWebSocketHandle::Instance().IsOpen());
}

}  // namespace
