#include "battle/fight/BattleForm.h"

#include "AwaitNetwork.h"
#include "base/ScreenTest.h"
#include "battle/lobby/ProcedureBattle.h"
#include "battle/room/RoomPhone.h"
#include "cloud/HttpComponent.h"
#include "engine/frame/StateMachine.h"
#include "piloting/FreeDroneId.h"
#include "play/Place.h"
#include "WaitFor.h"

// The user hosts a battle, alone in the red camp, against another phone with the drone SIM11. Tests may let others in.
class BattleFormTest : public ScreenTest {
protected:
    BattleFormTest() {
        m_Drone.TakeSettings();
        m_Room.CurrentRoomStatus = RoomManager::RoomStatus::Room;
        EXPECT_TRUE(WaitUntil([this] {
            m_Room.CreateSocketClientOrServer();
            return m_Room.WebSocketClientIsAlive();
        }));
        JoinBoth();
        GameEntry::Procedure().Start<ProcedureBattle>();
        m_Application.Frame();
        AwaitBattle();
    }
    void JoinBoth() {
        RoomAndBattleInfo room{.RoomOwner = 1, .GameTime = 3, .GameScore = 1000};
        room.RoomGuestInfos = {{.IpAddress = RoomManager::AddressToBytes(m_Room.LocalIPAddress()),
                                .NickName = "Ada",
                                .SNCode = OwnSN(),
                                .HpVolume = 100}};
        m_Room.WebSocketClientSendDataToServer(room);
        EXPECT_TRUE(WaitUntil([this] { return m_Room.FindGuest(OwnSN()) != nullptr; }));
        Join(m_Enemy);
        StartBattle();
    }
    // As the room screen does it, which goes to the battle when it hears of it.
    void StartBattle() {
        RoomAndBattleInfo room = m_Room.RoomAndBattleInfo();
        room.BattleGameStatus = BattleStatus::AllReady;
        m_Room.WebSocketClientSendDataToServer(room);
        bool begins = false;
        m_Room.WebSocketClientReceiveDataCallback.ListenTo(
            [&](const RoomAndBattleInfo& record) { begins |= record.BattleGameStatus == BattleStatus::AllReady; });
        EXPECT_TRUE(WaitUntil([&] { return begins; }));
        m_Room.WebSocketClientReceiveDataCallback.RemoveAllListeners();
    }
    void Join(RoomPhone& phone) {
        EXPECT_TRUE(WaitUntil([&] { return phone.room.ReceiveData() == 10; }));
        phone.OpenRoomScreen();
        EXPECT_TRUE(WaitUntil([&] { return phone.room.WebSocketClientIsAlive(); }));
        phone.Send(phone.Player());
        EXPECT_TRUE(WaitUntil([&] { return m_Room.FindGuest(phone.serial) != nullptr; }));
    }
    void AwaitBattle() {
        LookAt(UIFormId::BattleForm);
        EXPECT_TRUE(WaitUntil([this] {
            return m_Drone.State().receivesLaser &&
                   m_Enemy.room.RoomAndBattleInfo().BattleGameStatus == BattleStatus::Battling;
        }));
    }
    // The next battle, for which others were in the room before the two: SIM12 is red, SIM13 blue, and so on.
    void PlayAfter(int others) {
        UIExtension::GetUIForm(UIFormId::BattleForm)->Close();
        m_Room.Shutdown(RoomManager::BackToRoom);
        m_Room.WebSocketLeaveRoomAndBroadcast(OwnSN());
        m_Room.WebSocketLeaveRoomAndBroadcast(m_Enemy.serial);
        for (int i = 0; i < others; ++i) {
            Join(m_Others.emplace_back(
                RoomPhone::Surroundings{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 12 + i));
        }
        JoinBoth();
        Open(UIFormId::BattleForm, static_cast<ProcedureBattle*>(GameEntry::Procedure().CurrentState()));
        AwaitBattle();
    }

    // Short frames, so that the battle's clock hardly moves.
    bool WaitUntil(const std::function<bool()>& isSo, double frame = 0.02) {
        return WaitFor(isSo, [&] {
            m_Drone.Advance(std::chrono::milliseconds(50));
            Step(frame);
        });
    }
    void Pass(double seconds) {
        for (; seconds > 0; seconds -= 0.1) {
            m_Drone.Advance(std::chrono::milliseconds(100));
            QTest::qWait(1);
            AwaitNetwork(GameEntry::Network());
            Step(0.1);
        }
    }
    void Step(double seconds) {
        m_Enemy.Update();
        for (RoomPhone& phone : m_Others) phone.Update();
        m_Application.Frame(seconds);
    }

    QByteArray OwnSN() const { return m_Drone.State().serial; }
    RoomGuestInfo Own() { return *m_Room.FindGuest(OwnSN()); }
    RoomGuestInfo Enemy() { return *m_Room.FindGuest(m_Enemy.serial); }
    void Hit(const QByteArray& attacker) {
        m_Drone.HitByLaser(attacker);
        m_Drone.Warn(1, attacker + " shot");  // comes after it
        ASSERT_TRUE(WaitUntil([&] {
            return GameEntry::DroneMgr().StatusTexts().StatusTextContent.contains(QString(attacker + " shot"));
        }));
        m_Drone.Warn(1, "quiet");
        ASSERT_TRUE(WaitUntil([&] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent.contains("quiet"); }));
    }
    void KnockOut() {
        for (int hit = 0; hit < 3; ++hit) {
            Hit(m_Enemy.serial);
            if (hit < 2) Pass(2.1);
        }
    }
    int Shots() const {
        return int(std::ranges::count_if(m_Drone.Commands(), [](const HeardCommand& order) {
            return order.command == DroneCommand::UseLaser && order.type == 0;
        }));
    }
    bool IsOpen(UIFormId form) const { return UIExtension::IsOpenAndVisible(form); }

