#include "maintenance/swarm/AdjustTest.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::ElementsAre;
using enum DroneCommand;

namespace {

class AdjustLightTest : public AdjustTest {
protected:
    AdjustLightTest() {
        Click("m_AdjustLightButton");
        Pass(0.1);
    }
    bool IsBlinking(const SimulatedDrone& drone) const {
        return drone.State().lightMode == SimulatedDroneLight::FastBlink;
    }
};

TEST_F(AdjustLightTest, ShinesOnTheSelectedDronesUntilTheTabIsLeft) {
    Click(Tile(1));
    Click("m_LightOnButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(SetLight) == std::vector{1, 0, 1}; }));
    Pass(3);
    EXPECT_EQ(m_Drones[2].Light(), QColor(0, 255, 0));
    EXPECT_EQ(m_Drones[0].Heard(SetLight)->token, m_Drones[2].Heard(SetLight)->token);
    EXPECT_EQ(m_Drones[0].Heard(SetLight)->endId, 2) << "all drones, though not all hear it";
    SavePicture("light");
    Click("m_LightOffButton");
    EXPECT_TRUE(PassUntil([&] { return m_Drones[0].Light() == QColor(Qt::black); }));
    EXPECT_EQ(m_Drones[1].Light(), QColor(Qt::white));
    Click("m_AdjustFlightButton");
    EXPECT_TRUE(PassUntil([&] { return m_Drones[0].Light() == QColor(Qt::white); }));
    EXPECT_THAT(TimesHeard(CancelLight), Each(1));
}

TEST_F(AdjustLightTest, OneDroneAfterTheOtherShowsWhichItIs) {
    m_Drones[1].State().id = 7;
    ASSERT_TRUE(PassUntil([&] { return SelectedTiles() == std::vector{0, 2, 7}; }));
    Click("m_NumberButton");
    for (const int next : {0, 2, 1}) {
        ASSERT_TRUE(PassUntil([&] { return IsBlinking(m_Drones[next]); })) << next;
        EXPECT_EQ(std::ranges::count_if(m_Drones, [&](const auto& drone) { return IsBlinking(drone); }), 1);
    }
    Pass(3);
    EXPECT_THAT(TimesHeard(SetLight), Each(1));
    EXPECT_THAT(TimesHeard(CancelLight), Each(1));
}

TEST_F(AdjustLightTest, AnotherLightEndsTheBlinking) {
    Click("m_NumberButton");
    ASSERT_TRUE(PassUntil([&] { return IsBlinking(m_Drones[0]); }));
    Click("m_LightOffButton");
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Light() == QColor(Qt::black); }));
    Pass(3);
    EXPECT_THAT(TimesHeard(SetLight), ElementsAre(2, 1, 1));
    EXPECT_THAT(TimesHeard(CancelLight), Each(1));
}

TEST_F(AdjustLightTest, ADroneThatIsLostCostsOnlyItsTurn) {
    m_Drones[1].RefuseLinks();
    Click("m_NumberButton");
    ASSERT_TRUE(PassUntil([&] { return IsBlinking(m_Drones[0]); }));
    m_Drones[1].EndLink();
    EXPECT_TRUE(PassUntil([&] { return IsBlinking(m_Drones[2]); }));
    EXPECT_EQ(m_Drones[1].TimesHeard(SetLight), 0);
}

TEST_F(AdjustLightTest, ALightNeedsADrone) {
    Click("m_SelectAllButton");
    for (const char* button : {"m_LightOnButton", "m_LightOffButton", "m_ColorfulButton", "m_NumberButton"}) {
        Click(button);
        Pass(0.1);
        EXPECT_EQ(Tip(), Text("62008")) << button;
    }
    EXPECT_THAT(TimesHeard(SetLight), Each(0));
}

}  // namespace
