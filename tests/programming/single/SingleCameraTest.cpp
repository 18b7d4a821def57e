#include "programming/single/SingleCamera.h"

#include "engine/device/RecordingDevice.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>
#include <QPointingDevice>
#include <QTest>

// A camera that watches a drone which looks ahead, and fingers.
struct SingleCameraTest : testing::Test {
    SingleCameraTest() {
        window.resize(800, 600);
        view.InitSingleCamera(drone, camera);
    }
    // Moves the first finger by pixels, right and up.
    void Drag(QPoint movement) {
        const QPoint start(400, 300), end(start.x() + movement.x(), start.y() - movement.y());
        QTest::touchEvent(&window, touchScreen.get()).press(0, start);
        input.Update();
        view.OnLateUpdate(0.02f);
        QTest::touchEvent(&window, touchScreen.get()).move(0, end);
        input.Update();
        view.OnLateUpdate(0.02f);
        QTest::touchEvent(&window, touchScreen.get()).release(0, end);
        input.Update();
    }
    static float Elevation(const QVector3D& offset) { return qRadiansToDegrees(std::asin(offset.normalized().y())); }
    QVector3D Offset() const { return eye.Position() - drone.Position(); }

    RecordingDevice& device = RecordingDevice::Install();
    QQuickWindow window;
    Input input{window};
    std::unique_ptr<QPointingDevice> touchScreen{QTest::createTouchDevice()};
    World world;
    Node& drone = world.Root().AddChild("Drone");
    Node& eye = world.Root().AddChild("Camera");
    Camera& camera = eye.Add<Camera>();
    SingleCamera& view = eye.Add<SingleCamera>();
};

TEST_F(SingleCameraTest, BeginsBehindAndAboveTheDrone) {
    EXPECT_NEAR(Offset().y(), 2.1131f, 0.001f);
    EXPECT_NEAR(Offset().z(), -4.5315f, 0.001f);
    EXPECT_NEAR(QVector3D::dotProduct(eye.Forward(), -Offset().normalized()), 1, 0.0001f);
    EXPECT_EQ(camera.FieldOfView(), 60);
}

TEST_F(SingleCameraTest, OrbitsWithOneFingerButNotBelowOrOverTheDrone) {
    Drag({0, 10});
    EXPECT_NEAR(Elevation(Offset()), 23, 0.1f);
    Drag({0, 250});
    EXPECT_NEAR(Elevation(Offset()), 23, 0.1f);
    Drag({50, 0});
    EXPECT_LT(Offset().x(), -0.5f);
    EXPECT_NEAR(Offset().length(), 5, 0.001f);
}

TEST_F(SingleCameraTest, FollowsTheDroneUnlessItLooksFromAbove) {
    drone.SetPosition({3, 1, 4});
    view.OnLateUpdate(0.02f);
    EXPECT_NEAR(Offset().length(), 5, 0.001f);
    view.UpdateViewMode(ViewMode::TopView);
    drone.SetPosition({});
    view.OnLateUpdate(0.02f);
    EXPECT_EQ(eye.Position(), QVector3D(3, 6, 4));
    view.UpdateViewMode(ViewMode::Roaming);
    EXPECT_NEAR(Offset().length(), 5, 0.001f);
    view.UpdateViewMode(ViewMode::Roaming);
    EXPECT_NEAR(Offset().length(), 10, 0.001f);
    view.UpdateViewMode(ViewMode::FPVView);
    drone.Place({1, 1, 1}, QQuaternion::fromEulerAngles(0, 90, 0));
    drone.SetLocalScale({2, 2, 2});
    view.OnLateUpdate(0.02f);
    EXPECT_NEAR(eye.Position().x(), 1 - 2 * 0.072f, 0.0001f) << "behind a drone of twice the size";
    EXPECT_NEAR(eye.Forward().x(), 1, 0.0001f);
}

TEST_F(SingleCameraTest, LeavesADragThatBeganOnAButtonAlone) {
    Widget button(window.contentItem());
    button.SetTakesTouches(true);
    button.setPosition({390, 290});
    button.setSize({20, 20});
    const QVector3D before = Offset();
    Drag({100, 0});
    EXPECT_EQ(Offset(), before);
}
