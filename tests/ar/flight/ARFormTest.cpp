#include "ar/flight/ARForm.h"

#include "ar/flight/ARGameForm.h"
#include "ar/menu/ProcedureDrivingAR.h"
#include "base/entity/ARGameMode.h"
#include "base/forms/UGuiFormHelper.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Picture.h"
#include "link/Choices.h"
#include "piloting/PilotTest.h"
#include "play/ProcedureChangeScene.h"

// A game that only notes what the flight screen tells it.
class NotingGame : public ARGameForm {
public:
    void BulletInsClick() override { ++Shots; }
    void GameOver(bool isQuit) override { HasQuit = isQuit; }
    bool NeedsCross() const override { return IsAiming; }
    void DroneYPosition(float, float y) override { Up = y; }
    void DroneZPosition(float, float y) override { Ahead = y; }
    void DroneAnimation(float x) override { Right = x; }
    void DroneXCamera(float lateral) override { Lateral = lateral; }
    int Shots = 0;
    bool HasQuit = false, IsAiming = false;
    float Up = 0, Ahead = 0, Right = 0, Lateral = 0;
};

// A drone that hears and obeys, but leaves it to the test what is reported of it.
struct HearingDrone : TestDrone {
    explicit HearingDrone(TestApplication& application) : TestDrone(application) { GoSilent(); }
};

// The flight screen in the middle of a game, with its drone.
class ARFormTest : public ScreenTest {
protected:
    void Play(ARGameMode mode) {
        GameEntry::FormHelper().Register<NotingGame>("ARAvoidingForm");
        GameEntry::Setting().Set(CurrentARGame, ARGameMode::None);
        GameEntry::Procedure().SetData("GameMode", GameMode::ARGame);
        GameEntry::Procedure().Start<ProcedureDrivingAR>();
        GameEntry::Setting().Set(CurrentARGame, mode);
        GameEntry::Setting().Set(Choice::UseMouse, false);
        m_Game = m_Application.Open<NotingGame>(UIFormId::ARAvoidingForm);
        m_Form = GameEntry::UI().GetUIForm<ARForm>();
        LookAt(UIFormId::ARForm);
        m_Application.Frame();
    }
    void Report(quint8 status, int x = 0, int y = 0, int z = 100) {
        const auto& device = GameEntry::DroneMgr().LinkedPlane()->NetDevice();
        device->Update(mavlink_report_stats_t{.drone_status = status});
        device->Update(mavlink_report_flight_data_t{.x = qint16(x), .y = qint16(y), .z = qint16(z)});
        m_Application.Frame();
    }
    void Hold(Qt::Key key) {
        QTest::keyPress(&m_Application.window, key);
        m_Application.Frame();
    }
    void LetGo(Qt::Key key) {
        QTest::keyRelease(&m_Application.window, key);
        m_Application.Frame();
        m_Application.Frame();
    }
    // What the drone is told after all that was on its way before.
    bool Hears(const TestDrone& drone, const HeardSticks& sticks) {
        return Until([&] { return HeardSticks(drone) == sticks; });
    }
    bool HasLeft() const { return GameEntry::Procedure().IsCurrent<ProcedureChangeScene>(); }

    static constexpr quint8 OnGround = 0, Flying = 1, Landing = 4;
    NotingGame* m_Game = nullptr;
    ARForm* m_Form = nullptr;
    std::optional<HearingDrone> m_Drone;
};

