#include "base/QuitGuard.h"
#include "engine/ui/RowList.h"
#include "formation/SwarmTest.h"
#include "formation/tiles/FormationItem.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::ElementsAre;
using enum DroneCommand;

namespace {

// Three drones that hold the chosen show.
class TakeOffTest : public SwarmTest {
protected:
    TakeOffTest() : SwarmTest(3) {
        ChooseShow(3, 20);
        Upload("m_UploadButton");
    }

    void Upload(const char* button) {
        Click(button);
        ASSERT_TRUE(PassUntil([&] { return Message().contains("Succeeded"); }));
        ClickInDialog("m_ConfirmButton");
        Pass(1.5);  // they report what they hold
    }

    // Goes through the check as a user does who has placed all drones.
    void Check(FormationProgress result = FormationProgress::Allready) {
        Click("m_TakeOffCheckButton");
        Click("m_ConfirmPlacementButton");
        ASSERT_TRUE(PassUntil([&] { return Find("m_LargeDialog")->Find<Button>("m_RetryButton")->Active(); }));
        ClickInDialog("m_ConfirmButton");
        m_Application.Frame();
        ASSERT_EQ(m_Form->CurrentFormationProgress(), result);
    }
    void SynchronizeClocks() {
        Click("m_TakeOffButton");
        ASSERT_TRUE(Until([&] { return Message() == Text("60101", 3, 0); })) << Message().toStdString();
        Pass(2);
        ClickInDialog("m_ConfirmButton");
        Pass(2);
    }
    // Returns the moment of take-off in milliseconds of Unix time.
    qint64 ConfirmDelay(int seconds) {
        Type("m_TakeOffDelayInputField", QString::number(seconds));
        const qint64 now = m_Application.clock.Now().toMSecsSinceEpoch();
        Click("m_ConfirmModifyTakeOffDelayButton");
        return now + seconds * 1000;
    }
    // From the check on until all are in the air.
    void FlyShow() {
        Check();
        SynchronizeClocks();
        ConfirmDelay(3);
        ASSERT_TRUE(PassUntil([&] { return AllFly(true) && !Shows("m_CountDownPanel"); }));
    }
    // Who wants to return is asked nothing, but reads why that has to wait.
    void ExpectRefusalToLeave(const char* reason) {
        Click("m_ReturnButton");
        Pass(0.5);
        const auto* dialog = static_cast<DialogForm*>(UIExtension::GetUIForm(UIFormId::DialogForm));
        ASSERT_TRUE(dialog);
        EXPECT_EQ(dialog->DialogMode(), 1);
        EXPECT_EQ(dialog->Root()->Find<Label>("m_MessageText")->Text(), Text(reason));
    }
    bool AllFly(bool fly) const {
        return std::ranges::all_of(m_Drones, [fly](const auto& drone) { return drone.Flight().Airborne() == fly; });
    }
};

TEST_F(TakeOffTest, TheWholeSwarmFliesItsShowAndLands) {
    Check();
    SynchronizeClocks();
    const qint64 moment = ConfirmDelay(4);
    EXPECT_TRUE(Shows("m_CountDownPanel"));
    ASSERT_TRUE(PassUntil([&] { return AllFly(true); }));
    for (const SimulatedDrone& drone : m_Drones) {
        EXPECT_NEAR(MomentIn(*drone.Heard(BeginShow)), moment, 50);
        EXPECT_TRUE(drone.Heard(SetOrigin) && drone.Heard(PrepareShow));
    }
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Flight().Height() > 99; }));
    EXPECT_NEAR(-m_Drones[2].Flight().Y(), 100, 1) << "the third drone dances a metre to the right of the first";
    EXPECT_EQ(m_Drones[2].Light(), QColor(0, 255, 0));
    EXPECT_TRUE(PassUntil([&] { return AllFly(false); }));
    EXPECT_TRUE(PassUntil([&] { return Shows("m_TakeOffCheckButton"); })) << "a show may end elsewhere than it began";
}

TEST_F(TakeOffTest, DronesShowTheirNumbersOneAfterAnother) {
    Click("m_TakeOffCheckButton");
    Click("m_ConfirmPlacementButton");
    const auto shines = [](const SimulatedDrone& drone) { return drone.State().lightMode == 32; };
    ASSERT_TRUE(PassUntil([&] { return shines(m_Drones[1]); }));
    EXPECT_FALSE(shines(m_Drones[0]) || shines(m_Drones[2]));
    EXPECT_EQ(Find("m_LargeDialog")->property("planeId"), "1");
    ClickInDialog("m_CancelButton");
    Pass(0.1);
    EXPECT_THAT(TimesHeard(CancelLight), ElementsAre(2, 1, 1));
    EXPECT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::AbortTakeOffCheck);
    Pass(3);
    EXPECT_EQ(Message(), "");
    EXPECT_THAT(TimesHeard(SetLight), ElementsAre(1, 1, 0));
}

