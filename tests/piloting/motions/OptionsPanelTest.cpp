#include "piloting/PilotTest.h"

class OptionsPanelTest : public PilotTest {
protected:
    void Choose(const char* motion) {
        Click("m_OptionsButton");
        Click(motion);
    }
};

TEST_F(OptionsPanelTest, TellsTheDroneTheChosenFigure) {
    TestDrone drone(m_Application, {.id = 7});
    struct Case {
        const char* button;
        DroneCommand command;
        int param1, param2, x, y, z;
    };
    using enum DroneCommand;
    const Case cases[] = {{"m_VerticalCircleButton", VerticalCircle, 75, 0, 0, 0, 0},
                          {"m_BounceButton", Bounce, 3, 0, 0, 0, 30},
                          {"m_RotateAroundButton", Circle, -150, 0, 0, 0, 0},
                          {"m_RotateSelfButton", TurnAround, -1, 0, 0, 0, 0},
                          {"m_CurveFlightButton", FlyCurve, -30, 0, 120, 90, 0}};
    for (const auto& [button, command, param1, param2, x, y, z] : cases) {
        Choose(button);
        Click("m_IntroducePanelConfirmButton");
        EXPECT_FALSE(Shows("m_OptionsPanel"));
        ASSERT_TRUE(drone.Until([&] { return drone.Heard(command).has_value(); })) << button;
        const HeardCommand order = *drone.Heard(command);
        EXPECT_EQ(std::tuple(order.param1, order.param2, order.x, order.y, order.z),
                  std::tuple(param1, param2, x, y, z))
            << button;
        EXPECT_EQ(std::pair(order.startId, order.endId), std::pair(quint16(7), quint16(7)));
        const auto isRefused = [] { return Tip() == Text("50025", 0.5, 3); };
        EXPECT_TRUE(drone.Until(isRefused)) << "it stands on the ground";
        EXPECT_TRUE(drone.Until([&] { return !isRefused(); })) << "a tip is not repeated while it shows";
    }
}

TEST_F(OptionsPanelTest, TellsADroneThatWasLinkedWhileItExplained) {
    Choose("m_BounceButton");
    TestDrone drone(m_Application, {.id = 7});
    Click("m_IntroducePanelConfirmButton");
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Bounce).has_value(); }));
    EXPECT_EQ(drone.Heard(DroneCommand::Bounce)->startId, 7);
}

TEST_F(OptionsPanelTest, ExplainsAMotionBeforeItStarts) {
    TestDrone drone(m_Application);
    Choose("m_BounceButton");
    EXPECT_EQ(TextOf("m_DescriptionText"), Text("50013"));
    EXPECT_EQ(TextOf("m_WarningText"), Text("50010", 0.5, 3));
    Click("m_IntroducePanelCancelButton");
    EXPECT_TRUE(Shows("m_OptionsPanel"));
    EXPECT_FALSE(Shows("m_IntroducePanel"));
    Click("m_SwitchLineButton");
    EXPECT_TRUE(TextOf("m_WarningText").endsWith(Text("50028")));
    Click("m_CloseIntroducePanelButton");
    Click("m_OptionsPanel/m_ReturnButton");
    EXPECT_FALSE(Shows("m_OptionsPanel"));
    Pass(drone, 0.2);
    EXPECT_FALSE(drone.Heard(DroneCommand::Bounce));
}

TEST_F(OptionsPanelTest, SaysWhenThereIsNoDrone) {
    for (const char* motion : {"m_BounceButton", "m_FlipButton"}) {
        Choose(motion);
        Click("m_IntroducePanelConfirmButton");
        PressKey(Qt::Key_Up);  // flips
        ReleaseKey(Qt::Key_Up);
        EXPECT_EQ(Tip(), Text("90020")) << motion;
        m_Application.Frames(3);
        EXPECT_NE(Tip(), Text("90020"));
    }
}

TEST_F(OptionsPanelTest, HasRoomForLongTexts) {
    for (const Language language : {Language::Russian, Language::Japanese}) {
        Dictionary::SwitchTo(language);
        m_Form->Close();
        Open(UIFormId::AerialForm);
        const auto show = [&](const char* button, const char* name) {
            Click(button);
            m_Application.SavePicture(name + LanguageName(language));
        };
        show("m_OptionsButton", "Tricks-");
        show("m_SwitchLineButton", "Tricks-introduction-");
        show("m_IntroducePanelConfirmButton", "Tricks-line-");
        show("m_QuitButton", "Tricks-quit-");
    }
}
