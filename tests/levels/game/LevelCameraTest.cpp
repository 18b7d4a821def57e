/*
 * Checks the level camera with simulated touches: one finger turns it around the centre of the
 * island, two change its distance. Each step of a gesture is followed by a frame in which the
 * input is updated first and the camera then reacts. The tests compare the camera's offset from
 * the centre, its direction and its field of view.
 */
#include "levels/game/LevelCamera.h"

#include "engine/device/RecordingDevice.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>
#include <QPointingDevice>
#include <QTest>

// A camera that watches an island, and fingers.
struct LevelCameraTest : testing::Test {
    LevelCameraTest() {
        window.resize(800, 600);
        // Away from the origin, so a camera that ignored the centre would fail.
        center.SetPosition({1, 0, 2});
        view.InitLevelCamera(center, camera);
    }
    // Moves a finger by pixels, right and up.
    void Drag(QPoint movement) {
        // Screen y grows downwards, so moving up is subtracted: Drag({0, 50}) ends at (400, 250).
        const QPoint start(400, 300), end(start.x() + movement.x(), start.y() - movement.y());
        // The temporary sequence sends its event when the statement ends, so press, move and
        // release reach the input in separate frames.
        QTest::touchEvent(&window, touchScreen.get()).press(0, start);
        Frame();
        QTest::touchEvent(&window, touchScreen.get()).move(0, end);
        Frame();
        QTest::touchEvent(&window, touchScreen.get()).release(0, end);
        Frame();
    }
    void Spread(int pixels) {
        const QPoint left(350, 300), right(450, 300);
        QTest::touchEvent(&window, touchScreen.get()).press(0, left).press(1, right);
        Frame();
        QTest::touchEvent(&window, touchScreen.get()).stationary(0).move(1, right + QPoint(pixels, 0));
        Frame();
        QTest::touchEvent(&window, touchScreen.get()).release(0, left).release(1, right + QPoint(pixels, 0));
        Frame();
    }
    void Frame() {
        input.Update();
        view.OnLateUpdate(0.02f);
    }
    QVector3D Offset() const { return eye.Position() - center.Position(); }
    // Degrees above the horizon, negative when looking down: a unit vector with y -0.5 gives -30.
    static float Elevation(const QVector3D& direction) {
        return qRadiansToDegrees(std::asin(direction.normalized().y()));
    }

    RecordingDevice& device = RecordingDevice::Install();
    QQuickWindow window;
    Input input{window};
    std::unique_ptr<QPointingDevice> touchScreen{QTest::createTouchDevice()};
    World world;
    Node& center = world.Root().AddChild("Center");
    Node& eye = world.Root().AddChild("Camera");
    Camera& camera = eye.Add<Camera>();
    LevelCamera& view = eye.Add<LevelCamera>();
};

TEST_F(LevelCameraTest, BeginsAtTheLeftAndBehind) {
    EXPECT_LT(Offset().distanceToPoint({-5.998979f, 4, -3.798979f}), 0.0001f);
    EXPECT_LT(eye.Forward().distanceToPoint({0.6123725f, -0.5f, 0.6123725f}), 0.0001f);
    EXPECT_EQ(camera.FieldOfView(), 30);
}

TEST_F(LevelCameraTest, TurnsWithOneFingerButNotBelowOrOverTheIsland) {
    const float before = Elevation(Offset());
    // Fifty pixels up lower the eye by about ten degrees, and its view goes from -30 to -20.
    Drag({0, 50});
    EXPECT_LT(Elevation(Offset()), before - 9);
    EXPECT_NEAR(Elevation(eye.Forward()), -20, 0.1f);

    const QVector3D low = Offset();
    Drag({100, 250});  // too low: it only turns
    EXPECT_NEAR(Offset().y(), low.y(), 0.0001f);
    EXPECT_GT(Offset().distanceToPoint(low), 1);
    EXPECT_NEAR(Offset().length(), low.length(), 0.0001f);

    view.DefaultView();
    EXPECT_NEAR(Elevation(Offset()), before, 0.1f);
}

TEST_F(LevelCameraTest, ComesCloserWithTwoFingers) {
    Spread(-50);
    // Bringing the fingers 50 pixels closer adds 5 to the distance, a tenth per pixel. The next 50
    // would give about 18.1 but stop at 15, and spreading by 100 would give 5 but stops at 8.
    EXPECT_NEAR(Offset().length(), 8.149f + 5, 0.01f);
    Spread(-50);
    EXPECT_NEAR(Offset().length(), 15, 0.0001f);
    Spread(100);
    EXPECT_NEAR(Offset().length(), 8, 0.0001f);
    // The camera itself moves; its field of view isn't used to zoom.
    EXPECT_EQ(camera.FieldOfView(), 30);
}

TEST_F(LevelCameraTest, LeavesADragOnAButtonAlone) {
    Widget button(window.contentItem());
    button.SetTakesTouches(true);
    // The button covers the whole window, so the drag begins on it and must not turn the camera.
    button.setSize({800, 600});
    const QVector3D before = Offset();
    Drag({100, 0});
    EXPECT_EQ(Offset(), before);
}
