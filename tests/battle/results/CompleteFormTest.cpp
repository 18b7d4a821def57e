#include "battle/results/CompleteForm.h"

#include "base/ScreenTest.h"
#include "battle/lobby/ProcedureBattle.h"
#include "battle/room/RoomManager.h"
#include "engine/frame/StateMachine.h"
#include "piloting/FreeDroneId.h"
#include "play/Place.h"
#include "WaitFor.h"

// A battle has ended, in a room that this phone hosts.
class CompleteFormTest : public ScreenTest {
protected:
    CompleteFormTest() { m_Drone.TakeSettings(); }
    void HostRoom() {
        m_Room.CurrentRoomStatus = RoomManager::RoomStatus::Room;
        EXPECT_TRUE(WaitUntil([this] {
            m_Room.CreateSocketClientOrServer();
            return m_Room.WebSocketClientIsAlive();
        }));
        RoomAndBattleInfo room{.RoomOwner = 1, .GameTime = 3, .GameScore = 1000};
        room.RoomGuestInfos = {Own(0)};
        m_Room.WebSocketClientSendDataToServer(room);
        EXPECT_TRUE(WaitUntil([this] { return m_Room.FindGuest(OwnSN()) != nullptr; }));
        GameEntry::Procedure().Start<ProcedureBattle>();
        m_Application.Frame(0.02);
        UIExtension::GetUIForm(UIFormId::BattleForm)->Close();
    }
    void OpenResults(std::any room = {}) {
        m_Application.Open<CompleteForm>(UIFormId::CompleteForm, std::move(room));
        LookAt(UIFormId::CompleteForm);
    }
    bool WaitUntil(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            m_Drone.Advance(std::chrono::milliseconds(50));
            m_Application.Frame(0.02);
        });
    }
    bool Reports(BattleStatus status) {
        return WaitUntil([&] { return m_Room.FindGuest(OwnSN())->GuestBattleGameStatus == status; });
    }
    QByteArray OwnSN() const { return m_Drone.State().serial; }
    RoomGuestInfo Own(quint8 camp, quint16 score = 0) const {
        return {.IpAddress = RoomManager::AddressToBytes(m_Room.LocalIPAddress()),
                .Camp = camp,
                .NickName = "Ada",
                .SNCode = OwnSN(),
                .KillNumber = quint8(score / 100),
                .GuestScore = score};
    }
    static RoomGuestInfo Player(const char* name, quint8 camp, quint16 score) {
        return {.Camp = camp, .NickName = name, .SNCode = name, .GuestScore = score};
    }
    int Mark(const char* row) const { return Shows(row) ? Find(row)->property("mark").toInt() : 0; }

    RoomManager& m_Room = GameEntry::Room();
    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
};

TEST_F(CompleteFormTest, TellsWhoHasWon) {
    struct Case {
        std::vector<RoomGuestInfo> players;
        const char* title;
        int red0, red1, blue0;  // marks: best of the losers 1, of the winners 2
    };
    const Case cases[] = {
        {{Player("Ben", 1, 200), Own(1, 200), Player("Eve", 2, 100)}, "Battle.Victory", 2, 0, 1},
        {{Player("Ben", 1, 0), Player("Kim", 1, 100), Own(2, 200)}, "Battle.Victory", 0, 1, 2},
        {{Player("Ben", 1, 300), Own(2, 100)}, "Battle.Defeat", 2, 0, 1},
        {{Player("Ben", 1, 100), Own(0, 100)}, "Battle.Draw", 1, 0, 1},
        {{Player("Ben", 1, 0), Own(2, 0)}, "Battle.Draw", 0, 0, 0},
        {{Player("Ben", 1, 100), Player("Eve", 2, 0)}, "Battle.Defeat", 2, 0, 0},  // the own player was sent away
    };
    for (const Case& battle : cases) {
        RoomAndBattleInfo room;
        room.RoomGuestInfos = battle.players;
        OpenResults(room);
        EXPECT_EQ(TextOf("m_TitleText"), Text(battle.title));
        EXPECT_EQ(Mark("m_CampRedResultItems0"), battle.red0);
        EXPECT_EQ(Mark("m_CampRedResultItems1"), battle.red1);
        EXPECT_EQ(Mark("m_CampBlueResultItems0"), battle.blue0);
        EXPECT_FALSE(Shows("m_CampBlueResultItems1"));
        UIExtension::GetUIForm(UIFormId::CompleteForm)->Close();
        m_Application.Frame();
    }
}

TEST_F(CompleteFormTest, WhoseDroneHasGoneOutHasWonAllTheSame) {
    HostRoom();
    m_Drone.TurnOff();
    ASSERT_TRUE(WaitUntil([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    RoomAndBattleInfo room;
    room.RoomGuestInfos = {Own(1, 100), Player("Eve", 2, 0)};
    OpenResults(room);
    EXPECT_EQ(TextOf("m_TitleText"), Text("Battle.Victory"));
    EXPECT_TRUE(Reports(BattleStatus::Complete));
}

// Or the next battle would start without this player.
TEST_F(CompleteFormTest, ReportsAfterWhatIsStillToBeSent) {
    HostRoom();
    for (int message = 0; message < 3; ++message) {
        RoomAndBattleInfo room = m_Room.RoomAndBattleInfo();
        m_Room.WebSocketClientSendDataToServer(room);
    }
    OpenResults();
    EXPECT_TRUE(Reports(BattleStatus::Complete));
    EXPECT_EQ(m_Room.RoomAndBattleInfo().BattleGameStatus, BattleStatus::Complete);

    Click("m_ReturnRoomButton");
    Click("m_ReturnRoomButton");
    EXPECT_TRUE(WaitUntil([] { return !UIExtension::HasUIForm(UIFormId::CompleteForm); }));
    EXPECT_EQ(m_Room.FindGuest(OwnSN())->GuestBattleGameStatus, BattleStatus::Complete) << "not in the room yet";
    EXPECT_TRUE(Reports(BattleStatus::Preparing));
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::RoomInfoForm);
    EXPECT_TRUE(m_Room.WebSocketClientIsAlive());
    EXPECT_EQ(m_Room.RoomAndBattleInfo().BattleGameStatus, BattleStatus::Preparing) << "ready for the next battle";
}

TEST_F(CompleteFormTest, LeadsToTheBattleMenuWhenTheRoomIsGone) {
    HostRoom();
    OpenResults();
    EXPECT_TRUE(Reports(BattleStatus::Complete));
    m_Room.Shutdown(RoomManager::RoomLeft);
    Click("m_ReturnRoomButton");
    EXPECT_TRUE(WaitUntil([] { return Tip() == Text("21124"); }));
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::BattleModeForm);
}
