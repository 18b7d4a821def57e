#include "battle/lobby/RoomInfoForm.h"

#include "base/ScreenTest.h"
#include "battle/room/RoomPhone.h"
#include "engine/frame/StateMachine.h"
#include "piloting/FreeDroneId.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "WaitFor.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>

// The user's phone and another one, SIM11, on one Wi-Fi. Either may be the host.
class RoomInfoFormTest : public ScreenTest {
protected:
    RoomInfoFormTest() { m_Drone.TakeSettings(); }
    void OpenRoom() {
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::RoomInfoForm);
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frame(0.001);
        LookAt(UIFormId::RoomInfoForm);
    }
    void OpenAsHost() {
        OpenRoom();
        EXPECT_TRUE(WaitUntil([this] { return m_Room.FindGuest(OwnSN()) && m_Other.room.ReceiveData() == 10; }));
    }
    void OtherJoins() {
        m_Other.OpenRoomScreen();
        EXPECT_TRUE(WaitUntil([this] { return m_Other.room.WebSocketClientIsAlive(); }));
        m_Other.Send(m_Other.Player());
        EXPECT_TRUE(WaitUntil([this] { return m_Room.FindGuest(m_Other.serial) != nullptr; }));
    }
    // The other phone has opened a room and plays in it.
    void OtherHosts(BattleStatus status = BattleStatus::Preparing) {
        m_Other.OpenRoomScreen();
        EXPECT_TRUE(WaitUntil([this] { return m_Other.room.WebSocketClientIsAlive(); }));
        RoomAndBattleInfo room{.RoomOwnerName = "<size=200>Ben</size>",
                               .RoomOwner = 1,
                               .GameTime = 5,
                               .GameScore = 2000,
                               .FlightSpeed = 200};
        room.RoomGuestInfos = {m_Other.Player()};
        m_Other.room.WebSocketClientSendDataToServer(room);
        EXPECT_TRUE(WaitUntil([this] { return m_Other.Sees(m_Other) && m_Room.ReceiveData() == 11; }));
        m_Other.SendStatus(status);
        EXPECT_TRUE(WaitUntil([&] { return m_Other.room.RoomAndBattleInfo().BattleGameStatus == status; }));
    }
    bool WaitUntil(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            m_Drone.Advance(std::chrono::milliseconds(50));
            m_Other.Update();
            m_Application.Frame(0.02);
        });
    }
    bool LeavesWithTip(const char* key) {
        return WaitUntil([&] { return IsOpen(UIFormId::BattleModeForm) && Tip() == Text(key); }) &&
               !IsOpen(UIFormId::RoomInfoForm) && m_Room.CurrentRoomStatus == RoomManager::RoomStatus::None;
    }
    QByteArray OwnSN() const { return m_Drone.State().serial; }
    static bool IsOpen(UIFormId form) { return UIExtension::HasUIForm(form); }

    RoomManager& m_Room = GameEntry::Room();
    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
    RoomPhone m_Other{{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 11};
};

