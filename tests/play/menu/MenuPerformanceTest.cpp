#include "play/menu/MenuPerformance.h"

#include "base/TestApplication.h"
#include "base/TestAssets.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Look.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Input.h"
#include "play/menu/MenuCamera.h"

// The workshop behind the menu, as it ships.
class MenuPerformanceTest : public testing::Test {
protected:
    void LoadScene() {
        GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("Menu"),
                                     [](const QString& error) { EXPECT_EQ(error, ""); });
        m_Application.Frames(0.1);
        m_Set = GameEntry::Scene().FindInScenes<MenuPerformance>();
        ASSERT_TRUE(m_Set);
    }
    Node& Find(const char* path) const { return *m_Set->GetNode().Find(path); }
    bool CanOrbit() const { return Find("Camera").Get<MenuCamera>()->AllExist(); }
    static bool IsCovered() { return !Input::Current().WidgetsAt({960, 540}).empty(); }

    std::function<void()> Count(int& calls) {
        return [&calls] { ++calls; };
    }

    TestAssets m_Assets;
    TestApplication m_Application;
    MenuPerformance* m_Set = nullptr;
};

static void ExpectNear(const QVector3D& actual, const QVector3D& expected) {
    EXPECT_LT((actual - expected).length(), 0.01f) << actual.x() << ", " << actual.y() << ", " << actual.z();
}

TEST_F(MenuPerformanceTest, FliesOutThroughTheDoorIntoTheLight) {
    LoadScene();
    const auto exposure = [this] { return Find("Volume").Get<Look>()->Value("postExposure").toFloat(); };
    int calls = 0;
    m_Set->OpenTheDoor(Count(calls));
    EXPECT_TRUE(IsCovered());
    EXPECT_FALSE(CanOrbit());
    m_Application.Frames(1);
    ExpectNear(Find("Drone").Position(), {0, 0.67f, 1.45f});
    EXPECT_NEAR(Find("Drone").Forward().z(), -1, 0.01f);
    m_Application.Frames(1.25);
    EXPECT_GT(Find("Door").Position().y(), 2);
    EXPECT_EQ(calls, 0);
    m_Application.Frames(0.1);
    EXPECT_EQ(calls, 1);
    EXPECT_FLOAT_EQ(exposure(), 10);
    EXPECT_FALSE(IsCovered());
    m_Application.Frames(0.7);  // the flight goes on behind the next screen
    ExpectNear(Find("Drone").Position(), {-0.16f, 0.67f, -6.55f});
    EXPECT_EQ(calls, 1);

    m_Set->ResetMenuPerformance();
    m_Application.Frames(0.1);
    ExpectNear(Find("Drone").Position(), {0, 0.203f, 1.45f});
    ExpectNear(Find("Camera").Position(), {0, 0.18f, 1.89f});
    EXPECT_EQ(Find("Door").Position().y(), 0);
    EXPECT_FLOAT_EQ(exposure(), 0.8f);
    EXPECT_TRUE(CanOrbit());
}

TEST_F(MenuPerformanceTest, TurnsToTheLabTableAndBack) {
    LoadScene();
    int calls = 0;
    m_Set->TurnToLabTable(true, Count(calls));
    m_Application.Frames(0.75);
    EXPECT_EQ(calls, 0);
    m_Application.Frames(0.1);
    EXPECT_EQ(calls, 1);
    m_Application.Frames(0.25);
    const Pose atTheTable = Find("Camera").WorldPose();
    ExpectNear(atTheTable.position, {1.25f, 0.95f, -0.35f});
    EXPECT_FALSE(CanOrbit());

    m_Set->TurnToLabTable(false, {});
    m_Application.Frames(0.9);
    EXPECT_FALSE(CanOrbit());
    m_Application.Frames(0.2);
    EXPECT_TRUE(CanOrbit());
    ExpectNear(Find("Camera").Position(), {0, 0.18f, 1.89f});

    m_Set->LabFormDefaultView();
    ExpectNear(Find("Camera").Position(), atTheTable.position);
    ExpectNear(Find("Camera").Forward(), atTheTable.rotation.rotatedVector({0, 0, 1}));
    EXPECT_FALSE(CanOrbit());
}

TEST_F(MenuPerformanceTest, NeverCallsBackFromAMoveThatAnotherOneBreaksOff) {
    LoadScene();
    const std::function<void()> others[] = {
        [this] { m_Set->OpenTheDoor({}); }, [this] { m_Set->TurnToLabTable(true, {}); },
        [this] { m_Set->TurnToLabTable(false, {}); }, [this] { m_Set->LabFormDefaultView(); },
        [this] { m_Set->ResetMenuPerformance(); }};
    for (const auto& other : others) {
        int calls = 0;
        m_Set->OpenTheDoor(Count(calls));
        m_Application.Frames(0.5);
        other();
        m_Application.Frames(3.5);
        m_Set->TurnToLabTable(true, Count(calls));
        m_Application.Frames(0.5);
        other();
        m_Application.Frames(3.5);
        EXPECT_EQ(calls, 0);
        EXPECT_FALSE(IsCovered());
    }
}

TEST_F(MenuPerformanceTest, StartsASecondFlightFromTheDefaultView) {
    LoadScene();
    int calls = 0;
    m_Set->OpenTheDoor({});
    m_Application.Frames(0.5);
    EXPECT_GT(Find("Camera").Position().y(), 0.3f);
    m_Set->OpenTheDoor(Count(calls));
    ExpectNear(Find("Camera").Position(), {0, 0.18f, 1.89f});
    m_Application.Frames(2.25);
    EXPECT_EQ(calls, 0);
    m_Application.Frames(0.1);
    EXPECT_EQ(calls, 1);
}

TEST_F(MenuPerformanceTest, KnowsWhenAFingerComesDownOnTheDrone) {
    LoadScene();
    const auto hits = [this](const QPoint& place) {
        QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, place);
        Input::Current().Update();
        const bool hit = m_Set->HitDrone();
        Input::Current().Update();
        EXPECT_FALSE(m_Set->HitDrone());  // it lies there since the last frame
        QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, place);
        m_Application.Frames(0.1);
        return hit;
    };
    EXPECT_FALSE(m_Set->HitDrone());
    EXPECT_TRUE(hits({960, 420}));
    EXPECT_FALSE(hits({100, 420}));
    EXPECT_FALSE(hits({960, 900}));
}

TEST_F(MenuPerformanceTest, FliesInASetWithoutDoorAndVolume) {
    m_Assets.Write("Assets/GameMain/Scenes/Menu.json", R"({
        "MenuPerformance": {},
        "children": [
            {"name": "Camera", "tag": "MainCamera", "position": [0, 0, 2], "rotation": [0, 180, 0], "Camera": {},
             "MenuCamera": {}},
            {"name": "Drone", "children": [{"Animator": {"layers": [{"states": {"A": {}}}, {"states": {"B": {}}}]}}]}
        ]})");
    LoadScene();
    int calls = 0;
    m_Set->OpenTheDoor(Count(calls));
    m_Application.Frames(2.35);
    EXPECT_EQ(calls, 1);
    m_Set->ResetMenuPerformance();
    ExpectNear(Find("Drone").Position(), {0, 0.203f, 1.45f});
}
