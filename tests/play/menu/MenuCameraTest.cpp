#include "play/menu/MenuCamera.h"

#include "engine/device/RecordingDevice.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>
#include <QPointingDevice>
#include <QTest>

// A camera that looks slightly up at a drone, as in the menu.
struct MenuCameraTest : testing::Test {
    QQuickWindow window;
    Input input{window};
    std::unique_ptr<QPointingDevice> touchScreen{QTest::createTouchDevice()};
    World world;
    Node& drone = world.Root().AddChild("Drone");
    Node& eye = world.Root().AddChild("Camera");
    Camera& camera = eye.Add<Camera>();
    MenuCamera& menuCamera = eye.Add<MenuCamera>();

    MenuCameraTest() {
        RecordingDevice::Install().info.kind = DeviceKind::Android;
        window.resize(1000, 800);
        window.show();
        drone.SetPosition({0, 0.203f, 1.45f});
        eye.Place({0, 0.18f, 1.89f}, QQuaternion::fromEulerAngles(-13.23f, 180, 0));
        Frame();
    }
    ~MenuCameraTest() override { Device::SetCurrent(nullptr); }

    void Frame() {
        input.Update();
        world.Update(0.02f);
        world.LateUpdate(0.02f);
    }
    QTest::QTouchEventSequence Touch() { return QTest::touchEvent(&window, touchScreen.get()); }

    // One finger comes down in the middle, moves in steps and leaves.
    void Drag(const QPoint& step, int steps) {
        QPoint place(500, 400);
        Touch().press(1, place);
        Frame();
        for (int i = 0; i < steps; ++i) {
            place += step;
            Touch().move(1, place);
            Frame();
        }
        Touch().release(1, place);
        Frame();
        Frame();
    }
    QVector3D FromLookPoint() const { return eye.Position() - LookPoint; }
    float Elevation() const { return qRadiansToDegrees(std::asin(FromLookPoint().normalized().y())); }
    float Heading() const { return qRadiansToDegrees(std::atan2(FromLookPoint().x(), FromLookPoint().z())); }

    static constexpr QVector3D LookPoint{0, 0.2834f, 1.45f};  // on the line of sight, above the drone
};

TEST_F(MenuCameraTest, TurnsAroundTheLookPointWithOneFinger) {
    EXPECT_LT((menuCamera.GetLookPoint() - LookPoint).length(), 1e-3f);
    EXPECT_NEAR(Elevation(), -13.23f, 0.1f);
    Drag({10, 0}, 20);
    EXPECT_NEAR(Heading(), 20, 0.1f);  // a tenth of a degree for each pixel
    Drag({0, 10}, 30);                 // down
    EXPECT_NEAR(Elevation(), 30 - 13.23f, 0.2f);
    EXPECT_NEAR(Heading(), 20, 0.1f);
    EXPECT_NEAR(FromLookPoint().length(), 0.452f, 1e-3f);
    EXPECT_GT(QVector3D::dotProduct(eye.Forward(), -FromLookPoint().normalized()), 0.9999f);
}

TEST_F(MenuCameraTest, StopsAboveAndBelowTheDroneAndStillTurns) {
    Drag({10, 10}, 100);
    EXPECT_NEAR(Elevation(), 75.5f, 1);
    EXPECT_NEAR(Heading(), 100, 0.5f);
    Drag({-10, -10}, 100);
    EXPECT_NEAR(Elevation(), -11, 1);
    EXPECT_NEAR(Heading(), 0, 0.5f);
}

TEST_F(MenuCameraTest, ZoomsWithTwoFingersOrTheWheel) {
    Touch().press(1, {400, 400}).press(2, {600, 400});
    Frame();
    Touch().move(1, {440, 400}).move(2, {560, 400});
    Frame();
    EXPECT_FLOAT_EQ(camera.FieldOfView(), 45 + 80 / 100.f * 0.02f * 500);  // fingers that close in widen the view
    Touch().stationary(1).stationary(2).press(3, {700, 700});
    Frame();
    const float before = camera.FieldOfView();
    const QVector3D place = eye.Position();
    Touch().move(1, {300, 300}).move(2, {700, 400}).stationary(3);
    Frame();
    EXPECT_EQ(camera.FieldOfView(), before);  // three fingers mean nothing
    EXPECT_EQ(eye.Position(), place);
    Touch().release(1, {300, 300}).release(2, {700, 400}).release(3, {700, 700});
    Frame();
    Frame();

    for (int notch = 0; notch < 20; ++notch) {
        QWheelEvent wheel({500, 400}, {500, 400}, {}, {0, 120}, {}, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&window, &wheel);
        Frame();
    }
    EXPECT_EQ(camera.FieldOfView(), 30);  // and no closer
}

TEST_F(MenuCameraTest, StandsStillWhileAFingerIsOnAButtonOrAMoveRuns) {
    const QVector3D place = eye.Position();
    {
        Widget button;
        button.setParentItem(window.contentItem());
        button.setSize({1000, 800});
        button.SetTakesTouches(true);
        Drag({10, 10}, 10);
        EXPECT_EQ(eye.Position(), place);
    }
    menuCamera.DefaultView(false);
    Drag({10, 10}, 10);
    EXPECT_LT((eye.Position() - place).length(), 1e-3f);
    menuCamera.DefaultView(true);
    Drag({10, 10}, 10);
    EXPECT_GT((eye.Position() - place).length(), 0.05f);
    menuCamera.DefaultView(true);
    EXPECT_LT((eye.Position() - place).length(), 1e-3f);
}
