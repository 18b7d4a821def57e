/*
 * Tests the settings form: switching tabs, shutting down the linked drone, and hiding what doesn't
 * suit the current scene. The tests open a tab, click or change the state of drone or procedure,
 * and run frames so that the open form can follow.
 */
#include "engine/frame/StateMachine.h"
#include "piloting/settings/SettingsTest.h"
#include "play/ProcedureBase.h"

class SettingsFormTest : public SettingsTest {};

TEST_F(SettingsFormTest, ShowsOneTabAtATime) {
    GameEntry::Setting().SetBool("DeveloperMode", true);
    Dictionary::SwitchTo(Language::Russian);
    OpenTab("m_VideoButton");
    const std::vector<QString> tabs{"Video", "Control", "System", "Firmware", "Console"};
    // Each name stands for a button and a panel, "Video" for m_VideoButton and m_VideoPanel. After
    // a click all five are checked, so a tab that stays open beside the chosen one is noticed.
    for (const QString& chosen : tabs) {
        Click(qPrintable("m_" + chosen + "Button"));
        for (const QString& tab : tabs) {
            EXPECT_EQ(Shows(qPrintable("m_" + tab + "Panel")), tab == chosen) << qPrintable(tab);
            EXPECT_EQ(IsChosen(qPrintable("m_" + tab + "Button")), tab == chosen) << qPrintable(tab);
        }
        m_Application.SavePicture("Settings-" + chosen);
    }
    // The pointer is used again after the form was closed and reopened, so this relies on the form
    // keeping its widgets. The offset must be back at 0 by then.
    auto* rows = m_Screen->Descendants<ScrollView>().at(0);
    rows->ScrollToEnd();
    EXPECT_GT(rows->Offset().y(), 0);
    Click("m_CloseButton");
    EXPECT_FALSE(m_Form->IsOpen());
    OpenTab("m_VideoButton");
    EXPECT_TRUE(Shows("m_VideoPanel") && IsChosen("m_VideoButton"));
    EXPECT_EQ(rows->Offset().y(), 0);
}

TEST_F(SettingsFormTest, ShutsDownADroneOnTheGround) {
    OpenTab("m_VideoButton");
    const auto isUsable = [this] { return Find("m_DeviceShutDownButton")->Interactable(); };
    EXPECT_FALSE(isUsable());
    TestDrone drone(m_Application);
    m_Application.Frame();
    EXPECT_TRUE(isUsable());
    Click("m_DeviceShutDownButton");
    Answer(false);
    Click("m_DeviceShutDownButton");
    // The drone takes off while the question is open. A yes must then be checked against the
    // flight again: it gives a tip, and no command is sent.
    drone.Lift(100);
    EXPECT_TRUE(drone.Until([&] { return !isUsable(); }));
    Answer(true);
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_EQ(TimesTold(drone, DroneCommand::ShutDown, 1), 0);

    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(drone.Until(isUsable));
    Click("m_DeviceShutDownButton");
    Answer(true);
    EXPECT_TRUE(drone.Until([&] { return TimesTold(drone, DroneCommand::ShutDown, 1) == 1; }));
}

// The application flies in front of a camera, or in a battle.
template <SceneId Id>
struct StateIn : ProcedureBase {
    // Procedures are started by their type, so the template makes a separate state type for each
    // scene.
    std::optional<SceneId> Scene() const override { return Id; }
};

TEST_F(SettingsFormTest, HidesWhatDoesNotFitTheFlight) {
    GameEntry::Procedure().Add(std::make_unique<StateIn<SceneId::DrivingAR>>());
    GameEntry::Procedure().Add(std::make_unique<StateIn<SceneId::Battle>>());
    OpenTab("m_ControlButton");
    // Outside both scenes the two are visible. DrivingAR hides both, Battle hides just the speed
    // group.
    EXPECT_TRUE(Shows("m_FirmwareButton") && Shows("m_MovingSpeedGroup"));
    GameEntry::Procedure().Start<StateIn<SceneId::DrivingAR>>();
    m_Application.Frame();
    EXPECT_FALSE(Shows("m_FirmwareButton") || Shows("m_MovingSpeedGroup"));
    GameEntry::Procedure().Start<StateIn<SceneId::Battle>>();
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_FirmwareButton") && !Shows("m_MovingSpeedGroup"));
}
