#include "base/ScreenTest.h"

class AvoidanceFormTest : public ScreenTest {};

TEST_F(AvoidanceFormTest, KeepsTheDistancesOnlyWhenTheyAreSaved) {
    Settings& settings = GameEntry::Setting();
    settings.SetInt("BackAvoidance", 40);
    Open(UIFormId::AvoidanceForm);
    EXPECT_EQ(Typed("m_BackInputField"), "40");
    Type("m_ForwardInputField", "150\r");
    EXPECT_EQ(Typed("m_ForwardInputField"), "100");
    Type("m_BackInputField", "abc\r");
    EXPECT_EQ(Typed("m_BackInputField"), "0");
    m_Application.SavePicture("Avoidance");
    EXPECT_EQ(settings.GetInt("BackAvoidance"), 40);
    Click("m_CalibrateButton");
    EXPECT_EQ(settings.GetInt("BackAvoidance", 40), 0);
    EXPECT_EQ(settings.GetInt("ForwardAvoidance"), 100);
}

TEST_F(AvoidanceFormTest, LetsTheDroneAvoidObstaclesWhileItIsOpen) {
    constexpr auto Avoid = DroneCommand(0xD028), DontAvoid = DroneCommand(0xD029);
    TestDrone drone(m_Application);
    auto* form = Open(UIFormId::AvoidanceForm);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(Avoid).has_value(); }));
    EXPECT_FALSE(drone.Heard(DontAvoid));
    form->Close();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DontAvoid).has_value(); }));
}