TEST_F(ARFormTest, KeepsTheDroneOfTheDodgeGameInABoxAndMovesItsTwin) {
    Play(ARGameMode::DodgeGame);
    HearingDrone drone(m_Application);
    struct Case {
        bool japaneseHand;
        Qt::Key key;
        int x, y, z;
        HeardSticks told;
    };
    const Case cases[] = {
        {false, Qt::Key_I, 0, 60, 100, {1000, 0, 0, 0}},  {false, Qt::Key_I, 0, 61, 100, {0, 0, 0, 0}},
        {false, Qt::Key_K, 0, -61, 100, {0, 0, 0, 0}},    {false, Qt::Key_K, 0, 61, 100, {-1000, 0, 0, 0}},
        {false, Qt::Key_L, 60, 0, 100, {0, 1000, 0, 0}},  {false, Qt::Key_L, 75, 0, 100, {0, 0, 0, 0}},
        {false, Qt::Key_J, 75, 0, 100, {0, -1000, 0, 0}}, {false, Qt::Key_W, 0, 0, 119, {0, 0, 1000, 0}},
        {false, Qt::Key_W, 0, 0, 120, {0, 0, 0, 0}},      {false, Qt::Key_S, 0, 0, 80, {0, 0, 0, 0}},
        {false, Qt::Key_A, 0, 0, 100, {0, 0, 0, 0}},      {true, Qt::Key_W, 0, 61, 100, {0, 0, 0, 0}},
        {true, Qt::Key_W, 0, 0, 100, {1000, 0, 0, 0}},    {true, Qt::Key_I, 0, 0, 100, {0, 0, 1000, 0}},
        {true, Qt::Key_I, 0, 0, 120, {0, 0, 0, 0}},       {true, Qt::Key_L, 0, 0, 100, {0, 1000, 0, 0}}};
    for (const auto& [japaneseHand, key, x, y, z, told] : cases) {
        GameEntry::Setting().Set(Choice::JapaneseHand, japaneseHand);
        Report(Flying, x, y, z);
        // A record from before may say the same: let one that differs go first.
        Hold(Qt::Key_W);
        Report(Flying, 0, 0, 100);
        ASSERT_TRUE(Until([&] { return HeardSticks(drone) != HeardSticks(0, 0, 0, 0); }));
        LetGo(Qt::Key_W);
        ASSERT_TRUE(Hears(drone, {0, 0, 0, 0}));
        Hold(key);
        Report(Flying, x, y, z);
        EXPECT_TRUE(Hears(drone, told)) << japaneseHand << char(key) << ' ' << x << ' ' << y << ' ' << z;
        LetGo(key);
    }
    EXPECT_EQ(m_Game->Ahead, 1);
    Report(Flying, 75);
    Hold(Qt::Key_J);
    EXPECT_EQ(m_Game->Right, -1);
    EXPECT_FLOAT_EQ(m_Game->Lateral, 78);
}

// With a thumb still up it would climb into the ceiling at the next start.
TEST_F(ARFormTest, TellsTheDroneNothingOnceItHasTouchedDown) {
    Play(ARGameMode::DodgeGame);
    HearingDrone drone(m_Application);
    for (const auto& [japaneseHand, told] :
         {std::pair(false, HeardSticks(0, 0, 1000, 0)), std::pair(true, HeardSticks(1000, 0, 0, 0))}) {
        GameEntry::Setting().Set(Choice::JapaneseHand, japaneseHand);
        Report(Flying);
        Hold(Qt::Key_W);
        EXPECT_TRUE(Hears(drone, told));
        Report(OnGround);
        EXPECT_TRUE(Hears(drone, {0, 0, 0, 0})) << japaneseHand;
        LetGo(Qt::Key_W);
    }
}

TEST_F(ARFormTest, FliesFreelyInTheBalloonGame) {
    Play(ARGameMode::BalloonGame);
    HearingDrone drone(m_Application);
    Report(Flying, 300, 300, 300);
    Hold(Qt::Key_W);
    Hold(Qt::Key_D);
    Hold(Qt::Key_I);
    EXPECT_TRUE(Until([&] {
        const HeardSticks sticks(drone);
        return sticks.z > 0 && sticks.r > 0 && sticks.x == 1000 && sticks.y == 0;
    }));
}

TEST_F(ARFormTest, AsksBeforeARunningGameIsLeftAndHasTheDroneLandFirst) {
    struct Case {
        quint8 status;
        bool isStarted;
        QString message;  // empty: it is left at once
    };
    const Case cases[] = {{OnGround, false, {}},
                          {OnGround, true, "22112"},
                          {Landing, true, "22112"},
                          {Flying, false, "90025"},
                          {Flying, true, "90025"}};
    for (const ARGameMode mode : {ARGameMode::BalloonGame, ARGameMode::DodgeGame}) {
        for (const auto& [status, isStarted, message] : cases) {
            Play(mode);
            if (!GameEntry::DroneMgr().LinkedPlane()) m_Drone.emplace(m_Application);
            m_Game->StartButton = isStarted;
            Report(status);
            Click("m_ReturnButton");
            m_Application.Frame();
            EXPECT_EQ(HasLeft(), message.isEmpty()) << int(status) << isStarted;
            if (!message.isEmpty()) {
                m_Application.Frames(0.2);
                auto* dialog = UIExtension::GetUIForm(UIFormId::DialogForm);
                ASSERT_TRUE(dialog);
                const auto labels = dialog->Root()->Descendants<Label>();
                EXPECT_TRUE(std::ranges::any_of(labels, [&](Label* label) { return label->Text() == Text(message); }));
                EXPECT_EQ(GameEntry::Base().IsGamePaused(), isStarted);
                if (message == "22112") {
                    Answer(false);
                    EXPECT_FALSE(GameEntry::Base().IsGamePaused());
                    EXPECT_FALSE(HasLeft());
                    Click("m_ReturnButton");
                    Answer(true);
                    EXPECT_TRUE(m_Game->HasQuit && HasLeft());
                }
            }
            EXPECT_EQ(GameEntry::Setting().Get(CurrentARGame), HasLeft() ? ARGameMode::None : mode);
            GameEntry::UI().CloseAllLoadedUIForms();
            EXPECT_FALSE(GameEntry::Base().IsGamePaused()) << "or the menu stands still";
            m_Application.Frame();
        }
    }
}

