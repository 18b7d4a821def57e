#include "ar/balloon/BalloonLevel.h"
#include "ar/balloon/BalloonTest.h"
#include "ar/balloon/panels/BalloonResultPanel.h"
#include "ar/menu/ARScores.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"

class ARBalloonFormTest : public BalloonTest {
protected:
    // Until the run is over, with these points for red, yellow and green on top of the targets.
    void FinishRun(const BalloonPoints::Points& beyondTarget) {
        for (int color = 0; color < BalloonPoints::Colors; ++color) {
            m_Game->AddScoreQueue(color, m_Game->Points().Targets()[color] + beyondTarget[color]);
        }
        for (int frame = 0; frame < 10'000 && m_Game->State() == GameState::RUN; ++frame) m_Application.Frame(0.1);
        ASSERT_EQ(m_Game->State(), GameState::STOP);
    }
    static ARScores::Scores Records() { return ARScores(ARGameMode::BalloonGame).LoadUserScore(); }
    // After a run that took less than its time, the drone counts as lost.
    void LinkAgain() {
        m_Drone.TurnOff();
        ASSERT_TRUE(Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }, 0.1));
        ASSERT_TRUE(m_Drone.TurnOn());
        m_Drone.Link();
        ShowVideo();
    }
    // A balloon right before the camera, which looks at the marker.
    Entity* PutBalloonAhead() {
        auto data = BalloonData::Create(60000);
        data->Position = m_Eye.Position() + m_Eye.Forward() * 1.5;
        data->Speed = 0;  // as the first ones of a run, or it may rise out of the way of a shot
        const int id = data->EntityId;
        Balloon::Show(std::move(data));
        m_Application.Frame();
        return GameEntry::Entity().GetEntity(id);
    }
};

TEST_F(ARBalloonFormTest, CountsAHitForTheColorOfTheBalloon) {
    StartRun();
    const Entity* balloon = PutBalloonAhead();
    ASSERT_TRUE(balloon);
    const auto* worth = balloon->GetNode().Get<ARBalloonInit>();
    const int color = worth->target_color_id(), score = worth->hit_score();
    LookAt(UIFormId::ARForm);
    Click("m_RightFireButton");
    LookAt(UIFormId::ARBalloonForm);
    ASSERT_TRUE(Until([this] { return m_Game->Points().Total() > 0; }, 1 / 60.0));
    EXPECT_EQ(m_Game->Points().Getted()[color], score);
    EXPECT_EQ(m_Game->Points().Total(), score);
    EXPECT_EQ(TextOf("txt_add_score"), Format("+{0}", score));
    EXPECT_EQ(TextOf("ARRun/txt_total_score"), QString::number(score));
    EXPECT_FALSE(std::ranges::count(Balloons(), balloon));
    EXPECT_TRUE(Bullets().empty());
    EXPECT_TRUE(Until([] { return GameEntry::Entity().GetEntities("Effect").size() == 1; }));
    m_Application.SavePicture("ar/BalloonRun");
    m_Application.Frames(1.1);
    EXPECT_FALSE(Shows("txt_add_score"));
}

TEST_F(ARBalloonFormTest, ShootsTheSecondOfTwoQuickShotsALittleLater) {
    StartRun();
    m_Game->BulletInsClick();
    m_Application.Frames(0.03);
    m_Game->BulletInsClick();
    m_Application.Frames(0.05);
    EXPECT_EQ(Bullets().size(), 1);
    m_Application.Frames(0.1);
    EXPECT_EQ(Bullets().size(), 2);
    m_Application.Frames(3);
    EXPECT_TRUE(Bullets().empty());
}

TEST_F(ARBalloonFormTest, StandsStillWhileTheMarkerIsOutOfView) {
    StartRun();
    m_Application.Frames(4);
    const auto balloons = Balloons();
    ASSERT_FALSE(balloons.empty());
    EXPECT_FALSE(Shows("ImageCode"));
    SeeMarker(false);
    const QVector3D place = balloons[0]->GetNode().Position();
    const int remainTime = m_Game->RemainTime();
    m_Game->BulletInsClick();
    m_Application.Frames(10);
    EXPECT_TRUE(Shows("ImageCode"));
    EXPECT_FALSE(Shows("TakeOffHint"));
    EXPECT_FALSE(Shows("ARRun"));
    EXPECT_EQ(m_Game->RemainTime(), remainTime);
    EXPECT_EQ(Balloons(), balloons);
    EXPECT_EQ(balloons[0]->GetNode().Position(), place);
    EXPECT_TRUE(balloons[0]->GetNode().LocalScale().isNull());
    EXPECT_TRUE(Bullets().empty());
    m_Application.SavePicture("ar/BalloonPrompt");

    SeeMarker();
    EXPECT_TRUE(Shows("ARRun"));
    EXPECT_EQ(balloons[0]->GetNode().LocalScale(), QVector3D(1, 1, 1));
    m_Application.Frames(1.1);
    EXPECT_LT(m_Game->RemainTime(), remainTime);
    EXPECT_GE(m_Game->RemainTime(), remainTime - 2);
    EXPECT_GT(balloons[0]->GetNode().Position().y(), place.y());
}