TEST_F(TakeOffTest, ADroneThatAnswersTooLateIsToldTheTimeAgain) {
    Check();
    m_Drones[0].Ignore(SetClock);
    m_Drones[1].Ignore(SetClock);
    Click("m_TakeOffButton");
    ASSERT_TRUE(Until([&] { return TimesHeard(SetClock) == std::vector{1, 1, 1}; }));
    const qint64 firstTold = MomentIn(*m_Drones[0].Heard(SetClock));
    m_Application.clock.Advance(0.25);
    m_Drones[0].Acknowledge(SetClock);
    m_Drones[0].AnswerAsUsual(SetClock);
    ASSERT_TRUE(Until([&] { return m_Drones[0].TimesHeard(SetClock) == 2; }));
    EXPECT_GE(MomentIn(*m_Drones[0].Heard(SetClock)) - firstTold, 250);
    m_Drones[1].Acknowledge(SetClock);  // no better for the new time that another drone was told
    ASSERT_TRUE(Until([&] { return m_Drones[1].TimesHeard(SetClock) == 2; }));
    Pass(10);
    EXPECT_EQ(Message(), Text("60101", 2, 1)) << "the second was silent to the end";
}

TEST_F(TakeOffTest, WhoTapsOnWhereCancelWasSendsNobodyOff) {
    Check();
    m_Drones[0].Ignore(SetClock);
    Click("m_TakeOffButton");
    ASSERT_TRUE(Until([&] { return m_Drones[0].Heard(SetClock).has_value(); }));
    m_Application.window.grabWindow();  // the buttons take their places when they are drawn
    const QPoint place = Centre(*Find("m_LargeDialog")->Find<Button>("m_CancelButton")) + QPoint(60, 0);
    const auto tapOn = [&] {
        m_Application.window.grabWindow();
        for (int tap = 0; tap < 4; ++tap) {
            QTest::mouseClick(&m_Application.window, Qt::LeftButton, {}, place, 500);
            Pass(0.4);
        }
    };
    const QString question = Text("60101", 3, 0);
    m_Drones[0].Acknowledge(SetClock);
    ASSERT_TRUE(Until([&] { return Message() == question; }));
    tapOn();
    EXPECT_EQ(Message(), question);
    Pass(0.4);
    ClickInDialog("m_ConfirmButton");
    ASSERT_TRUE(Shows("m_TakeOffDelayPanel"));
    tapOn();
    EXPECT_TRUE(Shows("m_TakeOffDelayPanel"));
}

TEST_F(TakeOffTest, APhoneThatCorrectsItsTimeLiftsNobodyEarly) {
    Check();
    SynchronizeClocks();
    m_Application.clock.SetNow(m_Application.clock.Now().addSecs(-3600));
    const qint64 moment = ConfirmDelay(10) + 3'600'000;  // by the time that the drones were told
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(BeginShow) == std::vector{1, 1, 1}; }));
    EXPECT_NEAR(MomentIn(*m_Drones[0].Heard(BeginShow)), moment, 50);
}

TEST_F(TakeOffTest, AMomentThatHasPassedIsToldToNobody) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(3);
    Pass(1.5);
    m_Application.clock.Advance(2);  // the phone slept
    Pass(1);
    EXPECT_THAT(TimesHeard(PrepareShow), Each(1));
    EXPECT_THAT(TimesHeard(BeginShow), Each(0));
    EXPECT_EQ(Tip(), Text("Formation.TakeOffMissed"));
}

TEST_F(TakeOffTest, WhoDoesNotSeeTheMatStaysOnTheGround) {
    Check();
    SynchronizeClocks();
    m_Drones[1].State().sensorsHealthy &= ~SimulatedDroneState::QrPositioning;
    Pass(1);
    ConfirmDelay(3);
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    EXPECT_THAT(TimesHeard(PrepareShow), Each(1));
    EXPECT_THAT(TimesHeard(BeginShow), ElementsAre(1, 0, 1));
}

TEST_F(TakeOffTest, LandingReachesDronesWhoseMomentIsToCome) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(15);
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    m_Drones[0].Lift(100);  // somebody took off too early
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    Click("m_TakeOffButton");
    Pass(2);
    EXPECT_THAT(TimesHeard(Land), Each(3));
    ASSERT_TRUE(PassUntil([&] { return !m_Form->PilotInFlight(); }));
    EXPECT_TRUE(Find("m_TakeOffButton")->property("flying").toBool()) << "no second show before the first is over";
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{6, 6, 6}; }));
    EXPECT_TRUE(PassUntil([&] { return AllFly(false); }));
}

