#include "engine/frame/StateMachine.h"
#include "piloting/flight/ProcedureDriving.h"
#include "piloting/PilotTest.h"
#include "WaitFor.h"

class AerialFormTest : public PilotTest {};

TEST_F(AerialFormTest, ShowsWhatTheDroneReports) {
    m_Application.Frame();
    EXPECT_EQ(TextOf("m_HeightText") + TextOf("m_SpeedText") + TextOf("m_FlyText"), "");
    EXPECT_EQ(TextOf("m_VideoMaskText"), Text("Flight.NoDrone"));
    EXPECT_FALSE(Find("m_StatusButton")->Interactable());
    TestDrone drone(m_Application);
    EXPECT_TRUE(drone.Until([&] { return TextOf("m_HeightText") == "H: 0m"; }));
    EXPECT_EQ(TextOf("m_FlyText"), Text("50209"));

    DroneMessage flight(DroneMessage::FlightData);
    flight.Set<qint16>(16, 300).Set<qint16>(18, -400);
    for (const auto& [centimetres, text] : {std::pair(125, "H: 1.2m"), {135, "H: 1.4m"}, {-40, "H: -0.4m"}}) {
        flight.Set<qint16>(26, qint16(centimetres));
        EXPECT_TRUE(WaitFor([&] {
            drone.Send(flight);  // again and again: its own reports come in between
            m_Application.Frame(0.001);
            return TextOf("m_HeightText") == text;
        })) << text;
        EXPECT_EQ(TextOf("m_SpeedText"), "V: 5m/s");
    }
}

TEST_F(AerialFormTest, SaysWhereToFindTheWiFiSettingsThatItCanNotOpen) {
    for (const bool opens : {true, false}) {
        m_Device.offersServices = opens;
        Click("m_WiFiButton");
        m_Application.Frame();
        EXPECT_EQ(Tip(), opens ? QString() : Text("Common.OpenWiFiSettings"));
    }
}

TEST_F(AerialFormTest, LeadsBackToTheMenuOnlyFromTheGround) {
    GameEntry::Procedure().SetData("GameMode", GameMode::Aerial);
    GameEntry::Procedure().Start<ProcedureDriving>();
    TestDrone drone(m_Application);
    GameEntry::DroneMgr().LinkedManager().OneKeyTakeOff();
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying(); }));
    Click("m_ReturnButton");
    Answer(true);
    EXPECT_TRUE(m_Form->IsOpen());
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until([&] { return !m_Form->Flying(); }));
    Click("m_ReturnButton");
    m_Application.Frame();
    EXPECT_FALSE(m_Form->IsOpen());
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 1);
}

TEST_F(AerialFormTest, LeadsBackFromAFlightThatIsOnlyAboutToBegin) {
    Click("m_ReturnButton");
    GameEntry::Procedure().SetData("GameMode", GameMode::Aerial);
    GameEntry::Procedure().Start<ProcedureDriving>();
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 1);
}

TEST_F(AerialFormTest, SaysWhyTheDroneRefusesAFigure) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying(); }));
    struct Case {
        DroneCommand command;
        quint8 result;
        QString tip;
    };
    const Case cases[] = {{DroneCommand::Flip, 242, Text("90038", 30)},
                          {DroneCommand::Circle, 242, Text("90038", 1)},
                          {DroneCommand::Circle, 241, Text("50025", 0.5, 3)},
                          {DroneCommand::Circle, 0, ""}};
    for (const auto& [command, result, tip] : cases) {
        Pass(drone, 3);
        m_Form->OnOptionConfirmButtonClickEvent(MavlinkCommandType::FormationCommand);
        m_Application.Frame();
        EXPECT_FALSE(Find("m_OptionsButton")->Interactable());
        drone.Acknowledge(command, result);
        EXPECT_TRUE(drone.Until([&] { return Find("m_OptionsButton")->Interactable(); }));
        m_Application.Frames(0.1);
        EXPECT_EQ(Tip(), tip);
    }
}

TEST_F(AerialFormTest, MakesRoomForSpecialMotions) {
    struct Case {
        MavlinkCommandType type;
        bool returnButton, camera, sideColumn, sticks;
    };
    using enum MavlinkCommandType;
    const Case cases[] = {{LineWalking, false, true, false, true},
                          {Flip, false, true, false, true},
                          {Calibration, false, false, false, true},
                          {TrackingTarget, false, true, false, false},
                          {FormationCommand, true, true, true, true}};
    for (const auto& [type, returnButton, camera, sideColumn, sticks] : cases) {
        m_Form->OnOptionConfirmButtonClickEvent(type);
        EXPECT_EQ(Shows("m_ReturnButton"), returnButton) << int(type);
        EXPECT_EQ(Shows("m_PhotoOrVideoBgRect"), camera) << int(type);
        EXPECT_EQ(Shows("m_VerticalLayoutBgRect"), sideColumn) << int(type);
        EXPECT_EQ(Shows("m_StickPanelRectTransform"), sticks) << int(type);
        m_Form->OnQuitSpecialMotionsEvent(type);
        EXPECT_TRUE(Shows("m_ReturnButton") && Shows("m_VerticalLayoutBgRect") && Shows("m_StickPanelRectTransform"));
    }
}

// As when somebody else has logged in with the pilot's account.
TEST_F(AerialFormTest, HasAllItsControlsAgainAfterItWasClosedInASpecialMotion) {
    for (const char* button : {"m_OptionsButton", "m_TrackingButton", "m_IntroducePanelConfirmButton"}) Click(button);
    EXPECT_FALSE(Shows("m_ReturnButton") || Shows("m_StickPanelRectTransform"));
    m_Form->Close();
    m_Application.Frame();
    Open(UIFormId::AerialForm);
    EXPECT_TRUE(Shows("m_ReturnButton") && Shows("m_StickPanelRectTransform"));
    EXPECT_FALSE(Shows("m_SpecialMotionsPanel"));
}

TEST_F(AerialFormTest, SpeaksTheLanguageThatIsChosenOverIt) {
    Dictionary::SwitchTo(Language::Russian);
    m_Application.Frame();
    EXPECT_EQ(TextOf("m_OpenOrCloseVideoText"), Text("Flight.TurnVideoOff"));
}

TEST_F(AerialFormTest, TurnsTheCameraAlongAStrip) {
    TestDrone drone(m_Application);
    const QPoint centre = Centre(*Find("m_CameraScrollRect"));
    struct Case {
        int up;
        int type, degrees;
    };
    for (const auto& [up, type, degrees] : {Case{37, 5, 3}, {-52, 6, 5}}) {
        Drag(centre, centre - QPoint(0, up));
        EXPECT_TRUE(drone.Until([&] {
            const auto order = drone.Heard(DroneCommand::TiltCamera);
            return order && order->type == type && order->data == degrees && !order->ack;
        })) << up;
    }
}

TEST(AerialFormPictures, Show) {
    for (const Language language : {Language::Russian, Language::ChineseSimplified}) {
        for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
            InstallDeviceWithNetwork();
            TestApplication application(language, size);
            application.Open<AerialForm>(UIFormId::AerialForm);
            TestDrone drone(application, {.battery = 64});
            application.Frame();
            application.SavePicture(QString("Aerial-%1-%2").arg(LanguageName(language)).arg(size.width()));
            Device::SetCurrent(nullptr);
        }
    }
}
