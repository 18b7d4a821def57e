#include "base/loading/LoadingProgressEventArgs.h"
#include "engine/frame/StateMachine.h"
#include "piloting/flight/ProcedureDriving.h"
#include "piloting/PilotTest.h"
#include "WaitFor.h"

#include <QQmlComponent>

class PilotVideoTest : public PilotTest {
protected:
    PilotVideoTest() {
        GameEntry::Procedure().SetData("GameMode", GameMode::Aerial);
        GameEntry::Procedure().Start<ProcedureDriving>();
    }
};

TEST_F(PilotVideoTest, NeverTakesTheSticksFromAFlyingPilot) {
    TestDrone drone(m_Application);
    drone.Ignore(DroneCommand::StreamVideo);
    drone.StopVideo();  // it may have been asked already
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return TextOf("m_VideoMaskText") == Text("Flight.VideoIsLost"); }));
    const int times = drone.TimesHeard(DroneCommand::StreamVideo);
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::StreamVideo) >= times + 4; })) << "it gave up";
    EXPECT_FALSE(IsAsked());
    EXPECT_TRUE(m_Form->HasControls());

    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(drone.Until(IsAsked));
    Answer(true);
    drone.AnswerAsUsual(DroneCommand::StreamVideo);
    EXPECT_TRUE(WaitFor([&] {
        drone.Advance(std::chrono::milliseconds(10));
        m_Application.Frame(0.01);
        return Find("m_VideoMaskImage")->Alpha() == 0;
    }));
}

// Who begins with a drone in the air, as after a restart of the application, can land it before any picture comes.
TEST_F(PilotVideoTest, NothingWaitsForItOverADroneThatFlies) {
    TestDrone drone(m_Application);
    Click("m_OpenOrCloseVideoButton");  // none will come
    m_Application.Frame();
    UIExtension::OpenUIForm(UIFormId::LoadingForm);
    m_Application.Frames(1);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::LoadingForm));
    EXPECT_FALSE(m_Form->HasControls());

    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying(); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::LoadingForm));
    EXPECT_TRUE(m_Form->HasControls());
}

TEST_F(PilotVideoTest, CanBeTurnedOnAgainByAPilotWhoGaveItUp) {
    TestDrone drone(m_Application);
    drone.Ignore(DroneCommand::StreamVideo);
    drone.StopVideo();
    ASSERT_TRUE(drone.Until(IsAsked));
    const auto isToldTo = [&](int type) {
        return drone.Until([&] { return drone.Heard(DroneCommand::StreamVideo)->type == type; });
    };
    constexpr int Start = 0, Stop = 1;
    ASSERT_TRUE(isToldTo(Stop));
    Answer(false);
    EXPECT_EQ(TextOf("m_OpenOrCloseVideoText"), Text("Flight.TurnVideoOn"));
    Click("m_OpenOrCloseVideoButton");
    EXPECT_TRUE(isToldTo(Start));
}

TEST_F(PilotVideoTest, StaysCoveredWhenItIsClosedAsItBegins) {
    TestDrone drone(m_Application);
    Click("m_OpenOrCloseVideoButton");
    GameEntry::Event().Fire(m_Form, std::make_unique<LoadingProgressEventArgs>(true));
    m_Application.Frame();
    EXPECT_EQ(Find("m_VideoMaskImage")->Alpha(), 1);
}

// A screen on which a world lies where others show the video.
class WorldPilotForm : public PilotForm {};

class WorldPilotForms : public FormHelper {
public:
    Widget* InstantiateUIForm(const QString&) override {
        QQmlComponent component(&GameEntry::Qml());
        component.setData("import Forms\nPilotControls { hasVideo: false }", {});
        return qobject_cast<Widget*>(component.create());
    }
    std::unique_ptr<FormLogic> CreateUIForm(const QString&) override { return std::make_unique<WorldPilotForm>(); }
};

TEST_F(PilotVideoTest, MayBeMissing) {
    m_Form->Close();
    WorldPilotForms helper;
    FormManager forms(m_Application.window.contentItem(), helper, GameEntry::Event());
    forms.AddUIGroup("Default", 0);
    forms.OpenUIForm("WorldPilotForm", "Default");
    forms.Update(0, 0);
    const auto* form = forms.GetUIForm<WorldPilotForm>();
    ASSERT_TRUE(form);
    EXPECT_FALSE(form->Root()->TryFind<Widget>("m_VideoImage"));

    TestDrone drone(m_Application);
    QTest::keyPress(&m_Application.window, Qt::Key_W);
    EXPECT_TRUE(drone.Until([&] {
        forms.Update(0.1f, 0.1f);
        return HeardSticks(drone).z == 1000;
    }));
}