TEST_F(RoomInfoFormTest, TheHostSetsUpAndStartsTheBattle) {
    OpenAsHost();
    EXPECT_TRUE(WaitUntil([this] { return TextOf("m_WiFiNameText") == "Classroom"; }));
    Click("m_TimeAddButton");
    Click("m_TimeAddButton");
    Click("m_ScoreAddButton");
    EXPECT_EQ(TextOf("m_TimeText"), "5");
    EXPECT_FALSE(Find("m_TimeAddButton")->Interactable());
    Click("m_SaveButton");
    EXPECT_EQ(GameEntry::Setting().GetInt("RoomGameTime"), 5);
    Click("m_ConfirmButton");
    EXPECT_TRUE(WaitUntil([] { return Tip() == Text("21120"); }));

    OtherJoins();
    EXPECT_TRUE(WaitUntil([this] {
        const RoomAndBattleInfo& room = m_Other.room.RoomAndBattleInfo();
        return room.GameTime == 5 && room.GameScore == 2000;
    }));
    EXPECT_TRUE(WaitUntil(
        [this] { return TextOf("m_BlueRoomCampItems0/m_PlayerNameAndLevelText").startsWith("Player of SIM11"); }));
    m_Application.SavePicture("battle/Room");

    for (const auto status : {BattleStatus::Complete, BattleStatus::Battling}) {
        RoomGuestInfo other = m_Other.Player();
        other.GuestBattleGameStatus = status;
        m_Other.Send(other);
        EXPECT_TRUE(WaitUntil([&] { return m_Room.FindGuest(m_Other.serial)->GuestBattleGameStatus == status; }));
        Click("m_ConfirmButton");
        EXPECT_TRUE(WaitUntil([] { return Tip() == Text("21122"); }));
        m_Application.Frame(2.6);
        EXPECT_TRUE(WaitUntil([] { return Tip() != Text("21122"); }));
    }
    m_Other.Send(m_Other.Player());
    EXPECT_TRUE(WaitUntil(
        [this] { return m_Room.FindGuest(m_Other.serial)->GuestBattleGameStatus == BattleStatus::Preparing; }));
    Click("m_ConfirmButton");
    EXPECT_TRUE(WaitUntil([] { return !IsOpen(UIFormId::RoomInfoForm); }));
    EXPECT_TRUE(WaitUntil([] { return GameEntry::Procedure().GetData<int>("NextSceneId") == int(SceneId::Battle); }));
    EXPECT_TRUE(m_Room.WebSocketClientIsAlive());
}

// The records that arrive before the own one is taken in have the others only.
TEST_F(RoomInfoFormTest, AGuestStaysUntilTheHostSendsItAway) {
    OtherHosts();
    OpenRoom();
    EXPECT_TRUE(WaitUntil([this] { return m_Other.room.FindGuest(OwnSN()) != nullptr; }));
    EXPECT_TRUE(WaitUntil([this] { return Find("m_BlueRoomCampItems0")->property("own").toBool(); }));
    EXPECT_EQ(TextOf("m_TimeText"), "5");
    EXPECT_EQ(TextOf("m_FlightSpeedText"), Text("12013"));
    EXPECT_FALSE(Shows("m_ConfirmButton"));
    EXPECT_FALSE(Shows("m_RedRoomCampItems0/m_LeaveButton"));
    EXPECT_FALSE(Find<Label>("m_RoomOwnerNameText")->IsStyled());
    m_Other.room.WebSocketLeaveRoomAndBroadcast(OwnSN());
    EXPECT_TRUE(LeavesWithTip("Battle.SentAway"));
}

TEST_F(RoomInfoFormTest, NobodyJoinsABattleThatHasBegun) {
    OtherHosts(BattleStatus::AllReady);
    OpenRoom();
    EXPECT_TRUE(LeavesWithTip("21123"));
    EXPECT_FALSE(GameEntry::Procedure().HasData("NextSceneId"));
    EXPECT_EQ(m_Other.room.FindGuest(OwnSN()), nullptr);
}

TEST_F(RoomInfoFormTest, WhoMissedABattleHoldsUpNoOther) {
    OtherHosts();
    OpenRoom();
    EXPECT_TRUE(WaitUntil([this] { return m_Other.room.FindGuest(OwnSN()) != nullptr; }));
    m_Other.SendStatus(BattleStatus::Battling);
    EXPECT_TRUE(WaitUntil([this] {
        return m_Other.room.RoomAndBattleInfo().BattleGameStatus == BattleStatus::Battling &&
               m_Other.room.FindGuest(OwnSN())->GuestBattleGameStatus == BattleStatus::Preparing;
    }));
}