    RoomManager& m_Room = GameEntry::Room();
    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
    RoomPhone m_Enemy{{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 11};
    std::deque<RoomPhone> m_Others;
};

TEST_F(BattleFormTest, OnlyEnemiesHitAndOnlyOnceInTwoSeconds) {
    Hit(OwnSN());
    Hit("STRANGER");
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300");
    Hit(m_Enemy.serial);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "200/300");
    EXPECT_TRUE(TextOf("m_HitByText").contains(QString(m_Enemy.serial)));
    Hit(m_Enemy.serial);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "200/300");
    EXPECT_TRUE(WaitUntil([this] { return Own().HpVolume == 66; }));
    EXPECT_EQ(Own().AttackerSNCode, m_Enemy.serial);
    EXPECT_TRUE(WaitUntil([this] { return m_Enemy.room.FindGuest(OwnSN())->HpVolume == 66; }));
    Pass(2.1);
    EXPECT_FALSE(Shows("m_HitNotice"));
    Hit(m_Enemy.serial);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "100/300");
}

TEST_F(BattleFormTest, KnockedOutPilotsCannotShootAndComeBackAfterFiveSeconds) {
    Click("m_LeftFireButton");
    EXPECT_TRUE(WaitUntil([this] { return Shots() == 1; }));
    KnockOut();
    EXPECT_TRUE(WaitUntil([this] { return Enemy().KillNumber == 1; }));
    EXPECT_EQ(Enemy().GuestScore, 100);
    EXPECT_EQ(Own().DeathNumber, 1);
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_BlueCampGameScoreText") == "100"; }));
    EXPECT_EQ(TextOf("m_DeathNumberText"), "1");
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_BattleInfoItems0/m_BattleInfoText") == Text("21310", 1, 1); }));
    EXPECT_EQ(TextOf("m_SecondsToRespawnText"), Text("Battle.BackIn", 5));
    Click("m_LeftFireButton");
    Pass(5.1);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300");
    EXPECT_TRUE(WaitUntil([this] { return Own().HpVolume == 100 && Own().RespawnStatus == 0; }));
    EXPECT_FALSE(Shows("m_HitNotice"));
    Click("m_LeftFireButton");
    EXPECT_TRUE(WaitUntil([this] { return Shots() >= 2; }));
    EXPECT_EQ(Shots(), 2);
}