TEST_F(TakeOffTest, LandingComesBeforeAnOrderToBegin) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(10);
    m_Drones[0].Lift(100);
    for (SimulatedDrone& drone : m_Drones) drone.Advance(std::chrono::seconds(1));  // the console hears of it
    ASSERT_TRUE(Until([&] { return m_Form->PilotInFlight(); }));
    Click("m_TakeOffButton");
    Pass(4);
    EXPECT_THAT(TimesHeard(BeginShow), Each(0));
    EXPECT_THAT(TimesHeard(Land), Each(3));
}

TEST_F(TakeOffTest, NobodyLeavesDronesThatAreAboutToFly) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(20);
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    EXPECT_FALSE(m_Form->PilotInFlight());
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    ExpectRefusalToLeave("90025");
    Answer(true);
    EXPECT_TRUE(m_Form->IsOpen());
}

TEST_F(TakeOffTest, NobodyLeavesDronesThatWereToldToFlyWhileTheQuestionWasOpen) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(20);
    Click("m_ReturnButton");
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    Answer(true);
    Pass(0.5);
    EXPECT_TRUE(m_Form->IsOpen());
    EXPECT_TRUE(m_Drones[0].Linked());
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::DialogForm)) << "it says why";
}

TEST_F(TakeOffTest, TheDelayKeepsToItsLimits) {
    Check();
    SynchronizeClocks();
    EXPECT_EQ(Typed("m_TakeOffDelayInputField"), "3");
    for (const auto& [typed, taken] : std::map<QString, QString>{{"1", "3"}, {"45", "30"}, {"", "3"}, {"12", "12"}}) {
        Type("m_TakeOffDelayInputField", typed);
        Find<InputField>("m_TakeOffDelayInputField")->DeactivateInputField();
        m_Application.Frame();
        EXPECT_EQ(Typed("m_TakeOffDelayInputField"), taken) << typed.toStdString();
    }
}

TEST_F(TakeOffTest, ASwarmThatIsNotFitStaysOnTheGround) {
    Check();
    struct Case {
        const char* fault;
        std::function<void(SimulatedDroneState&)> change;
        const char* tip;
    };
    const Case cases[]{
        {"another firmware", [](auto& drone) { drone.firmwareVersion = 1149; }, "60048"},
        {"another show", [](auto& drone) { drone.danceId = 5; }, "60070"},
        {"doesn't see the mat", [](auto& drone) { drone.sensorsHealthy &= ~SimulatedDroneState::QrPositioning; },
         "60115"},
    };
    for (const auto& [fault, change, tip] : cases) {
        const SimulatedDroneState before = m_Drones[1].State();
        change(m_Drones[1].State());
        Pass(1.5);
        Click("m_TakeOffButton");
        Pass(0.1);
        EXPECT_EQ(Tip(), Text(tip)) << fault;
        EXPECT_EQ(Message(), "") << fault;
        m_Drones[1].State() = before;
    }
    m_Drones[1].State().battery = 5;
    Pass(1.5);
    Click("m_TakeOffButton");
    EXPECT_TRUE(IsAsked()) << "a low battery is the user's decision";
    EXPECT_THAT(TimesHeard(SetClock), Each(0));
}

// A show that is made again keeps its number, which is all that drones report of it.
TEST_F(TakeOffTest, NobodyFliesAnOldShowAmongNewOnes) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"refuses the new one", [&] { m_Drones[1].Answer(AcceptFile, 5); }},
        {"is silent", [&] { m_Drones[1].Ignore(AcceptFile); }}};
    for (float secondsUp = 6; const auto& [fault, fail] : cases) {
        SCOPED_TRACE(fault);
        ChooseShow(3, secondsUp++);
        fail();
        Upload("m_ReUploadButton");
        Check(FormationProgress::TakeOffCheck);
        EXPECT_EQ(m_Form->FormationItems()[1]->Root().property("readiness"), 2);
        m_Drones[1].AnswerAsUsual(AcceptFile);
        Upload("m_ReUploadButton");  // the others have it already
        Check();
        EXPECT_EQ(m_Form->FormationItems()[1]->Root().property("readiness"), 1);
    }
    std::swap(m_Drones[1].State().id, m_Drones[2].State().id);
    Pass(2);
    Click("m_TakeOffButton");
    Pass(0.1);
    EXPECT_EQ(Tip(), Text("60074")) << "each would fly the other's part";
    EXPECT_EQ(Message(), "");
}

