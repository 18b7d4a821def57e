#include "base/ScreenTest.h"
#include "engine/scene/SceneManager.h"

// A phone that draws its whole screen anew in every frame is soon empty. So a screen on which nothing happens leaves
// its widgets alone, those that are hidden too.

using IdleScreensTest = ScreenTest;

TEST_F(IdleScreensTest, AreNotDrawnAnew) {
    constexpr int Frames = 10;
    int drawn = 0;
    QObject::connect(&m_Application.window, &QQuickWindow::afterRendering, [&] { ++drawn; });
    for (const UIFormId id :
         {UIFormId::LabForm, UIFormId::SupportForm, UIFormId::SettingsForm, UIFormId::PhotographsForm,
          UIFormId::DeviceForm, UIFormId::UserInfoForm, UIFormId::ConnectForm, UIFormId::StatusForm,
          UIFormId::FormationForm, UIFormId::AdjustForm, UIFormId::StoreForm, UIFormId::SimulationForm,
          UIFormId::StationForm, UIFormId::StationSetupForm, UIFormId::CourseForm}) {
        UGuiForm* form = Open(id);
        m_Application.Frames(4);  // until it has faded in, and tips have gone
        const auto drawFrames = [this] {
            for (int frame = 0; frame < Frames; ++frame) {
                m_Application.Frame();
                QTest::qWait(8);  // as the window does before it draws what has changed
            }
        };
        drawFrames();
        drawn = 0;
        drawFrames();
        EXPECT_LT(drawn, Frames / 2) << form->AssetName().toStdString();
        UIExtension::CloseUIForm(form);
        m_Application.Frame();
    }
}

// Behind the ground of a page the world rests, too. Without a display none of it is drawn, so this asks for what moves.
TEST_F(IdleScreensTest, RestTheWorldBehindTheirGround) {
    GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("Menu"),
                                 [](const QString& error) { EXPECT_EQ(error, ""); });
    m_Application.Frame();
    const QQuickItem* world = m_Application.window.contentItem()->childItems().last();
    const auto isMoving = [&] {
        const auto parts = world->findChildren<QObject*>();
        return std::ranges::any_of(parts, [](const QObject* part) {
            return part->inherits("QQuickAbstractAnimation") && part->property("running").toBool();
        });
    };
    ASSERT_TRUE(isMoving()) << "the drone has its rotors on";
    for (const UIFormId id : {UIFormId::PhotographsForm, UIFormId::DeviceForm, UIFormId::ConnectForm,
                              UIFormId::StatusForm, UIFormId::FormationForm, UIFormId::AdjustForm, UIFormId::StoreForm,
                              UIFormId::StationForm, UIFormId::StationSetupForm, UIFormId::CourseForm}) {
        UGuiForm* form = Open(id);
        m_Application.Frames(0.5);  // until it has faded in
        EXPECT_FALSE(world->isVisible() || isMoving()) << form->AssetName().toStdString();
        UIExtension::CloseUIForm(form);
        m_Application.Frame();
        EXPECT_TRUE(world->isVisible() && isMoving());
    }
}
