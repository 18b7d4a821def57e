#include "base/drone/DroneInFlight.h"
#include "battle/arena/ArenaRoomTest.h"
#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RowList.h"
#include "play/Place.h"

namespace {

class BattleControlFormTest : public ArenaRoomTest {
protected:
    // Player 7 on seat 1, against Ada on seat 6. The drone is in the air.
    void Begin(TestDrone& drone) {
        Enter(true);
        Join();
        AddPlayer("8", "Ada", 8);
        Click("m_ReadyButton");
        ASSERT_TRUE(Until([this] { return Shows("m_UnReadyButton"); }));
        m_Application.Frames(3);  // no battle runs
        ServersRoom().Begin(300);
        Await(UIFormId::BattleControlForm);
        ASSERT_TRUE(drone.Until([] { return IsDroneInFlight(); }));
    }
    Widget* Cell(int seat) const {
        const QString name = seat <= 5 ? "m_RedBattleCampItems%1" : "m_BlueBattleCampItems%1";
        return Find(name.arg((seat - 1) % 5).toUtf8());
    }
    float HpOn(int seat) const { return Cell(seat)->Find<Picture>("m_HpVolumeImage")->FillAmount(); }
    std::vector<QString> News() const {
        std::vector<QString> lines;
        for (const Widget* row : Find<RowList>("m_GameMsgWindow")->Rows())
            lines.push_back(row->Find<Label>("Text")->Text());
        return lines;
    }
    QString OwnSerial() const { return GameEntry::DroneMgr().LinkedPlane()->SN(); }
};

TEST_F(BattleControlFormTest, TheServerCountsHitsAndTheResultsShowThem) {
    TestDrone drone(m_Application);
    Begin(drone);
    EXPECT_TRUE(Cell(1)->Active() && Cell(6)->Active());
    EXPECT_FALSE(Cell(2)->Active());
    EXPECT_EQ(TextOf("hp_text"), "HP 1000/1000");
    EXPECT_TRUE(Until([&] { return TextOf("m_GameTimeText").startsWith("04:"); }));

    m_Server.BeHit("SERIAL8", OwnSerial());
    ASSERT_TRUE(Until([&] { return TextOf("hp_text") == "HP 900/1000"; }));
    EXPECT_FLOAT_EQ(HpOn(1), 0.9f);

    for (int hit = 0; hit < 10; ++hit) m_Server.BeHit(OwnSerial(), "SERIAL8");
    ASSERT_TRUE(Until([&] { return News().size() == 2; }));
    EXPECT_EQ(News()[0], "Player 7 has knocked out Ada");
    EXPECT_EQ(News()[1], "Player 7: first one");
    EXPECT_EQ(TextOf("m_RedCampGameScoreText"), "1");
    EXPECT_TRUE(Cell(6)->property("dead").toBool());
    m_Application.SavePicture("arena/battle");

    while (ServersRoom().IsPlaying()) ServersRoom().Tick();
    ASSERT_TRUE(Until([&] { return m_Screen->property("landing").toBool(); }));
    m_Application.Frames(1);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::BattleControlForm)) << "over a flying drone";
    ASSERT_TRUE(drone.Until([] { return UIExtension::HasUIForm(UIFormId::BattleEndForm); }));
    EXPECT_FALSE(IsDroneInFlight());
    ASSERT_TRUE(Until([] { return !UIExtension::HasUIForm(UIFormId::BattleControlForm); }, 1 / 60.0));
    LookAt(UIFormId::BattleEndForm);
    EXPECT_EQ(TextOf("m_Result_Text"), "Victory!");
    EXPECT_EQ(TextOf("m_KillText"), "1");
    EXPECT_EQ(Find<RowList>("blueContent")->Row(0)->Find<Label>("m_Txt_Dead")->Text(), "1");
    EXPECT_EQ(Find<RowList>("redContent")->Row(0)->Find<Label>("m_Txt_Receive")->Text(), "100");
    m_Application.SavePicture("arena/results");

    Click("m_BackRoomButton");
    Await(UIFormId::RoomForm);
    EXPECT_FALSE(Shows("uidInputPlane"));
    ASSERT_TRUE(Until([&] { return Shows("m_ReadyButton"); }));
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([&] { return Shows("m_UnReadyButton"); }));
    ServersRoom().Begin(300);  // at once
    Await(UIFormId::BattleControlForm);
}

