#include "base/QuitGuard.h"
#include "base/TestStation.h"
#include "maintenance/swarm/AdjustTest.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using enum DroneCommand;

namespace {

class AdjustFlightTest : public AdjustTest {
protected:
    bool AllFly(const std::vector<bool>& fly) const {
        return std::ranges::equal(m_Drones, fly, {}, [](const auto& drone) { return drone.Flight().Airborne(); });
    }
    void TakeOffTogether() {
        Click("m_FlyDanceButton");
        ASSERT_TRUE(PassUntil([&] { return TimesHeard(BeginShow) == std::vector{1, 1, 1}; }));
    }
    // What the user is told who wants to leave now.
    bool IsToldToLand(const char* button) {
        Click(button);
        m_Application.Frames(0.2);
        if (!IsAsked()) return false;
        Answer(true);
        Pass(0.4);
        return true;
    }
};

TEST_F(AdjustFlightTest, LiftsTheSelectedDronesAtOneMomentAndLandsAll) {
    EXPECT_THAT(SelectedTiles(), ElementsAre(0, 1, 2));
    EXPECT_EQ(Find<RowList>("m_TileParent")->Count(), 8);
    SavePicture("flight");
    Click(Tile(1));
    Pass(0.1);
    EXPECT_THAT(SelectedTiles(), ElementsAre(0, 2));
    Click("m_FlyDanceButton");
    EXPECT_EQ(Tip(), Text("62009"));
    EXPECT_FALSE(CanPress("m_FlyDanceButton") || CanPress("m_HoverButton"));
    ASSERT_TRUE(PassUntil([&] { return AllFly({true, false, true}); }));
    EXPECT_THAT(TimesHeard(BeginShow), ElementsAre(1, 0, 1));
    for (const DroneCommand step : {SetOrigin, PrepareShow}) {
        EXPECT_EQ(m_Drones[2].Heard(step)->startId, 0);
        EXPECT_EQ(m_Drones[2].Heard(step)->endId, 2);
    }
    EXPECT_EQ(MomentIn(*m_Drones[2].Heard(BeginShow)) - MomentIn(*m_Drones[2].Heard(SetClock)), 5000);

    m_Drones[1].Lift(100);  // by somebody else
    Click("m_AllLandButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{3, 3, 3}; }));
    std::set<quint32> tokens;
    for (const HeardCommand& order : m_Drones[0].Commands()) {
        if (order.command == Land) tokens.insert(order.token);
    }
    EXPECT_EQ(tokens.size(), 1u);
    EXPECT_TRUE(PassUntil([&] { return AllFly({false, false, false}); }));
    EXPECT_TRUE(PassUntil([&] { return CanPress("m_FlyDanceButton"); }));
}

TEST_F(AdjustFlightTest, HoversAtOnce) {
    Click(Tile(0));
    Click("m_HoverButton");
    EXPECT_TRUE(IsToldToLand("m_ReturnButton")) << "they fly in a moment";
    ASSERT_TRUE(PassUntil([&] { return AllFly({false, true, true}); }));
    EXPECT_EQ(m_Drones[1].Heard(TakeOff)->param1, 100);
    EXPECT_TRUE(IsToldToLand("m_AdjustLightButton"));
    EXPECT_TRUE(Shows("m_AdjustFlightPanel"));
}

TEST_F(AdjustFlightTest, NobodyLeavesDronesWhoseMomentIsToCome) {
    for (SimulatedDrone& drone : m_Drones) drone.Ignore(BeginShow);  // none can be seen flying
    TakeOffTogether();
    Click("m_AllLandButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{3, 3, 3}; }));
    for (const char* button : {"m_ReturnButton", "m_AdjustPlaneIdButton"}) EXPECT_TRUE(IsToldToLand(button)) << button;
    EXPECT_TRUE(IsOpen());
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    EXPECT_FALSE(CanPress("m_HoverButton")) << "not before the first take-off is over";

    ASSERT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{6, 6, 6}; })) << "once more at the moment";
    ASSERT_TRUE(PassUntil([&] { return CanPress("m_HoverButton"); }));
    EXPECT_FALSE(GameEntry::QuitGuard().DelaysLogout());
    EXPECT_FALSE(IsToldToLand("m_ReturnButton"));
    EXPECT_TRUE(PassUntil([&] { return !IsOpen(); }));
}