TEST_F(TakeOffTest, TheCheckSaysWhatIsWrongAndNoMore) {
    m_Drones[1].State().battery = 7;
    m_Drones[2].State().danceId = 0;
    Pass(1.5);
    const auto faults = [this] {
        Check(FormationProgress::TakeOffCheck);
        QStringList texts;
        for (const Widget* row : Find<RowList>("m_CheckResultsParent")->Rows())
            if (!row->property("success").toBool()) texts += row->Find<Label>("m_Text")->Text();
        return texts;
    };
    EXPECT_EQ(faults(), (QStringList{"Drone 1: Low battery", Text("60070")}));
    m_Drones[2].State().id = 7;
    Pass(1.5);
    EXPECT_EQ(faults()[1], "Drone 7: " + Text("Formation.NotInShow")) << "no upload would help";
}

TEST_F(TakeOffTest, TheCountDownCanBeStopped) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(15);
    Click(*m_Form->FormationItems()[0]->Root().Find<Button>("m_BackgroundButton"));
    Pass(1.2);  // no button there begins anything before
    EXPECT_FALSE(Find("m_DetailPanel")->Find<Button>("m_TakeOffButton")->Interactable()) << "nor does one start alone";
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    m_Application.SavePicture("formation/count-down");
    Click("m_TakeOffButton");
    Pass(1);
    EXPECT_FALSE(Shows("m_CountDownPanel"));
    EXPECT_THAT(TimesHeard(Land), Each(3));
    EXPECT_EQ(Tip(), Text("Formation.MayLift"));
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{6, 6, 6}; })) << "they lift off all the same";
    EXPECT_TRUE(PassUntil([&] { return AllFly(false); }));
}

TEST_F(TakeOffTest, ADroneThatIsLostInTheCountDownDelaysNoStop) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(30);
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Heard(BeginShow).has_value(); }));
    m_Drones[1].RefuseLinks();
    m_Drones[1].EndLink();
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); })) << "it may fly, for all that is known";
    Click("m_TakeOffButton");
    EXPECT_TRUE(PassUntil([&] { return TimesHeard(Land) == std::vector{3, 0, 3}; }));
    EXPECT_FALSE(IsAsked());
}

TEST_F(TakeOffTest, DronesThatLandedInMidShowArePlacedAnew) {
    FlyShow();
    Pass(5);
    Click("m_TakeOffButton");
    Answer(true);
    ASSERT_TRUE(PassUntil([&] { return AllFly(false) && !m_Form->PilotInFlight(); }));
    Pass(1);
    EXPECT_FALSE(Shows("m_TakeOffButton"));
    Click("m_TakeOffCheckButton");
    EXPECT_TRUE(Shows("m_PlacementPanel"));
}

TEST_F(TakeOffTest, ADroneThatMissedTheLandingLandsWhenItIsBack) {
    FlyShow();
    m_Drones[1].RefuseLinks();
    m_Drones[1].EndLink();
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    Click("m_TakeOffButton");
    Answer(true);
    ASSERT_TRUE(m_Drones[1].AcceptLinks());
    ASSERT_TRUE(PassUntil([&] { return m_Drones[1].Linked(); }));
    Pass(2);
    EXPECT_GE(m_Drones[1].TimesHeard(Land), 1);
}

// On the ground it didn't listen to the landing, and its link breaks before its moment comes.
TEST_F(TakeOffTest, ADroneThatIsLostInTheCountDownLandsWhenItIsBack) {
    Check();
    SynchronizeClocks();
    ConfirmDelay(10);
    ASSERT_TRUE(PassUntil([&] { return m_Drones[1].Heard(BeginShow).has_value(); }));
    Click("m_TakeOffButton");
    Pass(5);  // and has been heard since
    m_Drones[1].RefuseLinks();
    m_Drones[1].EndLink();
    ASSERT_TRUE(PassUntil([&] { return m_Drones[1].Flight().Airborne(); }));
    Pass(3);
    EXPECT_TRUE(m_Drones[1].Flight().Airborne());
    ASSERT_TRUE(m_Drones[1].AcceptLinks());
    EXPECT_TRUE(PassUntil([&] { return AllFly(false); }));
    EXPECT_EQ(m_Drones[1].TimesHeard(Land), 4);
}

TEST_F(TakeOffTest, NobodyLeavesADroneThatWasLostInTheAir) {
    FlyShow();
    m_Drones[1].RefuseLinks();
    m_Drones[1].EndLink();
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    Click("m_TakeOffButton");
    Answer(true);
    const auto flies = [this](int drone) { return m_Drones[drone].Flight().Airborne(); };
    ASSERT_TRUE(PassUntil([&] { return !flies(0) && !flies(2); }));
    Pass(7);
    ASSERT_TRUE(m_Drones[1].Flight().Airborne());
    EXPECT_EQ(TextOf("m_TipsText"), Text("90106"));
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    ExpectRefusalToLeave("Flight.WaitForLost");
    m_Application.SavePicture("formation/drone-lost");
}

}  // namespace