// Everybody keeps the place in the camp, whoever leaves.
TEST_F(BattleFormTest, PilotsComeBackAlsoWhenATeammateHasLeft) {
    PlayAfter(2);
    EXPECT_TRUE(Shows("m_RedBattleCampItems1"));
    m_Others.front().LeaveRoom();
    EXPECT_TRUE(WaitUntil([this] { return !Shows("m_RedBattleCampItems0"); }));
    KnockOut();
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_BattleInfoItems0/m_BattleInfoText") == Text("21310", 2, 2); }));
    Pass(5.1);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300");
}

TEST_F(BattleFormTest, PilotsComeBackAlsoFromACampTooLargeForTheScreen) {
    PlayAfter(10);
    KnockOut();
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_SecondsToRespawnText") == Text("Battle.BackIn", 5); }));
    Pass(5.1);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300");
}

TEST_F(BattleFormTest, WhenTheTimeIsUpThePilotLandsBeforeTheResults) {
    EXPECT_EQ(TextOf("m_GameTimeText").left(3), "03:");
    m_Drone.Lift(100);
    Pass(62);
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_GameTimeText").left(4) == "01:5"; }));
    Pass(125);
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_GameTimeText") == "00:00" && Tip() == Text("90033"); }));
    EXPECT_TRUE(IsOpen(UIFormId::BattleForm));
    Hit(m_Enemy.serial);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300") << "it's too late to win";
    EXPECT_EQ(Own().GuestBattleGameStatus, BattleStatus::Battling) << "the next battle has to wait";
    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(WaitUntil([this] { return IsOpen(UIFormId::CompleteForm); }));
    EXPECT_FALSE(IsOpen(UIFormId::BattleForm));
}

TEST_F(BattleFormTest, AfterTheRoomIsLostThePilotLandsAndIsLedToTheBattleMenu) {
    m_Drone.Lift(100);
    Pass(2);
    GameEntry::Event().Fire(&m_Room, WebSocketCloseEventArgs::Create(1006));
    Pass(3);
    EXPECT_EQ(Tip(), Text("90034"));
    EXPECT_TRUE(IsOpen(UIFormId::BattleForm));
    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(WaitUntil([this] { return !IsOpen(UIFormId::BattleForm); }));
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::BattleModeForm);
    EXPECT_EQ(m_Room.CurrentRoomStatus, RoomManager::RoomStatus::None);
}

