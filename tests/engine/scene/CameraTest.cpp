#include "engine/scene/Camera.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
class CameraTest : public testing::Test {
protected:
    CameraTest() {
        m_Camera.SetScreenSize({800, 400});
        m_Camera.SetFieldOfView(90);
        m_Camera.GetNode().SetPosition({1, 2, 3});
    }
    World m_World;
    Camera& m_Camera = m_World.Root().AddChild("Eye").Add<Camera>();
};
}  // namespace

TEST_F(CameraTest, FindsPointsOnTheScreen) {
    struct Case {
        const char* what;
        bool orthographic;
        QVector3D world, screen;
    };
    for (const Case& each : {
             Case{"straight ahead", false, {1, 2, 13}, {400, 200, 10}},
             Case{"upper edge", false, {1, 12, 13}, {400, 400, 10}},
             Case{"lower right corner", false, {21, -8, 13}, {800, 0, 10}},
             Case{"behind", false, {1, 2, -7}, {400, 200, -10}},
             Case{"as large when far", true, {1, 7, 103}, {400, 400, 100}},
         }) {
        m_Camera.SetOrthographic(each.orthographic);
        const QVector3D screen = m_Camera.WorldToScreen(each.world);
        EXPECT_LT((screen - each.screen).length(), 0.01f) << each.what << ": " << screen.x() << ", " << screen.y();
        EXPECT_LT((m_Camera.ScreenToWorld(each.screen) - each.world).length(), 0.01f) << each.what;
    }
}

TEST_F(CameraTest, SendsRaysThroughTouches) {
    m_Camera.GetNode().SetRotation(QQuaternion::fromEulerAngles(20, 130, 0));
    for (const bool orthographic : {false, true}) {
        m_Camera.SetOrthographic(orthographic);
        const Ray ray = m_Camera.ScreenPointToRay({123, 321});
        const QVector3D screen = m_Camera.WorldToScreen(ray.origin + ray.direction * 50);
        EXPECT_NEAR(screen.x(), 123, 0.1);
        EXPECT_NEAR(screen.y(), 321, 0.1);
        EXPECT_GT(screen.z(), 0);
    }
}

TEST_F(CameraTest, IsFoundAsTheMainOne) {
    EXPECT_EQ(m_World.MainCamera(), nullptr);
    m_Camera.GetNode().SetTag("MainCamera");
    EXPECT_EQ(m_World.MainCamera(), &m_Camera);
    m_Camera.GetNode().SetActive(false);
    EXPECT_EQ(m_World.MainCamera(), nullptr);
}
