#include "battle/controller/BaseController.h"

#include "base/TestDrone.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "link/Choices.h"
#include "piloting/PilotTest.h"

namespace {

// The screen of the arena's battle is the one that stands on it; without a room it is nothing more.
class BaseControllerTest : public ScreenTest {
protected:
    BaseController& Fly() { return *Open<BaseController>(UIFormId::BattleControlForm); }
    void Hold(Qt::Key key) {
        QTest::keyPress(&m_Application.window, key);
        m_Application.Frame();
    }
    bool Hears(TestDrone& drone, const HeardSticks& sticks) {
        return drone.Until([&] { return HeardSticks(drone) == sticks; });
    }
};

TEST_F(BaseControllerTest, SteersFinelyNearRest) {
    const BaseController& controller = Fly();
    for (const auto& [stick, value] :
         {std::pair(0.05f, 0), {0.051f, 2}, {0.5f, 250}, {-0.5f, -250}, {-1.f, -1000}, {1.f, 1000}})
        EXPECT_EQ(controller.OnCountStickValue(stick), value) << stick;
}

TEST_F(BaseControllerTest, KeysMoveTheSticksInBothLayouts) {
    TestDrone drone(m_Application);
    Fly();
    EXPECT_EQ(Find("m_LeftStick")->Find<Label>("Txt_T")->Text(), "Up");
    Hold(Qt::Key_W);
    Hold(Qt::Key_J);
    EXPECT_TRUE(Hears(drone, {0, -1000, 1000, 0}));

    GameEntry::Setting().Set(Choice::JapaneseHand, true);
    UIExtension::GetUIForm(UIFormId::BattleControlForm)->OnReveal();
    m_Application.Frame();
    EXPECT_EQ(Find("m_LeftStick")->Find<Label>("Txt_L")->Text(), "Left");
    EXPECT_EQ(Find("m_RightStick")->Find<Label>("Txt_L")->Text(), "Turn left");
    Hold(Qt::Key_W);
    Hold(Qt::Key_J);
    EXPECT_TRUE(Hears(drone, {1000, 0, 0, -1000}));
}

TEST_F(BaseControllerTest, TheSliderTiltsTheCamera) {
    TestDrone drone(m_Application);
    BaseController& controller = Fly();
    auto* slider = Find<CustomSlider>("cameraSlider");
    struct Tilt {
        float value;
        int type, angle;
    };
    for (const auto& [value, type, angle] : {Tilt{0.8f, 0, 50}, {0, 1, 30}, {0.3f, 0, 0}}) {
        slider->SetValue(value);
        const int heard = drone.TimesHeard(DroneCommand::TiltCamera);
        controller.SendCameraSliderValue();
        ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::TiltCamera) > heard; }));
        EXPECT_EQ(drone.Heard(DroneCommand::TiltCamera)->type, type) << value;
        EXPECT_EQ(drone.Heard(DroneCommand::TiltCamera)->data, angle) << value;
    }
}

TEST_F(BaseControllerTest, TellsWhenTheBatteryStateChanges) {
    BaseController& controller = Fly();
    controller.UpdateBattery(29);
    for (const auto& [volume, changes] :
         {std::pair(0, false), {30, true}, {59, false}, {60, true}, {95, false}, {29, true}})
        EXPECT_EQ(controller.UpdateBattery(volume), changes) << volume;
}

// Drones of other classes may have the same number.
TEST_F(BaseControllerTest, StopsNoOtherDrone) {
    TestDrone drone(m_Application);
    SimulatedDrone other({.address = LoopbackAddress(3), .announcePort = m_Application.dronePort});
    ASSERT_TRUE(other.TurnOn());
    other.Lift(100);
    BaseController& controller = Fly();
    controller.Arm();
    controller.Disarm();
    ASSERT_TRUE(drone.Until([&] {
        other.Advance(std::chrono::milliseconds(100));
        return drone.Heard(DroneCommand::Disarm).has_value();
    }));
    EXPECT_EQ(other.TimesHeard(DroneCommand::Arm) + other.TimesHeard(DroneCommand::Disarm), 0);
}

TEST_F(BaseControllerTest, LandsWhenItCloses) {
    TestDrone drone(m_Application);
    Fly().Close();
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::Land) == 1; }));
}

}  // namespace