TEST_F(BattleControlFormTest, WhoIsOutComesBackAfterFifteenSeconds) {
    TestDrone drone(m_Application);
    Begin(drone);
    Push(9, {{"uid", "7"}, {"droneId", 1}, {"droneHP", 0}});
    EXPECT_TRUE(Shows("m_RespawnBorad"));
    EXPECT_EQ(TextOf("hp_text"), "HP 0/1000");
    m_Application.SavePicture("arena/out");
    m_Application.Frames(14.5);
    EXPECT_EQ(Find("m_RespawnBorad")->Find<Label>("text")->Text(), "0");
    EXPECT_EQ(Cell(1)->Find<Label>("m_RespawnText")->Text(), "0");
    m_Application.Frames(0.6);
    EXPECT_FALSE(Shows("m_RespawnBorad"));
    EXPECT_EQ(TextOf("hp_text"), "HP 1000/1000");
    EXPECT_FLOAT_EQ(HpOn(1), 1);
    EXPECT_EQ(Cell(1)->Find<Label>("m_RespawnText")->Text(), "") << "the drone and its number have this place again";

    // Sooner when the server says so.
    Push(9, {{"uid", "7"}, {"droneId", 1}, {"droneHP", 0}});
    Push(4, {{"uid", "7"}, {"droneHP", 1000}});
    EXPECT_FALSE(Shows("m_RespawnBorad"));
    EXPECT_EQ(Cell(1)->Find<Label>("m_RespawnText")->Text(), "");
}

TEST_F(BattleControlFormTest, NewsStayUntilNothingNewHasCome) {
    TestDrone drone(m_Application);
    Begin(drone);
    const auto attack = [&](int kills, int streak) {
        Push(8, {{"uid", "8"},
                 {"nickname", "Ada"},
                 {"droneId", 6},
                 {"attackDroneIds", 1},
                 {"killNum", kills},
                 {"killStreak", streak}});
    };
    attack(0, 3);
    EXPECT_EQ(News(), std::vector<QString>{"Ada: three in a row"});
    attack(0, 6);
    EXPECT_EQ(News().back(), "Ada: ");
    for (int i = 0; i < 12; ++i) attack(1, 0);
    EXPECT_EQ(News(), std::vector<QString>(11, "Ada has knocked out Player 7"));
    m_Application.Frames(4);
    EXPECT_EQ(News().size(), 11u);
    m_Application.Frames(1.1);
    EXPECT_TRUE(News().empty());
}

TEST_F(BattleControlFormTest, LongNewsShowWhole) {
    TestDrone drone(m_Application);
    Begin(drone);
    for (const char* uid : {"7", "8"}) Push(4, {{"uid", uid}, {"nickname", "MMMMMMMMMMMMMMMM"}});
    Push(8, {{"uid", "8"}, {"droneId", 6}, {"attackDroneIds", 1}, {"killNum", 1}});
    m_Application.Frame();
    const Label* line = Find<RowList>("m_GameMsgWindow")->Row(0)->Find<Label>("Text");
    EXPECT_GT(line->VisibleLines(), 1);
    EXPECT_GE(line->height(), line->implicitHeight());
    m_Application.SavePicture("arena/news");
}

TEST_F(BattleControlFormTest, TheClockEndsTheBattle) {
    TestDrone drone(m_Application);
    Begin(drone);
    for (const char* clock : {"soon", "a:b", "00:01"}) {
        Push(6, clock);
        EXPECT_FALSE(m_Screen->property("landing").toBool()) << clock;
    }
    EXPECT_EQ(TextOf("m_GameTimeText"), "00:01");
    Push(6, "00:00");
    EXPECT_TRUE(m_Screen->property("landing").toBool());
}

TEST_F(BattleControlFormTest, WhenTheServerIsLostTheDroneLandsFirst) {
    TestDrone drone(m_Application);
    Begin(drone);
    m_Server.TurnOff();
    EXPECT_TRUE(Until([] { return Tip() == "The arena does not answer"; }));
    ASSERT_TRUE(drone.Until([] { return UIExtension::HasUIForm(UIFormId::RaceModeForm); }));
    EXPECT_FALSE(IsDroneInFlight());
}

