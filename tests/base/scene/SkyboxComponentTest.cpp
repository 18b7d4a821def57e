/*
 * Loads the Main scene and checks its switch between day and night, its main camera and signs that
 * turn towards the viewer. The constructor loads the scene and runs a frame, but makes no main
 * camera, so a test that needs one calls CameraManager. Switching the sky takes effect at once,
 * while a sign turns only during a frame.
 */
#include "base/scene/SkyboxComponent.h"

#include "base/entity/Layers.h"
#include "base/scene/CameraManager.h"
#include "base/scene/LookAtCamera.h"
#include "base/TestApplication.h"
#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Look.h"
#include "engine/scene/SceneManager.h"

// The flying field of programs and shows, as it ships.
class SkyboxComponentTest : public testing::Test {
protected:
    SkyboxComponentTest() {
        GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("Main"),
                                     [](const QString& error) { EXPECT_EQ(error, ""); });
        m_Application.Frame();
    }
    World& GetWorld() const { return GameEntry::Scene().GetWorld(); }

    TestApplication m_Application;
};

TEST_F(SkyboxComponentTest, TurnsDayIntoNightAndBack) {
    auto* sky = GameEntry::Scene().FindInScenes<SkyboxComponent>();
    ASSERT_TRUE(sky);
    // Both helpers dereference what they find, so the names used below have to exist under the
    // node of the sky.
    const auto find = [&](const char* name) -> Node& { return *sky->GetNode().Find(name); };
    const auto look = [&](const char* name) -> Look& { return *find(name).Get<Look>(); };
    // Night comes twice, to show that day restores what night changed and that the switch can be
    // repeated.
    for (const bool night : {true, false, true}) {
        sky->SwitchToDayOrNight(night);
        EXPECT_EQ(look("Sky").Value("night").toBool(), night);
        EXPECT_EQ(find("MechaFog").Active(), !night);
        EXPECT_FLOAT_EQ(look("DirectionalLight").Value("intensity").toFloat(), night ? 0.7f : 2);
        EXPECT_FLOAT_EQ(look("SubDirectionalLight").Value("intensity").toFloat(), night ? 0.35f : 0.5f);
        // Comparing the result with night checks both directions: black at night, and not black by
        // day.
        EXPECT_EQ(look("MechaGround").GetMaterial().Color("_BaseColor") == QColor(Qt::black), night);
        EXPECT_EQ(look("Buildings").GetMaterial().Color("_TintColor") == QColor(Qt::black), night);
        EXPECT_EQ(look("Ground").GetMaterial().Color("_BaseColor").redF() > 0.5f, night);
    }
    sky->ShowOrHideGrid(false);
    EXPECT_FALSE(find("Ground").Active());
    sky->SwitchToDayOrNight(false);
    // Switching to day must not bring back a grid that was hidden on purpose.
    EXPECT_FALSE(find("Ground").Active());
}

TEST_F(SkyboxComponentTest, IsSeenThroughACameraThatIsMadeOnce) {
    EXPECT_FALSE(GetWorld().MainCamera());
    Camera& camera = CameraManager(GameEntry::Scene()).InitMainCamera(true, false, false);
    EXPECT_EQ(&camera, GetWorld().MainCamera());
    EXPECT_EQ(camera.GetNode().Name(), "MainCamera");
    EXPECT_EQ(camera.FarPlane(), 1000);
    EXPECT_FALSE(camera.Layers().Has(Layers::UI()) || camera.Layers().Has(Layers::Paddle()));
    EXPECT_TRUE(camera.Layers().Has(Layers::Ground()));
    // Starts before the frame, so that errors from creating the looks are recorded.
    const LogCapture log;
    m_Application.Frame();  // creates all looks

    // A second call returns the same camera but sets it up anew: the far plane goes from 1000 to
    // 100, and the ground is no longer seen.
    EXPECT_EQ(&CameraManager(GameEntry::Scene()).InitMainCamera(false, true, true), &camera);
    EXPECT_EQ(camera.FarPlane(), 100);
    EXPECT_FALSE(camera.Layers().Has(Layers::Ground()));
    EXPECT_FALSE(log.Contains(LogLevel::Error, ""));
    GameEntry::Scene().UnloadAllScenes();
    // The camera goes with the scenes, and the world must not keep a pointer to it.
    EXPECT_FALSE(GetWorld().MainCamera());
}

TEST_F(SkyboxComponentTest, HasSignsThatFaceTheViewer) {
    Node& sign = GetWorld().Root().AddChild("Sign");
    sign.Add<LookAtCamera>();
    m_Application.Frame();
    EXPECT_GT(sign.Forward().z(), 0.99f);  // nobody is there
    Camera& camera = CameraManager(GameEntry::Scene()).InitMainCamera(true, false, false);
    // The second place is behind and above the sign, so turning around the vertical axis alone
    // isn't enough.
    for (const QVector3D& place : {QVector3D(3, 0, 0), QVector3D(0, 2, -2)}) {
        camera.GetNode().SetPosition(place);
        m_Application.Frame();
        // The sign stands at the origin, so the normalized place is the direction to the camera.
        // The product of two unit vectors is the cosine of their angle, and 0.999 allows less than
        // three degrees.
        EXPECT_GT(QVector3D::dotProduct(sign.Forward(), place.normalized()), 0.999f);
    }
}
