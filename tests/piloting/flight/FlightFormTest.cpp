#include "piloting/flight/FlightForm.h"

#include "peers/SimulatedDroneReports.h"
#include "piloting/PilotTest.h"

#include <QUdpSocket>

// Free flight with harmless shots. The template of the screen under the fixture is closed first.
class FlightFormTest : public PilotTest {
protected:
    FlightFormTest() {
        m_Form->Close();
        Open(UIFormId::FlightForm);
    }
    void Hit(TestDrone& drone, const QByteArray& attacker) {
        m_HeardAttacker.clear();
        drone.Acknowledge(DroneCommand::UseLaser, 1, attacker);
        EXPECT_TRUE(Until([&] { return m_HeardAttacker == attacker; }));
        m_Application.Frames(0.3);
    }
    QString HitPoints() const { return TextOf("m_HpVolumeText"); }

private:
    QString m_HeardAttacker;
    const MavlinkListener m_Hits = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_extend_t>(
        [this](const mavlink_plane_ack_extend_t& ack, const EndPoint&) { m_HeardAttacker = ack.extend.ToText(); },
        true);
};

TEST_F(FlightFormTest, CountsOneHitInTwoSecondsAndNoneOfItsOwnLight) {
    TestDrone drone(m_Application);
    const QByteArray own = GameEntry::DroneMgr().LinkedPlane()->SN().toUtf8();
    drone.Acknowledge(DroneCommand::UseLaser);  // a shot of its own
    Hit(drone, own + "-1");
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

TEST_F(FlightFormTest, OnlyTheLinkedDroneTellsOfHits) {
    TestDrone drone(m_Application);
    QUdpSocket stranger;
    ASSERT_TRUE(stranger.bind(LoopbackAddress(9)));
    std::atomic<bool> hasCome = false;
    const MavlinkListener arrival = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_extend_t>(
        [&](const auto&, const auto&) { hasCome = true; }, false);
    const DroneMessage hit = AnswerTo({.command = DroneCommand::UseLaser}, drone.State(), 1, "THEM-1");
    stranger.writeDatagram(hit.ToFrame(0, 1), drone.State().announceTo, m_Application.dronePort);
    EXPECT_TRUE(Until([&] { return hasCome.load(); }));
    m_Application.Frames(0.3);
    EXPECT_EQ(HitPoints(), "300/300");
}

TEST_F(FlightFormTest, ComesBackFiveSecondsAfterTheLastHitPoint) {
    TestDrone drone(m_Application);
    const auto shoot = [&] {
        PressKey(Qt::Key_Space);
        ReleaseKey(Qt::Key_Space);
        m_Application.Frames(0.1);
    };
    const auto shots = [&] {
        return std::ranges::count_if(drone.Commands(), [](const HeardCommand& order) {
            return order.command == DroneCommand::UseLaser && order.type == 0;
        });
    };
    shoot();
    EXPECT_TRUE(Until([&] { return shots() == 1; }));
    for (int hit = 0; hit < 3; ++hit) {
        Hit(drone, "THEM-1");
        if (hit < 2) m_Application.Frames(2);
    }
    EXPECT_EQ(HitPoints(), "0/300");
    EXPECT_EQ(Tip(), Text("21309"));
    shoot();
    Click("m_PhotoOrVideoButton");
    EXPECT_TRUE(Until([&] { return drone.Heard(DroneCommand::TakePhoto).has_value(); }));
    EXPECT_EQ(shots(), 1) << "the drone would have heard of a shot before the photo";
    m_Application.Frames(5);
    EXPECT_EQ(HitPoints(), "300/300");
    shoot();
    EXPECT_TRUE(Until([&] { return shots() == 2; }));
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
