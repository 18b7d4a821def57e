#include "base/StandInForm.h"
#include "piloting/flight/AerialForm.h"
#include "piloting/settings/SettingsTest.h"

using enum DroneCommand;

class ControlPanelTest : public SettingsTest {};

TEST_F(ControlPanelTest, StartsWithWhatSuitsBeginners) {
    OpenTab("m_ControlButton");
    for (const char* button : {"m_MediumLightIntensityButton", "m_MediumSpeedButton", "m_SlowLandingButton",
                               "m_MediumSensitivityButton", "m_AmericanButton", "m_MouseButton", "m_CircleCrossButton"})
        EXPECT_TRUE(IsChosen(button)) << button;
    for (const char* toggle : {"m_DynamicButton", "m_AutoLandButton"}) EXPECT_TRUE(IsOn(toggle)) << toggle;
    for (const char* toggle : {"m_AvoidanceButton", "m_LaserButton", "m_VibrateButton"})
        EXPECT_FALSE(IsOn(toggle)) << toggle;
    EXPECT_EQ(Typed("m_LowPowerInputField"), "5");
}

TEST_F(ControlPanelTest, StoresNumbersAndTellsTheDrone) {
    struct Case {
        const char* button;
        const char* key;
        int value;
        DroneCommand command;
        int argument;
    };
    TestDrone drone(m_Application);
    OpenTab("m_ControlButton");
    for (const auto& [button, key, value, command, argument] :
         {Case{"m_LightOffButton", "LightIntensity", 0, DisableLed, 0},
          {"m_LowLightIntensityButton", "LightIntensity", 1, SetBrightness, 1},
          {"m_HighLightIntensityButton", "LightIntensity", 3, SetBrightness, 3},
          {"m_LowSpeedButton", "DroneMoveSpeed", 1, SetVelocity, 1},
          {"m_HighSpeedButton", "DroneMoveSpeed", 3, SetVelocity, 3},
          {"m_FastLandingButton", "LandingSpeedMode", 1, SetLandSpeed, 1},
          {"m_SlowLandingButton", "LandingSpeedMode", 0, SetLandSpeed, 0},
          {"m_LowSensitivityButton", "Sensitivity", 1, SetTurnRate, 1},
          {"m_HighSensitivityButton", "Sensitivity", 3, SetTurnRate, 3}}) {
        Click(button);
        EXPECT_TRUE(IsStored(key, value)) << button;
        EXPECT_TRUE(IsChosen(button)) << button;
        EXPECT_TRUE(drone.Until([&, command = command, argument = argument] {
            return TimesTold(drone, command, argument) == 1;
        })) << button;
    }
    EXPECT_FALSE(IsChosen("m_LowSensitivityButton"));
}

TEST_F(ControlPanelTest, StoresSwitchesAndTellsTheDrone) {
    struct Case {
        const char* control;
        const char* key;
        bool value;
        DroneCommand command{};  // none
        int argument = 0;
    };
    TestDrone drone(m_Application);
    OpenTab("m_ControlButton");
    for (const auto& [control, key, value, command, argument] :
         {Case{"m_JapaneseButton", "DroneControlMode", true},
          {"m_AmericanButton", "DroneControlMode", false},
          {"m_KeyboardButton", "ControlDevice", false},
          {"m_MouseButton", "ControlDevice", true},
          {"m_RectangleCrossButton", "DroneCrossType", false},
          {"m_DynamicButton", "DynamicStick", false},
          {"m_VibrateButton", "Vibrate", true},
          {"m_AvoidanceButton", "AutoAvoidance", true, EnableAvoidance},
          {"m_AvoidanceButton", "AutoAvoidance", false, DisableAvoidance},
          {"m_LaserButton", "DroneLaser", true, UseLaser, 2},
          {"m_AutoLandButton", "AutoLand", false, DisableAutoLand},
          {"m_AutoLandButton", "AutoLand", true, EnableAutoLand}}) {
        const int before = TimesTold(drone, command, argument);
        Click(control);
        EXPECT_TRUE(IsStored(key, value)) << control;
        if (command == DroneCommand{}) continue;
        EXPECT_TRUE(drone.Until([&, command = command, argument = argument] {
            return TimesTold(drone, command, argument) == before + 1;
        })) << control;
    }
    EXPECT_FALSE(GameEntry::DroneMgr().DynamicStick);
}

TEST_F(ControlPanelTest, KeepsTheLowBatteryInItsRange) {
    OpenTab("m_ControlButton");
    for (const auto& [typed, stored] : {std::pair("3\r", 5), {"100\r", 90}, {"42\r", 42}, {"\r", 5}}) {
        Type("m_LowPowerInputField", typed);
        EXPECT_TRUE(IsStored("LowPower", stored)) << typed;
        EXPECT_EQ(Typed("m_LowPowerInputField"), QString::number(stored));
    }
}

TEST_F(ControlPanelTest, ShowsOnlyWhatFitsTheMoment) {
    OpenTab("m_ControlButton");
    EXPECT_TRUE(Shows("m_KeyboardMouseGroup") && Shows("m_ButtonsLayoutGroup") && Shows("m_MovingSpeedGroup"));
    m_Form->Close();
    m_Device.info.kind = DeviceKind::Android;
    m_Application.Open<AerialForm>(UIFormId::AerialForm);
    OpenTab("m_ControlButton");
    EXPECT_FALSE(Shows("m_KeyboardMouseGroup") || Shows("m_ButtonsLayoutGroup"));
}

TEST_F(ControlPanelTest, ExplainsSticksAndKeys) {
    OpenTab("m_ControlButton");
    for (const auto& [help, panel, close] :
         {std::tuple("m_JapaneseAmericanHelpButton", "m_JapaneseAmericanPanel", "m_CloseJapaneseAmericanPanelButton"),
          {"m_KeyboardMouseHelpButton", "m_KeyboardMousePanel", "m_CloseKeyboardMousePanelButton"}}) {
        Click(help);
        EXPECT_TRUE(Shows(panel));
        m_Application.SavePicture(QString("Settings-") + (panel + 2));
        Click(close);
        EXPECT_FALSE(Shows(panel));
    }
}

TEST_F(ControlPanelTest, CalibratesOnTheGroundOnly) {
    StandInForm::Install("SettingsForm", UIFormId::SettingsForm, {UIFormId::CalibrateForm, UIFormId::DeviationForm});
    TestDrone drone(m_Application);
    OpenTab("m_ControlButton");
    Click("m_IMUCalibrateButton");
    m_Application.Frame();
    ASSERT_TRUE(StandInForm::Opened(UIFormId::CalibrateForm));
    EXPECT_EQ(std::any_cast<std::shared_ptr<NetDevice>>(StandInForm::Opened(UIFormId::CalibrateForm)->UserData),
              GameEntry::DroneMgr().LinkedPlane()->NetDevice());
    StandInForm::Opened(UIFormId::CalibrateForm)->Close();

    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    for (const auto& [button, form] : {std::pair("m_IMUCalibrateButton", UIFormId::CalibrateForm),
                                       {"m_DeviationCalibrateButton", UIFormId::DeviationForm}}) {
        Click(button);
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text("90025"));
        EXPECT_FALSE(StandInForm::Opened(form));
    }
}