TEST_F(AdjustFlightTest, AMomentThatHasPassedIsToldToNobody) {
    Click("m_FlyDanceButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(PrepareShow) == std::vector{1, 1, 1}; }));
    m_Application.clock.Advance(6);  // the phone slept
    ASSERT_TRUE(PassUntil([&] { return Tip() == Text("Formation.TakeOffMissed"); }));
    EXPECT_THAT(TimesHeard(BeginShow), Each(0));
    Pass(0.1);
    EXPECT_TRUE(CanPress("m_FlyDanceButton"));
}

TEST_F(AdjustFlightTest, TheSelectionGoesWithTheDrones) {
    m_Drones[0].State().id = 5;
    m_Drones[1].State().id = 6;
    ASSERT_TRUE(PassUntil([&] { return SelectedTiles() == std::vector{2, 5, 6}; }));
    Click(Tile(1));
    Pass(0.1);
    ASSERT_THAT(SelectedTiles(), ElementsAre(2, 6));
    SimulatedDrone& newcomer = AddDrone(3);
    ASSERT_TRUE(PassUntil([&] { return newcomer.Linked() && Tile(3).property("readiness").toInt() > 0; }));
    ASSERT_TRUE(PassUntil([&] { return Tile(1).Find<Label>("m_PlaneIdText")->Text() == "3"; }));
    EXPECT_THAT(SelectedTiles(), ElementsAre(2, 6)) << "who joins later isn't selected";
    Click("m_HoverButton");
    ASSERT_TRUE(PassUntil([&] { return AllFly({false, true, true, false}); }));
    EXPECT_THAT(TimesHeard(TakeOff), ElementsAre(0, 1, 1, 0));
}

TEST_F(AdjustFlightTest, WhoIsLostOrDeselectedDuringThePreparationsStaysOnTheGround) {
    Click("m_FlyDanceButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(SetClock) == std::vector{1, 1, 1}; }));
    Click(Tile(2));
    m_Drones[0].RefuseLinks();
    m_Drones[0].EndLink();
    ASSERT_TRUE(PassUntil([&] { return m_Drones[1].Heard(BeginShow).has_value(); }));
    Pass(0.1);
    EXPECT_THAT(TimesHeard(BeginShow), ElementsAre(0, 1, 0));
}

TEST_F(AdjustFlightTest, SaysWhyNobodyTakesOff) {
    std::optional<TestStation> stations;
    ProcedureMain& main = *m_Form->ProcedureMain();
    struct Case {
        const char* reason;
        std::function<void()> change;
        const char* tip;
    };
    const Case cases[]{
        {"no base station", [&] { main.LocationMode = LocationMode::UWB; }, "63031"},
        {"nobody knows where they stand", [&] { stations.emplace(m_Application); }, "63024"},
        {"nobody tells the others where the show lies",
         [&] {
             GameEntry::StationModule().SetStationCalibrated(true);
             m_Drones[0].State().id = 9;
         },
         "Formation.NoDroneZero"},
        {"another show", [&] { m_Drones[1].State().danceId = 5; }, "60070"},
        {"a show that nobody has chosen, so that its place isn't known",
         [&] {
             for (SimulatedDrone& drone : m_Drones) drone.State().danceId = 5;
         },
         "60008"},
        {"the show as it was before",
         [&] {
             for (SimulatedDrone& drone : m_Drones) drone.State().danceId = 0;
             main.LacksDance = [](const NetDevice& drone) { return drone.PlaneID() == 1; };
         },
         "60074"},
        {"nobody selected", [&] { Click("m_SelectAllButton"); }, "62008"},
    };
    for (const auto& [reason, change, tip] : cases) {
        change();
        Pass(1.5);
        Click("m_FlyDanceButton");
        Pass(0.1);
        EXPECT_EQ(Tip(), Text(tip)) << reason;
    }
    Pass(1);
    EXPECT_THAT(TimesHeard(SetClock), Each(0));
}

TEST_F(AdjustFlightTest, AChosenShowHasToBeUploadedFirst) {
    ChooseShow(3);
    for (const bool hadIt : {false, true}) {  // before it was made again, which its number doesn't tell
        if (hadIt) m_Drones[1].State().danceId = m_Show.fileId.toInt();
        Pass(1.5);
        EXPECT_EQ(Tile(1).property("readiness"), hadIt ? 1 : 3) << "no alarm";
        Click("m_FlyDanceButton");
        Pass(0.1);
        EXPECT_EQ(Tip(), Text("60074"));
        m_Application.Frames(4);  // the tip has gone
    }
}

// Stations and codes show different places: a drone that follows the wrong ones would fly into the others.
TEST_F(AdjustFlightTest, WhoFindsItsPlaceAnotherWayIsOnlyPrepared) {
    m_Drones[1].State().sensorsHealthy &= ~SimulatedDroneState::QrPositioning;
    Pass(1.5);
    Click("m_FlyDanceButton");
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    Pass(0.1);
    EXPECT_THAT(TimesHeard(PrepareShow), Each(1));
    EXPECT_THAT(TimesHeard(BeginShow), ElementsAre(1, 0, 1));
}

TEST_F(AdjustFlightTest, NeedsTheConsoleForATakeOffTogether) {
    UIExtension::GetUIForm(UIFormId::AdjustForm)->Close();
    m_Application.Frames(0.5);
    Open(UIFormId::AdjustForm);
    Pass(0.1);
    EXPECT_FALSE(CanPress("m_FlyDanceButton"));
    Click("m_HoverButton");
    EXPECT_TRUE(PassUntil([&] { return AllFly({true, true, true}); }));
}

}  // namespace
