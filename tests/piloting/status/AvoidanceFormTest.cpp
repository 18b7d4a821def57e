#include "base/ScreenTest.h"

using enum DroneCommand;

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
    TestDrone drone(m_Application);
    auto* form = Open(UIFormId::AvoidanceForm);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(EnableAvoidance).has_value(); }));
    EXPECT_FALSE(drone.Heard(DisableAvoidance));
    form->Close();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DisableAvoidance).has_value(); }));
}
