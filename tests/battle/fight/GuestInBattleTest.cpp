#include "base/ScreenTest.h"
#include "battle/room/RoomPhone.h"
#include "engine/frame/StateMachine.h"
#include "piloting/FreeDroneId.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"

// The user plays in the room of another phone, SIM11, which loses no time.
class GuestInBattle : public ScreenTest {
protected:
    GuestInBattle() {
        m_Drone.TakeSettings();
        m_Host.OpenRoomScreen();
        EXPECT_TRUE(WaitUntil([this] { return m_Host.room.WebSocketClientIsAlive(); }));
        m_Host.room.WebSocketClientSendDataToServer(
            {.RoomOwner = 1, .GameTime = 3, .GameScore = 1000, .RoomGuestInfos = {m_Host.Player()}});
        EXPECT_TRUE(WaitUntil([this] { return m_Host.Sees(m_Host) && GameEntry::Room().ReceiveData() == 11; }));
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::RoomInfoForm);
        GameEntry::Procedure().Start<ProcedureMenu>();
        EXPECT_TRUE(WaitUntil([this] { return User() != nullptr; }));
    }
    bool WaitUntil(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [this] {
            m_Drone.Advance(std::chrono::milliseconds(50));
            m_Host.Update();
            m_Application.Frame(0.02);
        });
    }
    // The application gets no frame, while the host and what it sends go on.
    void Halt(double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.2) {
            m_Application.clock.Advance(0.2);
            m_Host.Update();
            QTest::qWait(1);
        }
    }
    void SetStatus(BattleStatus status) {
        m_Host.SendStatus(status);
        EXPECT_TRUE(
            WaitFor([&] { return m_Host.room.RoomAndBattleInfo().BattleGameStatus == status; }, [this] { Halt(0.2); }));
    }
    void StartBattle() {
        SetStatus(BattleStatus::AllReady);
        Halt(1);
        SetStatus(BattleStatus::Battling);
        m_Host.room.CreateOrResetBattleGameDateTime(true);
        EXPECT_TRUE(WaitUntil([] { return UIExtension::HasUIForm(UIFormId::BattleForm); }));
        EXPECT_TRUE(WaitUntil([] { return GameEntry::Room().WebSocketClientSendDataQueue().empty(); }));
        Halt(0.4);
        EXPECT_EQ(User()->GuestBattleGameStatus, BattleStatus::Battling) << "or the next one wouldn't wait";
    }
    const RoomGuestInfo* User() { return m_Host.room.FindGuest(m_Drone.State().serial); }

    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
    RoomPhone m_Host{{GameEntry::Network(), m_Application.clock, m_Application.roomPort}, 11};
};

TEST_F(GuestInBattle, WhoseDeviceHaltsOverTheEndReadsTheResultsAndIsInTheNextBattle) {
    for (const double secondsInRoom : {1, 60}) {  // of the host, until the device goes on
        StartBattle();
        m_Host.room.FindGuest(m_Drone.State().serial)->GuestScore = 100;
        LookAt(UIFormId::BattleForm);
        const char* score = User()->Camp == 1 ? "m_RedCampGameScoreText" : "m_BlueCampGameScoreText";
        ASSERT_TRUE(WaitUntil([&] { return TextOf(score) == "100"; }));
        m_Application.clock.Advance(180);
        Halt(2);
        SetStatus(BattleStatus::Complete);
        m_Host.room.Shutdown(RoomManager::BackToRoom);
        Halt(secondsInRoom);

        ASSERT_TRUE(WaitUntil([] { return UIExtension::HasUIForm(UIFormId::CompleteForm); }));
        LookAt(UIFormId::CompleteForm);
        EXPECT_EQ(TextOf("m_TitleText"), Text("Battle.Victory"));
        EXPECT_NE(User()->GuestBattleGameStatus, BattleStatus::Preparing) << "the host has to wait";
        ASSERT_TRUE(WaitUntil([] { return GameEntry::DroneMgr().LinkedPlane() != nullptr; }));  // it was silent, too
        Click("m_ReturnRoomButton");
        ASSERT_TRUE(WaitUntil([] { return UIExtension::HasUIForm(UIFormId::RoomInfoForm); }));
        Halt(3);
        ASSERT_TRUE(WaitUntil([this] { return User()->GuestBattleGameStatus == BattleStatus::Preparing; }));
    }
    StartBattle();
}