TEST_F(ARBalloonFormTest, LeavesItToTheFlightScreenToSayThatVideoOrDroneAreLost) {
    StartRun();
    const int remainTime = m_Game->RemainTime();
    m_Drone.TurnOff();
    ASSERT_TRUE(Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }, 0.1));
    SeeMarker(false);  // without pictures none is found
    const int left = m_Game->RemainTime();
    m_Application.Frames(2);
    EXPECT_FALSE(Shows("ImageCode"));
    EXPECT_FALSE(Shows("ARRun"));
    EXPECT_EQ(m_Game->State(), GameState::RUN);
    EXPECT_EQ(m_Game->RemainTime(), left);

    LinkAgain();
    SeeMarker();
    m_Application.Frames(1.1);
    EXPECT_TRUE(Shows("ARRun"));
    EXPECT_LT(m_Game->RemainTime(), left);
    EXPECT_LE(left, remainTime);
}

TEST_F(ARBalloonFormTest, WaitsWhileThePilotIsAsked) {
    StartRun();
    PutBalloonAhead();
    const auto balloons = Balloons();
    GameEntry::Base().PauseGame();
    const QVector3D place = balloons[0]->GetNode().Position();
    const int remainTime = m_Game->RemainTime();
    m_Game->BulletInsClick();
    m_Application.Frames(3);
    EXPECT_EQ(balloons[0]->GetNode().Position(), place);
    EXPECT_EQ(m_Game->RemainTime(), remainTime);
    EXPECT_TRUE(Bullets().empty());
    GameEntry::Base().ResumeGame();
    m_Application.Frame();
    EXPECT_EQ(Bullets().size(), 1);
}

TEST_F(ARBalloonFormTest, StartsOnlyInFlight) {
    SeeMarker(false);
    EXPECT_TRUE(Shows("TakeOffHint"));
    SeeMarker();
    m_Application.SavePicture("ar/BalloonStart");
    Click("button_start");
    EXPECT_EQ(Tip(), Text("22114"));
    m_Application.Frames(4);
    EXPECT_EQ(m_Game->State(), GameState::IDLE);
    EXPECT_FALSE(m_Game->StartButton);
    StartRun();
    EXPECT_TRUE(m_Game->StartButton);
}

TEST_F(ARBalloonFormTest, KeepsTheRecordOfACompleteRunAndStartsAgain) {
    StartRun();
    FinishRun({8, -9, 11});
    EXPECT_TRUE(Shows("AREnd"));
    EXPECT_TRUE(Shows("History_txt"));
    EXPECT_EQ(TextOf("txt_complete_title"), Text("22107"));
    EXPECT_EQ(TextOf("txt_final_score"), "<color=#35F652>370</color>");
    EXPECT_EQ(TextOf("end_reward_score_txt"), "(<color=#35F652>+200</color>)");
    EXPECT_EQ(Records(), (ARScores::Scores{370, 0, 0}));
    EXPECT_TRUE(Balloons().empty());
    SeeMarker(false);  // it lands
    EXPECT_TRUE(Shows("AREnd"));
    EXPECT_GT(m_Game->Depth(), m_Flight->Depth()) << "before the sky in the video's place";
    EXPECT_FALSE(Shows("ImageCode"));

    LinkAgain();
    Click("btn_retry");
    EXPECT_EQ(m_Game->State(), GameState::IDLE);
    StartRun();
    EXPECT_EQ(m_Game->Points().Total(), 0);
    FinishRun({0, 0, -10});
    EXPECT_FALSE(Shows("History_txt"));
    EXPECT_EQ(TextOf("txt_complete_title"), Text("22106"));
    EXPECT_EQ(TextOf("txt_final_score"), "<color=#FF0B0B>350</color>");
    EXPECT_EQ(Records(), (ARScores::Scores{370, 0, 0}));
}

TEST_F(ARBalloonFormTest, IsAsHardAsItGetsWithAnUnknownDifficultyButKeepsNoRecord) {
    GameEntry::Setting().Set(BalloonDifficulty, 5);
    StartRun();
    EXPECT_EQ(m_Game->RemainTime(), 180);
    FinishRun({0, 0, 0});
    EXPECT_EQ(TextOf("txt_complete_title"), Text("22107"));
    EXPECT_FALSE(Shows("History_txt"));
    EXPECT_EQ(Records(), ARScores::Scores());
}

