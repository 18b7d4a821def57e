#include "battle/single/SingleControllerForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/ScreenTest.h"
#include "battle/single/VideoAISample.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "piloting/flight/ProcedureDriving.h"

namespace {

class SingleControllerFormTest : public ScreenTest {
protected:
    // No screen leads there.
    SingleControllerForm& Fly() {
        GameEntry::UI().OpenUIForm(AssetUtility::GetUIFormAsset("SingleControllerForm"), "Default");
        m_Application.Frame();
        auto* form = GameEntry::UI().GetUIForm<SingleControllerForm>();
        m_Screen = form->Root();
        m_Application.Frame();
        return *form;
    }
    static bool IsOpen() { return GameEntry::UI().GetUIForm<SingleControllerForm>() != nullptr; }
    bool Is(const char* property) const { return m_Screen->property(property).toBool(); }
    bool Tells(const QString& text) {
        return Until([&] { return Tip() == text; }, 1 / 60.0);
    }
};

TEST_F(SingleControllerFormTest, SaysThatThereIsNoDrone) {
    Fly();
    EXPECT_TRUE(Tells(Text("Flight.NoDrones")));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::DeviceForm));
    Click("FlyBtn");
    EXPECT_TRUE(Tells(Text("Controller.NoDroneWifi")));
    EXPECT_FALSE(Is("flying"));
}

TEST_F(SingleControllerFormTest, OffersTheDronesThatAreThere) {
    SimulatedDrone drone({.address = LoopbackAddress(1), .announcePort = m_Application.dronePort});
    ASSERT_TRUE(drone.TurnOn());
    ASSERT_TRUE(Until([&] {
        drone.Advance(std::chrono::milliseconds(100));
        return !GameEntry::DroneMgr().NetDeviceDict().empty();
    }));
    Fly();
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::DeviceForm); }));
}

TEST_F(SingleControllerFormTest, TakesOffAndLandsBeforeItLeaves) {
    TestDrone drone(m_Application);
    drone.TakeSettings();
    Fly();
    EXPECT_TRUE(Is("online"));
    EXPECT_EQ(TextOf("hp_text"), "HP 2000/2000");
    Click("FlyBtn");
    EXPECT_TRUE(Is("flying"));
    ASSERT_TRUE(drone.Until([] { return IsDroneInFlight(); }));
    m_Application.SavePicture("SingleController");
    Click("MoreBtn");
    m_Application.SavePicture("SingleController-motions");
    Click("MoveRBtn");
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::Turn) == 1; }));
    Click("BackBtn");
    EXPECT_FALSE(Shows("MoreLayer"));

    Click("EscBtn");
    m_Application.Frames(1);
    EXPECT_TRUE(IsOpen()) << "over a flying drone";
    EXPECT_TRUE(drone.Until([] { return !IsOpen(); }));
    EXPECT_FALSE(IsDroneInFlight());
}

TEST_F(SingleControllerFormTest, TakesPhotosAndFilmsAndShowsThem) {
    TestDrone drone(m_Application);
    drone.TakeSettings();
    Fly();
    Click("ShootBtn");
    EXPECT_TRUE(drone.Until([&] { return Is("recording"); }));
    Click("ShootBtn");
    EXPECT_TRUE(drone.Until([&] { return !Is("recording"); }));
    Click("ModeBtn");
    Click("ShootBtn");
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("SingleFlight.PhotoTaken"); }));

    Click("PhotoBtn");
    ASSERT_TRUE(drone.Until([&] { return Shows("m_AlbumLayer"); }));
    Click("EscBtn");
    EXPECT_FALSE(Shows("m_AlbumLayer"));
    EXPECT_FALSE(Is("landing")) << "it only closed the album";
}

TEST_F(SingleControllerFormTest, AHeldLookButtonTiltsOn) {
    TestDrone drone(m_Application);
    drone.TakeSettings();
    Fly();
    auto* slider = Find<CustomSlider>("cameraSlider");
    const float start = slider->Value();
    const int tilts = drone.TimesHeard(DroneCommand::TiltCamera);
    Press(Centre(*Find("LookUpBtn")));
    m_Application.Frames(1.2);
    Release(Centre(*Find("LookUpBtn")));
    EXPECT_NEAR(slider->Value(), start + 1 / 3.0, 0.05);
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::TiltCamera) > tilts; }));
}

TEST_F(SingleControllerFormTest, ShowsThatTheDroneHasGone) {
    TestDrone drone(m_Application);
    Fly();
    EXPECT_TRUE(Is("online"));
    drone.TurnOff();
    EXPECT_TRUE(drone.Until([&] { return !Is("online"); }));
    ASSERT_TRUE(drone.TurnOn());
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return Is("online"); }));
}

// Drones of other classes may have the same number.
TEST_F(SingleControllerFormTest, TheVisionTestTellsOnlyTheLinkedDrone) {
    TestDrone drone(m_Application);
    drone.TakeSettings();
    SimulatedDrone other({.address = LoopbackAddress(3), .announcePort = m_Application.dronePort});
    ASSERT_TRUE(other.TurnOn());
    AIModule module;
    VideoAISample sample(module, Fly());
    sample.StartClick();
    sample.qrCloseCLick();  // is off
    sample.qrOpenClick();
    sample.qrOpenClick();
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("SingleFlight.QrOn"); }));
    sample.qrCloseCLick();
    EXPECT_TRUE(drone.Until([&] {
        other.Advance(std::chrono::milliseconds(100));
        return drone.TimesHeard(DroneCommand::UseQrMat) == 2;
    }));
    EXPECT_EQ(drone.Heard(DroneCommand::UseQrMat)->type, 1);
    EXPECT_EQ(other.TimesHeard(DroneCommand::UseQrMat), 0);
    sample.StopClick();
    sample.ESCClick();
    EXPECT_TRUE(drone.Until([] { return !IsOpen(); }));
}

}  // namespace