TEST_F(BattleControlFormTest, WhenTheOwnerClosesTheRoomTheOthersMayGoOn) {
    TestDrone drone(m_Application);
    Begin(drone);
    m_Server.Push(R"({"msgId": 2})");
    EXPECT_TRUE(Until([] { return Tip() == "The room has been closed"; }));
    ASSERT_TRUE(drone.Until([] { return UIExtension::HasUIForm(UIFormId::RaceModeForm); }));
    EXPECT_FALSE(IsDroneInFlight());
}

TEST_F(BattleControlFormTest, ThePilotMayLeaveForTheMenu) {
    TestDrone drone(m_Application);
    Begin(drone);
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::ARModeForm);  // where the user was before
    Push(5, "\"7\"");  // the battle is over for this player, whose drone lands
    EXPECT_TRUE(m_Screen->property("landing").toBool());
    Click("EscBtn");
    ASSERT_TRUE(drone.Until([] { return !UIExtension::HasUIForm(UIFormId::BattleControlForm); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::BattleEndForm));
    EXPECT_FALSE(BattleRoomWebSocketHandle::Instance().IsOpen());
    EXPECT_FALSE(IsDroneInFlight());
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::MenuForm);
}

TEST_F(BattleControlFormTest, ADroneThatIsLostKeepsNobodyInTheBattle) {
    TestDrone drone(m_Application);
    Begin(drone);
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 90; }));
    drone.EndLink();
    drone.GoSilent();
    Push(7, "");
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::BattleEndForm); }, 0.1));
    EXPECT_TRUE(Until([] { return !UIExtension::HasUIForm(UIFormId::BattleControlForm); }, 0.1));
    drone.SpeakAgain();
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land).has_value(); })) << "nobody else can";
}

TEST_F(BattleControlFormTest, TheDroneTellsWhoHasHitIt) {
    TestDrone drone(m_Application);
    Begin(drone);
    drone.Acknowledge(DroneCommand::UseLaser, 1, "SERIAL8-1");
    ASSERT_TRUE(Until([&] { return TextOf("m_HitByText") == "Ada has hit you"; }));
    EXPECT_EQ(TextOf("hp_text"), "HP 1000/1000");
}

TEST_F(BattleControlFormTest, ADroneThatIsLinkedAgainFeelsHitsAgain) {
    TestDrone drone(m_Application);
    Begin(drone);
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::SetParameters).has_value(); }));
    drone.RefuseLinks();
    drone.EndLink();
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    const int before = drone.TimesHeard(DroneCommand::SetParameters);  // the last of the user's settings
    ASSERT_TRUE(drone.AcceptLinks());
    drone.Link();
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::SetParameters) > before; }));
    EXPECT_TRUE(drone.State().receivesLaser);
}

TEST_F(BattleControlFormTest, NothingIsMissedBetweenRoomAndBattle) {
    TestDrone drone(m_Application);
    Enter(true);
    Join();
    AddPlayer("8", "Ada", 8);
    ServersRoom().ChangePlayer(8, {{"killNum", 1}});  // in the last battle
    ASSERT_TRUE(Until([] { return Room().playerInfoDict["8"].killNum == 1; }));
    Click("m_ReadyButton");
    ASSERT_TRUE(Until([this] { return Shows("m_UnReadyButton"); }));
    m_Application.Frames(3);
    for (const char* frame :
         {R"({"msgId": 6, "data": "05:00"})", R"({"msgId": 3, "data": "[{\"uid\": \"8\", \"killNum\": 0}]"})"}) {
        auto message = std::make_unique<OnBattleRoomWSMessageEventArgs>();
        message->Data = frame;
        GameEntry::Event().Fire(this, std::move(message));
    }
    Await(UIFormId::BattleControlForm);
    EXPECT_EQ(TextOf("m_BlueCampGameScoreText"), "0");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::RoomForm));
}

TEST_F(BattleControlFormTest, ThePilotSeesAndShoots) {
    TestDrone drone(m_Application);
    Begin(drone);
    EXPECT_TRUE(drone.Until([&] { return Find("m_VideoMaskImage")->Alpha() == 0; }));
    Click("m_LeftFireButton");
    EXPECT_TRUE(drone.Until([] { return Room().playerRecode.attckNumber == 1; }));
    const int shots = drone.TimesHeard(DroneCommand::UseLaser);
    QTest::keyPress(&m_Application.window, Qt::Key_Space);
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::UseLaser) > shots + 3; }))
        << "holding fires on";
    EXPECT_EQ(Room().playerRecode.attckNumber, 1);
}

}  // namespace
