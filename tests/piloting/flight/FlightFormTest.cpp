#include "piloting/flight/FlightForm.h"

#include "piloting/PilotTest.h"

// Free flight with harmless shots. The template of the screen under the fixture is closed first.
class FlightFormTest : public PilotTest {
protected:
    FlightFormTest() {
        m_Form->Close();
        Open(UIFormId::FlightForm);
    }
    void Hit(TestDrone& drone, const QByteArray& attacker) {
        drone.Acknowledge(DroneCommand::UseLaser, 1, attacker);
        m_Application.Frames(0.2);
        QTest::qWait(20);
        m_Application.Frames(0.1);
    }
    QString HitPoints() const { return TextOf("m_HpVolumeText"); }
};

TEST_F(FlightFormTest, CountsOneHitInTwoSecondsAndNoneOfItsOwnLight) {
    TestDrone drone(m_Application);
    const QByteArray own = GameEntry::DroneMgr().LinkedPlane()->SN().toUtf8();
    Hit(drone, own + "-1");
    Hit(drone, "");
    EXPECT_EQ(HitPoints(), "300/300");
    Hit(drone, "THEM-1");
    EXPECT_EQ(HitPoints(), "200/300");
    m_Application.Frames(1.2);
    Hit(drone, "THEM-1");
    EXPECT_EQ(HitPoints(), "200/300");
    m_Application.Frames(0.6);
    Hit(drone, "THEM-1");
    EXPECT_EQ(HitPoints(), "100/300");
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::SetLight).has_value(); }));
}

TEST_F(FlightFormTest, ComesBackFiveSecondsAfterTheLastHitPoint) {
    TestDrone drone(m_Application);
    const auto shots = [&] {
        PressKey(Qt::Key_Space);
        ReleaseKey(Qt::Key_Space);
        m_Application.Frames(0.1);
        QTest::qWait(50);
        return std::ranges::count_if(drone.Commands(), [](const HeardCommand& order) {
            return order.command == DroneCommand::UseLaser && order.type == 0;
        });
    };
    EXPECT_EQ(shots(), 1);
    for (int hit = 0; hit < 3; ++hit) {
        Hit(drone, "THEM-1");
        if (hit < 2) m_Application.Frames(2);
    }
    EXPECT_EQ(HitPoints(), "0/300");
    EXPECT_EQ(Tip(), Text("21309"));
    EXPECT_EQ(shots(), 1);
    m_Application.Frames(5);
    EXPECT_EQ(HitPoints(), "300/300");
    EXPECT_EQ(shots(), 2);
}

TEST(FlightFormPictures, Show) {
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        InstallDeviceWithNetwork();
        TestApplication application(Language::Russian, size);
        auto* form = application.Open<FlightForm>(UIFormId::FlightForm);
        TestDrone drone(application, {.battery = 29});
        application.Click(*form->Root()->Find<Button>("m_LockButton"));
        application.Frame();
        application.SavePicture("Flight-" + QString::number(size.width()));
        Device::SetCurrent(nullptr);
    }
}