TEST_F(ARBalloonFormTest, SendsBalloonsInTimeAndFasterOnesAfterAWhile) {
    StartRun();
    std::map<int, double> cameAt;  // by entity
    std::vector<float> firstSpeeds, lastSpeeds;
    const double start = m_Application.clock.Seconds();
    while (m_Game->State() == GameState::RUN) {
        std::map<int, float> heights;
        for (const Entity* balloon : Balloons()) heights[balloon->EntityId()] = balloon->GetNode().Position().y();
        m_Application.Frame();
        const double time = m_Application.clock.Seconds() - start;
        for (const Entity* balloon : Balloons()) {
            cameAt.try_emplace(balloon->EntityId(), time);
            if (!heights.contains(balloon->EntityId())) continue;
            const float speed = (balloon->GetNode().Position().y() - heights[balloon->EntityId()]) * 60 / 0.8f;
            if (time < 29) firstSpeeds.push_back(speed);
            if (time > 112 && time < 119) lastSpeeds.push_back(speed);
        }
    }
    std::vector<double> times;
    for (const auto& [id, time] : cameAt) times.push_back(time);
    std::ranges::sort(times);
    EXPECT_NEAR(times.front(), 1.5, 0.15);
    for (size_t i = 1; i < times.size(); ++i) {
        EXPECT_GT(times[i] - times[i - 1], 0.8);
        EXPECT_LT(times[i] - times[i - 1], 2.1);
    }
    EXPECT_GE(std::ranges::min(firstSpeeds), 0.79);
    EXPECT_LE(std::ranges::max(firstSpeeds), 1.01);
    EXPECT_GE(std::ranges::min(lastSpeeds), 1.09);
    EXPECT_LE(std::ranges::max(lastSpeeds), 1.31);
}

TEST_F(ARBalloonFormTest, SaysWhichBalloonIsMissing) {
    const LogCapture log;
    EXPECT_FALSE(BalloonData::Create(1));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Asteroid表格内不存在编号为1的数据!"));
}

TEST(BalloonPointsTest, SharesTheTargetAmongTheColors) {
    QRandomGenerator random(1);
    for (int i = 0; i < 200; ++i) {
        const auto targets = BalloonPoints::TargetScoreNumber(160, random);
        EXPECT_EQ(targets[0] + targets[1] + targets[2], 160);
        for (const int color : {0, 1}) EXPECT_TRUE(targets[color] >= 49 && targets[color] <= 56) << targets[color];
    }
}

TEST(BalloonPointsTest, RewardsEachColorThatReachesItsTarget) {
    BalloonPoints points({52, 49, 59});
    EXPECT_FALSE(points.UpdateGameScore());
    points.AddScoreQueue(2, 50);
    points.AddScoreQueue(0, 92);
    points.AddScoreQueue(0, 8);
    EXPECT_EQ(points.Total(), 0);
    EXPECT_EQ(points.UpdateGameScore(), 50);
    EXPECT_FALSE(points.IsComplete());
    EXPECT_EQ(points.FinalScore(), 250);
}

TEST(ARBalloonInitTest, DrawsTheMiddlePointsMostOften) {
    std::array<int, 9> chances{};
    for (int percent = 0; percent < 100; ++percent) ++chances.at(ARBalloonInit::randomScoreGenerate(percent));
    EXPECT_EQ(chances, (std::array{0, 6, 11, 15, 18, 18, 15, 11, 6}));
}

TEST(ARBalloonFormPictures, Show) {
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        InstallDeviceWithNetwork();
        TestApplication application(Language::Russian, size);
        auto* form = application.Open<ARBalloonForm>(UIFormId::ARBalloonForm);
        Widget* root = form->Root();
        const QString number = QString::number(size.width());
        application.SavePicture("ar/BalloonPrompt-" + number);
        root->Find<Widget>("ImageCode")->SetActive(false);
        root->Find<Widget>("bg")->SetActive(true);
        application.SavePicture("ar/BalloonStart-" + number);
        BalloonPoints points({52, 49, 59});
        for (const int color : {0, 1, 2}) points.AddScoreQueue(color, 60 - color * 5);
        points.UpdateGameScore();
        BalloonResultPanel(*form).Show(points, points.EndReward(), true);
        root->Find<Widget>("ARBalloonTips")->SetActive(false);
        root->Find<Widget>("AREnd")->SetActive(true);
        application.SavePicture("ar/BalloonResult-" + number);
        Device::SetCurrent(nullptr);
    }
}