// The host still believes in the connection that the user's phone had before, at another address.
TEST_F(RoomInfoFormTest, WhoComesBackWithANewAddressJoinsAgain) {
    OtherHosts();
    RoomPhone before{{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 12};
    const auto wait = [&](const std::function<bool()>& isSo) {
        return WaitUntil([&] {
            before.Update();
            return isSo();
        });
    };
    ASSERT_TRUE(wait([&] { return before.room.ReceiveData() == 11; }));
    before.OpenRoomScreen();
    ASSERT_TRUE(wait([&] { return before.room.WebSocketClientIsAlive(); }));
    RoomGuestInfo player = before.Player();
    player.SNCode = OwnSN();
    before.Send(player);
    ASSERT_TRUE(wait([&] { return m_Other.room.FindGuest(OwnSN()) != nullptr; }));

    OpenRoom();
    ASSERT_TRUE(wait([&] { return TextOf("m_TimeText") == "5"; }));
    before.LeaveRoom();
    const QByteArray address = RoomManager::AddressToBytes(m_Room.LocalIPAddress());
    EXPECT_TRUE(WaitUntil([&] {
        const RoomGuestInfo* own = m_Other.room.FindGuest(OwnSN());
        return own && own->IpAddress == address;
    }));
    EXPECT_TRUE(WaitUntil([&] { return Find("m_BlueRoomCampItems0")->property("own").toBool(); }));
    EXPECT_TRUE(IsOpen(UIFormId::RoomInfoForm));
}

TEST_F(RoomInfoFormTest, WhoSitsAloneGoesToAnotherRoom) {
    OpenAsHost();
    RoomPhone first{{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 9};
    first.OpenRoomScreen();  // and has heard nobody
    EXPECT_TRUE(WaitUntil([&] {
        first.Update();
        return first.room.RoomOwner() && first.room.FindGuest(OwnSN()) &&
               Find("m_RedRoomCampItems0")->property("own").toBool();
    }));
    EXPECT_TRUE(IsOpen(UIFormId::RoomInfoForm));
    EXPECT_FALSE(Shows("m_ConfirmButton"));
}

TEST_F(RoomInfoFormTest, AHostThatIsHeardButTakesNobodyInIsGivenUp) {
    QTcpServer host;
    ASSERT_TRUE(host.listen(LoopbackAddress(12), 7270));
    QObject::connect(&host, &QTcpServer::newConnection, [&] {
        QTcpSocket* guest = host.nextPendingConnection();
        QTimer::singleShot(100, guest, [guest] { guest->abort(); });
    });
    const UdpEndpoint announcer(GameEntry::Network(), LoopbackAddress(12));
    const auto wait = [&](const std::function<bool()>& isSo) {
        return WaitUntil([&] {
            announcer.Send(QByteArray(1, 12), {QHostAddress("127.255.255.255"), m_Application.roomPort});
            return isSo();
        });
    };
    ASSERT_TRUE(wait([&] { return m_Room.ReceiveData() == 12; }));
    OpenRoom();
    EXPECT_TRUE(wait([] { return !IsOpen(UIFormId::RoomInfoForm); }));
    EXPECT_TRUE(LeavesWithTip("21121"));
}

TEST_F(RoomInfoFormTest, WithoutItsHostARoomIsClosed) {
    OtherHosts();
    OpenRoom();
    EXPECT_TRUE(WaitUntil([this] { return Find("m_BlueRoomCampItems0")->property("own").toBool(); }));
    m_Other.LeaveRoom();
    EXPECT_TRUE(LeavesWithTip("21121"));
}

// The room must not go on without its host, for ever open to the others.
TEST_F(RoomInfoFormTest, ALogoutLeavesTheRoom) {
    OpenAsHost();
    OtherJoins();
    m_Other.isInRoomScreen = false;  // or it would look for the next room at once
    GameEntry::UI().CloseAllLoadedUIForms();
    EXPECT_TRUE(WaitUntil([this] { return !m_Other.closeCodes.empty(); }));
    EXPECT_EQ(m_Room.CurrentRoomStatus, RoomManager::RoomStatus::None);
}

TEST_F(RoomInfoFormTest, WithoutADroneThereIsNoRoom) {
    OpenAsHost();
    m_Drone.TurnOff();
    EXPECT_TRUE(LeavesWithTip("90020"));
}

TEST_F(RoomInfoFormTest, TheOwnDroneBlinksOnceInFourSeconds) {
    OpenAsHost();
    const int before = m_Drone.TimesHeard(DroneCommand::SetLight);
    Click("m_BlinkButton");
    Click("m_BlinkButton");
    EXPECT_TRUE(WaitUntil([&] { return m_Drone.TimesHeard(DroneCommand::SetLight) > before; }));
    m_Application.Frame(4.1);
    Click("m_BlinkButton");
    EXPECT_TRUE(WaitUntil([&] { return m_Drone.TimesHeard(DroneCommand::SetLight) > before + 1; }));
    EXPECT_EQ(m_Drone.TimesHeard(DroneCommand::SetLight), before + 2);
}
