#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Look.h"
#include "engine/scene/World.h"
#include "engine/scene/WorldMirror.h"

#include <gtest/gtest.h>
#include <QGuiApplication>
#include <QQuick3DObject>
#include <QQuickView>
#include <QTest>

// What the mirror hands to Quick 3D. No picture is needed for this, and offscreen there is none.
namespace {
class WorldMirrorTest : public testing::Test {
protected:
    static bool HasDisplay() { return QGuiApplication::platformName() != "offscreen"; }

    static void SetUpTestSuite() {
        if (HasDisplay()) QQuickWindow::setSceneGraphBackend("rhi");
    }

    WorldMirrorTest() {
        m_View->setResizeMode(QQuickView::SizeRootObjectToView);
        m_View->resize(800, 450);
        m_View->setSource(QUrl("qrc:/Ui/WorldView.qml"));
        m_Mirror = std::make_unique<WorldMirror>(m_World, *m_View->rootObject(), m_Looks);
        m_Camera.GetNode().SetTag("MainCamera");
    }
    Node& AddArrow(const QString& name) {
        Node& node = m_World.Root().AddChild(name);
        node.Add<Look>("Arrow");
        return node;
    }
    QList<QQuick3DObject*> Shown() const {
        QList<QQuick3DObject*> shown;
        for (QQuick3DObject* look : m_View->rootObject()->property("looks").value<QQuick3DObject*>()->childItems()) {
            if (look->property("visible").toBool()) shown << look;
        }
        return shown;
    }

    const QUrl m_Looks = QUrl::fromLocalFile(SOURCE_DIR "/tests/engine/scene/");
    std::unique_ptr<QQuickView> m_View = std::make_unique<QQuickView>();
    World m_World;
    Camera& m_Camera = m_World.Root().AddChild("Eye").Add<Camera>();
    std::unique_ptr<WorldMirror> m_Mirror;
};
}  // namespace

TEST_F(WorldMirrorTest, HangsInWhatTheCameraShows) {
    Node& drone = AddArrow("drone");
    Node& label = AddArrow("label");
    label.SetLayer(LayerId("UI"));
    m_Camera.SetLayers(LayerMask::AllBut({LayerId("UI")}));
    m_Mirror->Update();
    ASSERT_EQ(Shown().size(), 1);
    const QPointer<QObject> look = Shown().front();

    drone.SetActive(false);
    m_Mirror->Update();
    EXPECT_EQ(Shown().size(), 0);
    drone.SetActive(true);
    m_Mirror->Update();
    EXPECT_EQ(Shown().size(), 1);
    EXPECT_TRUE(look);  // was hidden, not made anew

    drone.Destroy();
    m_Mirror->Update();
    EXPECT_FALSE(look);

    Camera& other = m_World.Root().AddChild("Other").Add<Camera>();
    m_Mirror->SetCamera(other);
    m_Mirror->Update();
    EXPECT_EQ(Shown().size(), 1);
}

TEST_F(WorldMirrorTest, TurnsPosesAndPassesOnProperties) {
    Node& drone = AddArrow("drone");
    Material& material = drone.Get<Look>()->GetMaterial();
    material.AddColor("_EmissionColor", Qt::black);
    material.SetEmissionIntensity(1024);
    drone.SetPosition({1, 2, 3});
    drone.SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
    m_Mirror->Update();
    const QObject& look = *Shown().front();
    EXPECT_EQ(look.property("position").value<QVector3D>(), QVector3D(1, 2, -3));
    const auto ahead = look.property("forward").value<QVector3D>();  // in Quick 3D's axes
    EXPECT_NEAR(ahead.x(), 1, 1e-5f);

    material.SetColor("_EmissionColor", QColor::fromRgbF(1024, 512, 0));
    m_Mirror->Update();
    EXPECT_EQ(look.property("emissionColor").value<QColor>(), QColor(Qt::black));
    material.SetShines(true);
    m_Mirror->Update();
    EXPECT_EQ(look.property("emissionColor").value<QColor>().name(), "#ff8000");
    drone.Get<Look>()->SetValue("label", "12");
    m_Mirror->Update();
    EXPECT_EQ(look.property("label"), "12");
}

TEST_F(WorldMirrorTest, NamesFaultyLooksOnce) {
    AddArrow("drone").Get<Look>()->SetValue("lable", "12");
    m_World.Root().AddChild("first").Add<Look>("Nowhere");
    m_World.Root().AddChild("second").Add<Look>("Nowhere");
    LogCapture log;
    m_Mirror->Update();
    m_Mirror->Update();
    EXPECT_EQ(Shown().size(), 1);
    EXPECT_EQ(log.Lines().size(), 2u);
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "lable"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "\"Nowhere\""));
}

TEST_F(WorldMirrorTest, OutlivesItsView) {
    AddArrow("drone");
    m_Mirror->Update();
    m_View.reset();
    AddArrow("other");
    m_Mirror->Update();
}

TEST_F(WorldMirrorTest, UsesTheEnvironmentOfALookWhileThatExists) {
    const auto environment = [this] { return m_View->rootObject()->property("environment").value<QObject*>(); };
    const QObject* usual = environment();
    Node& sky = m_World.Root().AddChild("Sky");
    sky.Add<Look>("Sky");
    m_Mirror->Update();
    EXPECT_NE(environment(), usual);
    sky.Destroy();
    m_Mirror->Update();
    EXPECT_EQ(environment(), usual);
}

// The picture itself, where there is a display:
// QT_QPA_PLATFORM=xcb xvfb-run -s "-screen 0 1280x720x24" engine_test --gtest_filter=WorldMirrorTest.Draws*
TEST_F(WorldMirrorTest, DrawsThingsWhereTheCameraFindsThem) {
    if (!HasDisplay()) GTEST_SKIP() << "a View3D stays empty without a display";
    const std::map<QString, QVector3D> places{{"red", {-1.5f, 0, 0}}, {"lime", {0, 0, 4}}, {"blue", {1.5f, 0.7f, 1}}};
    for (const auto& [color, place] : places) {
        Node& arrow = AddArrow(color);
        arrow.Get<Look>()->GetMaterial().AddColor("_BaseColor", QColor(color));
        arrow.SetPosition(place);
        arrow.SetRotation(QQuaternion::fromEulerAngles(0, 45, 0));
    }
    m_World.Root().AddChild("Sky").Add<Look>("Sky");
    m_Camera.SetBackground("navy");
    m_Camera.GetNode().SetPosition({1, 2, -4});
    m_Camera.GetNode().LookAt({0, 0, 0});
    m_View->show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(m_View.get()));
    for (const bool showsSky : {true, false, true}) {
        m_Camera.SetShowsSky(showsSky);
        m_Camera.SetOrthographic(!showsSky);
        m_Mirror->Update();
        const QImage picture = m_View->grabWindow();
        picture.save(showsSky ? "perspective.png" : "orthographic.png");
        EXPECT_EQ(picture.pixelColor(5, 5), QColor(showsSky ? "skyblue" : "navy"));
        for (const auto& [color, place] : places) {
            const QVector3D point = m_Camera.WorldToScreen(place);
            EXPECT_EQ(picture.pixelColor(int(point.x()), int(450 - point.y())), QColor(color)) << color.toStdString();
        }
    }
}
