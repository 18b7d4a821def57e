#include "engine/ui/Toggle.h"
#include "link/Choices.h"
#include "maintenance/swarm/AdjustTest.h"

using enum DroneCommand;

// It holds for the warnings on this device, too: none may promise a landing that is off.
TEST_F(AdjustTest, AutoLandHoldsForTheWholeSwarm) {
    Click("m_AdjustDanceButton");
    Pass(0.1);
    SavePicture("auto-land");
    EXPECT_TRUE(Find<Toggle>("m_AutoLandButton")->IsOn());
    Click("m_AutoLandButton");
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(DisableAutoLand) == std::vector{1, 1, 1}; }));
    EXPECT_EQ(m_Drones[0].Heard(DisableAutoLand)->token, m_Drones[2].Heard(DisableAutoLand)->token);
    EXPECT_FALSE(GameEntry::Setting().Get(Choice::AutoLand));
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Aerial);  // whoever then flies by hand
    for (SimulatedDrone& drone : m_Drones) drone.State().battery = 3;
    EXPECT_TRUE(PassUntil([&] { return Tip(TipsLevel::Red) == Text("90111"); })) << Tip(TipsLevel::Red).toStdString();
    Click("m_AutoLandButton");
    EXPECT_TRUE(PassUntil([&] { return TimesHeard(EnableAutoLand) == std::vector{1, 1, 1}; }));
}
