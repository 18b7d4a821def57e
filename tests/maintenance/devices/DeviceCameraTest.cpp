#include "maintenance/devices/DeviceCamera.h"

#include "engine/device/RecordingDevice.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>
#include <QTest>

struct DeviceCameraTest : testing::Test {
    QQuickWindow window;
    Input input{window};
    World world;
    Node& drone = world.Root().AddChild("Drone");
    Node& eye = world.Root().AddChild("Camera");
    Camera& camera = eye.Add<Camera>();
    DeviceCamera& deviceCamera = eye.Add<DeviceCamera>(drone);

    DeviceCameraTest() {
        RecordingDevice::Install();
        window.resize(1000, 540);
        window.show();
        deviceCamera.SwitchOn();
    }
    ~DeviceCameraTest() override { Device::SetCurrent(nullptr); }

    void Frame() {
        input.Update();
        world.Update(0.02f);
        world.LateUpdate(0.02f);
    }
    // Drags from the middle, again and again, by ten such steps each time.
    void Drag(const QPoint& step, int times) {
        for (; times > 0; --times) {
            QPoint place(500, 270);
            QTest::mousePress(&window, Qt::LeftButton, {}, place);
            Frame();
            for (int i = 0; i < 10; ++i) {
                QTest::mouseMove(&window, place += step);
                Frame();
            }
            QTest::mouseRelease(&window, Qt::LeftButton, {}, place);
            Frame();
        }
    }
    // The sine of the angle at which the drone is seen from above.
    float Steepness() const { return (eye.Position() - drone.Position()).normalized().y(); }
};

TEST_F(DeviceCameraTest, CirclesTheDroneWithinItsLimits) {
    EXPECT_LT((eye.Position() - QVector3D(0, 1, 0)).length(), 1e-5f);
    Drag({0, 20}, 4);
    EXPECT_GT(Steepness(), 0.65f);
    EXPECT_LE(Steepness(), 0.7f);
    Drag({0, -20}, 6);
    EXPECT_GE(Steepness(), -0.5f);
    EXPECT_LT(Steepness(), -0.45f);
    Drag({20, 0}, 3);
    EXPECT_NEAR((eye.Position() - drone.Position()).length(), 0.44f, 1e-3f);
    EXPECT_GT((eye.Forward() - QVector3D(0, 0, -1)).length(), 0.5f);

    deviceCamera.SwitchOn();
    EXPECT_LT((eye.Position() - QVector3D(0, 1, 0)).length(), 1e-5f);
    deviceCamera.FollowFingers(false);
    Drag({10, 10}, 1);
    EXPECT_NEAR(Steepness(), 0, 1e-5f);
}