TEST_F(BattleFormTest, ADroneThatMissesTheEndLandsOnceItIsBack) {
    m_Drone.Lift(100);
    Pass(2);
    m_Drone.RefuseLinks();
    m_Drone.EndLink();
    EXPECT_TRUE(WaitUntil([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    GameEntry::Event().Fire(&m_Room, WebSocketCloseEventArgs::Create(1006));
    EXPECT_TRUE(WaitUntil([this] { return !IsOpen(UIFormId::BattleForm); }));
    ASSERT_TRUE(m_Drone.AcceptLinks());
    m_Drone.Link();
    EXPECT_TRUE(WaitUntil([this] { return m_Drone.Heard(DroneCommand::Land).has_value(); }));
}

TEST_F(BattleFormTest, TheBattleGoesOnWhenTheDroneIsLostAndLinkedAgain) {
    m_Drone.State().receivesLaser = false;
    m_Drone.EndLink();
    EXPECT_TRUE(WaitUntil([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    EXPECT_TRUE(WaitUntil([this] { return Find("m_VideoMaskImage")->Alpha() == 1; }));
    EXPECT_TRUE(IsOpen(UIFormId::BattleForm));
    m_Drone.Link();
    EXPECT_TRUE(WaitUntil([this] { return m_Drone.State().receivesLaser; }));
    Hit(m_Enemy.serial);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "200/300");
    EXPECT_TRUE(WaitUntil([this] { return Own().HpVolume == 66; }));
}

TEST_F(BattleFormTest, ALogoutLeavesTheRoom) {
    m_Enemy.isInRoomScreen = false;  // but in battle
    GameEntry::Http().LoginInvalid = true;
    Pass(5.5);
    EXPECT_FALSE(IsOpen(UIFormId::BattleForm));
    EXPECT_TRUE(WaitUntil([this] { return !m_Enemy.closeCodes.empty(); }));
    EXPECT_EQ(m_Room.CurrentRoomStatus, RoomManager::RoomStatus::None);
}

// The user stands already when the time is up; the enemy goes out in the last moment, before its phone hears of the
// end.
TEST_F(BattleFormTest, TheLastKillCountsOnAllScreens) {
    Pass(178);
    ASSERT_TRUE(WaitUntil([this] { return TextOf("m_GameTimeText") == "00:00"; }));
    RoomGuestInfo dead = *m_Enemy.room.FindGuest(m_Enemy.serial);
    dead.AttackerSNCode = OwnSN();
    dead.HpVolume = 0;
    dead.RespawnStatus = 1;
    ++dead.DeathNumber;
    m_Enemy.Send(dead);
    constexpr double TimeStandsStill = 0;
    ASSERT_TRUE(WaitUntil([this] { return Own().KillNumber == 1; }, TimeStandsStill));
    Step(0.3);  // the host tells it
    ASSERT_TRUE(WaitUntil([this] { return TextOf("m_RedCampGameScoreText") == "100"; }, TimeStandsStill));
    EXPECT_FALSE(IsOpen(UIFormId::CompleteForm));
    ASSERT_TRUE(WaitUntil([this] { return IsOpen(UIFormId::CompleteForm); }));
    LookAt(UIFormId::CompleteForm);
    EXPECT_EQ(TextOf("m_TitleText"), Text("Battle.Victory"));
    EXPECT_EQ(TextOf("m_CampRedResultItems0/m_KillNumberText"), "1");
}

// The enemy has won, lands first and leaves, while the own pilot still lands.
TEST_F(BattleFormTest, WhoLeavesAfterTheEndHasWonAllTheSame) {
    m_Drone.Lift(100);
    m_Room.FindGuest(m_Enemy.serial)->GuestScore = 200;
    Pass(179);
    ASSERT_TRUE(WaitUntil([] { return Tip() == Text("90033"); }));
    Pass(1.1);
    m_Enemy.LeaveRoom();
    ASSERT_TRUE(WaitUntil([this] { return m_Room.FindGuest(m_Enemy.serial) == nullptr; }));
    Pass(1);
    EXPECT_EQ(TextOf("m_BlueCampGameScoreText"), "200");
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(WaitUntil([this] { return IsOpen(UIFormId::CompleteForm); }));
    LookAt(UIFormId::CompleteForm);
    EXPECT_EQ(TextOf("m_TitleText"), Text("Battle.Defeat"));
    EXPECT_TRUE(Shows("m_CampBlueResultItems0"));
}

TEST_F(BattleFormTest, Pictures) {
    Dictionary::SwitchTo(Language::Russian);
    PlayAfter(8);
    for (size_t i = 0; i < m_Others.size(); ++i) m_Room.FindGuest(m_Others[i].serial)->HpVolume = quint8(i % 3 * 33);
    m_Drone.Lift(100);
    KnockOut();
    EXPECT_TRUE(WaitUntil([this] { return !TextOf("m_SecondsToRespawnText").isEmpty(); }));
    Pass(0.5);
    m_Application.SavePicture("Battle-1920");
    m_Application.window.resize(2400, 1080);
    Pass(0.2);
    m_Application.SavePicture("Battle-2400");
}