TEST_F(ARFormTest, LeavesByTheGamesOwnButtonOnlyOnTheGround) {
    Play(ARGameMode::DodgeGame);
    m_Drone.emplace(m_Application);
    Report(Flying);
    m_Form->ARQuitARForm();
    Answer(true);
    EXPECT_FALSE(HasLeft());
    Report(OnGround);
    m_Form->ARQuitARForm();
    m_Application.Frame();
    EXPECT_TRUE(HasLeft());
}

TEST_F(ARFormTest, CountsOneLaserHitASecond) {
    Play(ARGameMode::BalloonGame);
    TestDrone drone(m_Application);  // that comes later, and is told to report hits
    drone.TakeSettings();
    auto pointsAfterHit = [&, number = 0]() mutable {
        drone.HitByLaser("THEM");
        const QString last = "Hit " + QString::number(++number);  // comes after it over the same link
        drone.Warn(1, last.toUtf8());
        EXPECT_TRUE(Until([&] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent.contains(last); }));
        return TextOf("m_HpVolumeText");
    };
    EXPECT_EQ(pointsAfterHit(), "200/300");
    m_Application.Frames(0.5);
    EXPECT_EQ(pointsAfterHit(), "200/300");
    m_Application.Frames(0.6);
    EXPECT_EQ(pointsAfterHit(), "100/300");
    m_Application.Frames(1.1);
    EXPECT_EQ(pointsAfterHit(), "0/300");
    EXPECT_EQ(Tip(), Text("21309"));
    m_Application.Frames(5);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "300/300");
}

TEST_F(ARFormTest, ShowsTheLivesOfTheDodgeGame) {
    Play(ARGameMode::DodgeGame);
    const auto fill = [&] { return Find<Picture>("m_HpVolumeImage")->FillAmount(); };
    m_Form->ARUpdateHpVolume(150, false);
    EXPECT_EQ(TextOf("m_HpVolumeText"), "150/300");
    m_Application.Frames(0.25);
    EXPECT_NEAR(fill(), 0.75, 0.03);
    m_Application.Frames(0.5);
    EXPECT_EQ(fill(), 0.5f);
    m_Form->ARUpdateHpVolume(300, false);
    EXPECT_EQ(fill(), 1);
}

TEST_F(ARFormTest, HandsShotsToTheGame) {
    Play(ARGameMode::BalloonGame);
    Click("m_LeftFireButton");
    Click("m_RightFireButton");
    EXPECT_EQ(m_Game->Shots, 2);
}

TEST_F(ARFormTest, ShowsTheCrossWhereItIsNeededAndLeavesTheSettingAlone) {
    Play(ARGameMode::BalloonGame);
    HearingDrone drone(m_Application);
    GameEntry::Event().FireNow(m_Form, LoadingProgressEventArgs(true));
    for (const bool isNeeded : {false, true}) {
        m_Game->IsAiming = isNeeded;
        m_Application.Frame();
        EXPECT_EQ(Shows("m_CrossImage"), isNeeded);
        EXPECT_TRUE(GameEntry::Setting().Get(Choice::ShowCross));
    }
}

TEST(ARFormPictures, Show) {
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        InstallDeviceWithNetwork();
        TestApplication application(Language::Russian, size);
        application.Open<ARForm>(UIFormId::ARForm);
        TestDrone drone(application, {.battery = 29});
        application.Frame();
        application.SavePicture("ARForm-" + QString::number(size.width()));
        Device::SetCurrent(nullptr);
    }
}
