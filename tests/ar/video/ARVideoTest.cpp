#include "ar/marker/MarkerDetector.h"
#include "ar/marker/TestPicture.h"
#include "ar/video/ARModule.h"
#include "ar/video/ARView.h"
#include "base/entity/ARGameMode.h"
#include "base/entity/EntityExtension.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/TestDrone.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "peers/SimulatedScenery.h"
#include "piloting/FreeDroneId.h"
#include "WaitFor.h"

// The scene of the AR games without their screens.
class ARVideoTest : public testing::Test {
protected:
    ARVideoTest() { m_Events.Subscribe(this, &ARVideoTest::OnLoadingProgressEventArgs); }
    ~ARVideoTest() override { Device::SetCurrent(nullptr); }

    void Enter(ARGameMode game) {
        GameEntry::Setting().Set(CurrentARGame, game);
        GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("DrivingAR"),
                                     {[](const QString& error) { EXPECT_EQ(error, ""); }});
        m_Application.Frame();
        m_Module = GameEntry::Scene().FindInScenes<ARModule>();
        ASSERT_TRUE(m_Module);
    }
    void OnLoadingProgressEventArgs(const EventSender&, const LoadingProgressEventArgs& e) {
        m_Plays = e.LoadedSuccess;
    }
    // In real time: a drone whose pictures are longer on their way than usual must not count as silent.
    bool Until(TestDrone& drone, const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            drone.Advance(std::chrono::milliseconds(10));
            m_Application.Frame(0.01);
        });
    }
    static Node* OnMarker() { return GameEntry::Scene().FindInScenes<MarkerSettings>()->getARSceneObject(); }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    EventSubscriptions m_Events{GameEntry::Event()};
    ARModule* m_Module = nullptr;
    std::optional<bool> m_Plays;  // the video, as screens are told
};

TEST_F(ARVideoTest, WhatIsBoundToAMarkerStandsOnIt) {
    Enter(ARGameMode::BalloonGame);
    constexpr QSize size(1280, 720);
    const VideoPicture picture = ToVideoPicture(DrawScenery({.height = 0.98}, size));  // the marker is straight ahead
    const std::vector<Marker> markers = MarkerDetector({MarkerDesign()}).processFrame(picture);
    ASSERT_EQ(markers.size(), 1u);
    m_Module->arObjGecPerforms(markers);
    EXPECT_TRUE(m_Module->CodeHide());
    EXPECT_TRUE(OnMarker()->ActiveInHierarchy());

    auto* camera = GameEntry::Scene().FindInScenes<Camera>();
    camera->SetScreenSize(size);
    camera->SetFieldOfView(ARView(size, size).fieldOfView);
    const QVector3D corners[] = {{-0.5, -0.5, 0}, {0.5, -0.5, 0}, {0.5, 0.5, 0}, {-0.5, 0.5, 0}};
    for (int i = 0; i < 4; ++i) {
        const QVector3D seen = camera->WorldToScreen(OnMarker()->ToWorld(corners[i]));
        const QPointF there(seen.x(), size.height() - seen.y());
        EXPECT_LT(QLineF(there, markers[0].points[i]).length(), 3) << i;
    }
    EXPECT_GT(camera->GetNode().Up().y(), 0.99) << "what rises in the world rises up the print";
    EXPECT_LT(camera->GetNode().Forward().z(), -0.99);

    const auto bullets = [] { return GameEntry::Entity().GetEntities("Bullet").size(); };
    EntityExtension::ShowBullet(BulletData::Create(50000));
    m_Application.Frame();
    EXPECT_EQ(bullets(), 1u);
    m_Module->arObjGecPerforms({});
    EXPECT_FALSE(m_Module->CodeHide());
    EXPECT_FALSE(OnMarker()->ActiveInHierarchy());
    EXPECT_EQ(bullets(), 0u);
}

TEST_F(ARVideoTest, TheMarkerIsLostAndFoundInTheLiveVideo) {
    TestDrone drone(m_Application, {.id = FreeDroneId()});
    drone.Lift(100);
    Enter(ARGameMode::BalloonGame);
    ASSERT_TRUE(Until(drone, [&] { return m_Module->CodeHide(); }));
    EXPECT_EQ(m_Plays, true);
    m_Application.SavePicture("ar/LiveVideo");

    drone.State().cameraTilt = -60;
    EXPECT_TRUE(Until(drone, [&] { return !m_Module->CodeHide(); }));
    drone.State().cameraTilt = 0;
    EXPECT_TRUE(Until(drone, [&] { return m_Module->CodeHide(); }));

    // The drone stops, though nobody has asked it to.
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_Swith_RTP(false, uint16_t(plane->PlaneID())));
    EXPECT_TRUE(Until(drone, [&] { return m_Plays == false; }));
    EXPECT_FALSE(m_Module->CodeHide());
    EXPECT_TRUE(Until(drone, [&] { return m_Plays == true && m_Module->CodeHide(); })) << "it began again by itself";

    GameEntry::Scene().UnloadAllScenes();
    EXPECT_TRUE(Until(drone, [&] { return !drone.State().streaming; }));
}

TEST_F(ARVideoTest, NobodyWaitsForTheVideoOfADroneThatIsGone) {
    TestDrone drone(m_Application, {.id = FreeDroneId()});
    drone.Ignore(DroneCommand::StreamVideo);
    Enter(ARGameMode::BalloonGame);
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::StreamVideo) == 1; }));
    EXPECT_FALSE(m_Plays.has_value());
    GameEntry::DroneMgr().Disconnect(GameEntry::DroneMgr().LinkedPlane()->NetDevice());
    EXPECT_TRUE(drone.Until([&] { return m_Plays == false; }));

    drone.AnswerAsUsual(DroneCommand::StreamVideo);
    drone.Link();
    EXPECT_TRUE(Until(drone, [&] { return m_Plays == true; })) << "another one, or the same again";
}

TEST_F(ARVideoTest, TheDodgeGameHoldsTheCameraAndLooksForNothing) {
    TestDrone drone(m_Application, {.id = FreeDroneId()});
    drone.Lift(100);
    Enter(ARGameMode::DodgeGame);
    auto* camera = GameEntry::Scene().FindInScenes<Camera>();
    ASSERT_TRUE(Until(drone, [&] { return m_Plays == true; }));
    camera->SetFieldOfView(20);
    m_Application.Frames(0.5);
    EXPECT_FALSE(m_Module->CodeHide());
    EXPECT_EQ(camera->FieldOfView(), 60);
    EXPECT_EQ(camera->GetNode().LocalRotation(), QQuaternion::fromEulerAngles(-30, 180, 0));
}

TEST(ARViewTest, FillsTheScreenAndShowsTheMiddleOnWiderOnes) {
    const ARView wide({2400, 1080}, {1280, 720}), tall({1000, 1000}, {1280, 720});
    EXPECT_NEAR(wide.fieldOfView, 14.43, 0.01);  // 324 of 720 rows
    EXPECT_EQ(wide.videoRect.size(), QSizeF(1280, 720) * 1080 / 324);
    EXPECT_EQ(wide.videoRect.center(), QPointF(1200, 540));
    EXPECT_NEAR(tall.fieldOfView, 31.42, 0.01);
    EXPECT_EQ(tall.videoRect.height(), 1000);
    EXPECT_EQ(tall.videoRect.center(), QPointF(500, 500));
}
