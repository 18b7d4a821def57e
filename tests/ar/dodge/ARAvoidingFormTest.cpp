/*
 * Plays the dodge game through its screen: tests start a run with the helpers of DodgeTest, put
 * things in the drone's way or take its video or link away, and read the score, the texts and the
 * entities on the track. Time passes just as far as a test advances the frames, so the waits are
 * part of what is tested. WholeRun goes further and lets DodgeFlight steer through the shipped
 * track of each level.
 */
#include "ar/dodge/DodgeFlight.h"
#include "ar/dodge/DodgeLevel.h"
#include "ar/menu/ARScores.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "Files.h"
#include "link/Choices.h"
#include "piloting/sticks/IOnScreenStick.h"

using GameState = ARAvoidingForm::GameState;

class ARAvoidingFormTest : public DodgeTest {};

TEST_F(ARAvoidingFormTest, WaitsForDroneAndVideoAndEndsARunThatLosesThem) {
    // The fixture opens the game without video, so the hint to wait is there until StartRun
    // switches the video on.
    EXPECT_TRUE(Shows("Tipttem_image"));
    EXPECT_FALSE(Shows("ARAvoidingTips"));
    StartRun();
    EXPECT_TRUE(m_Game->StartButton);
    EXPECT_TRUE(Shows("ARRun"));
    // The second round shows that a run begun after a loss can be lost and begun again in the same
    // way.
    for (int loss = 0; loss < 2; ++loss) {
        ShowVideo(false);
        EXPECT_TRUE(Shows("Tipttem_image"));
        EXPECT_FALSE(Shows("ARRun"));
        EXPECT_EQ(m_Game->State(), GameState::STOP);
        EXPECT_TRUE(OnTrack("").empty());
        StartRun();
        EXPECT_FALSE(Shows("Tipttem_image"));
    }
}

TEST_F(ARAvoidingFormTest, TellsWhatTheDroneTouches) {
    StartRun();
    PutOnDrone(61004, "Star_avoid");
    m_Application.Frame();
    EXPECT_EQ(m_Game->Score().Stars(), 1);
    EXPECT_TRUE(Shows("txt_add_score"));
    PutOnDrone(61005, "Shield_avoid");
    m_Application.Frame();
    EXPECT_TRUE(Drone().Find("Shield")->ActiveInHierarchy());
    // The shield picked up just before takes this hit, so it disappears and no life is lost. That
    // is why the box further down brings the lives from 3 to 2 and not to 1.
    PutOnDrone(61002, "Bomb_avoid");
    m_Application.Frame();
    EXPECT_FALSE(m_Game->Score().HasShield());
    EXPECT_FALSE(Drone().Find("Shield")->ActiveInHierarchy());
    // A hit protects the drone for a while. Waiting longer than a second makes sure that the box
    // counts as a hit of its own.
    m_Application.Frames(1.1);
    PutOnDrone(61021, "Obstacle_Box");
    m_Application.Frame();
    EXPECT_EQ(m_Game->Score().Lives(), 2);
    EXPECT_TRUE(Shows("txt_reduce_score"));
}

// The second press comes two frames after the first and must not add a bullet. The box is then put
// in the way of the one bullet: the bullet has to go, while the box stays and the drone keeps its
// three lives.
TEST_F(ARAvoidingFormTest, ShootsOnceForTwoQuickPressesAndStopsTheShotAtAnObstacle) {
    StartRun();
    m_Game->BulletInsClick();
    m_Application.Frame();
    m_Application.Frame();
    m_Game->BulletInsClick();
    m_Application.Frames(0.05);
    const auto bullets = GameEntry::Entity().GetEntities("Bullet");
    ASSERT_EQ(bullets.size(), 1);

    auto data = ARAvoidingPropData::Create(61021);
    // Five units further along the camera's view, so that the bullet meets the box within the 0.3
    // seconds that follow.
    data->Position = bullets[0]->GetNode().Position() + m_Eye.Forward() * 5;
    EntityExtension::ShowAvoiding(std::move(data));
    m_Application.Frames(0.3);
    EXPECT_EQ(OnTrack("Obstacle_Box").size(), 1);
    // This compares pointers without following them, so it does not matter whether the bullet's
    // entity still exists.
    EXPECT_FALSE(std::ranges::count(GameEntry::Entity().GetEntities("Bullet"), bullets[0]));
    EXPECT_EQ(m_Game->Score().Lives(), 3);
}

TEST_F(ARAvoidingFormTest, LetsTheBigBoomClearWhatIsDangerous) {
    StartRun();
    EXPECT_FALSE(Find("button_bigBoom")->Interactable());
    // DodgeScoreTest counts three rage for each star, so 34 stars come to 102 where 33 would come
    // to 99.
    for (int star = 0; star < 34; ++star) PutOnDrone(61004, "Star_avoid");
    m_Application.Frame();
    ASSERT_TRUE(Find("button_bigBoom")->Interactable());
    for (const int id : {61002, 61003, 61022}) {
        auto data = ARAvoidingPropData::Create(id);
        data->Position = {0, 16, -41};
        EntityExtension::ShowAvoiding(std::move(data));
    }
    m_Application.Frame();
    // The click has to remove the bomb and the obstacle at once, as no frame runs before the
    // checks. The battery and the road must survive it, and the button is locked again because the
    // boom has been used up.
    Click("button_bigBoom");
    EXPECT_TRUE(OnTrack("Bomb_avoid").empty());
    EXPECT_TRUE(OnTrack("Obstacle_").empty());
    EXPECT_EQ(OnTrack("Battery_avoid").size(), 1);
    EXPECT_EQ(OnTrack("Road_avoid").size(), 1);
    EXPECT_FALSE(Find("button_bigBoom")->Interactable());
}

TEST_F(ARAvoidingFormTest, KeepsNoRecordOfARunWithoutLivesAndStartsAgainFromTheFirstRow) {
    StartRun();
    PutOnDrone(61004, "Star_avoid");
    for (int hit = 0; hit < 3; ++hit) {
        // Without this pause the protection after one hit would swallow the next, and three bombs
        // would not take all three lives.
        m_Application.Frames(1.1);
        PutOnDrone(61002, "Bomb_avoid");
        m_Application.Frame();
    }
    EXPECT_TRUE(Shows("AREnd"));
    EXPECT_FALSE(Shows("History_txt"));
    EXPECT_EQ(TextOf("txt_complete_title"), Text("22106"));
    // A value-initialized Scores is what loads when nothing has been saved, so the star collected
    // above has left no record.
    EXPECT_EQ(ARScores(ARGameMode::DodgeGame).LoadUserScore(), ARScores::Scores());
    EXPECT_FALSE(m_Game->StartButton);  // nothing is lost by leaving

    ShowVideo(false);
    EXPECT_TRUE(Shows("AREnd")) << "it has not been read yet";
    EXPECT_GT(m_Game->Depth(), m_Flight->Depth()) << "before the sky in the video's place";
    m_Application.SavePicture("DodgeResult");
    ShowVideo(true);
    // Retrying leads back to the tips and not straight into a run, so start has to be pressed
    // again. Lives and stars must be reset by then, and a single road shows that the old one was
    // not left behind.
    Click("btn_retry");
    EXPECT_TRUE(Shows("ARAvoidingTips"));
    Click("button_start");
    m_Application.Frames(3.1);
    EXPECT_EQ(m_Game->State(), GameState::RUN);
    EXPECT_EQ(m_Game->Score().Lives(), 3);
    EXPECT_EQ(m_Game->Score().Stars(), 0);
    EXPECT_EQ(OnTrack("Road_avoid").size(), 1);
}

TEST_F(ARAvoidingFormTest, LosesTheComboWithAStarThatPasses) {
    StartRun();
    PutOnDrone(61004, "Star_avoid");
    m_Application.Frame();
    EXPECT_EQ(m_Game->Score().Combo(), 1);
    auto data = ARAvoidingPropData::Create(61004);
    data->Position = {6, 0, -4};  // beside the drone, on its way to the plane behind it
    EntityExtension::ShowAvoiding(std::move(data));
    m_Application.Frame();
    // The first star has been collected, so the one found here is the star beside the drone. When
    // it passes uncollected, the combo falls from 1 to 0.
    ASSERT_EQ(OnTrack("Star_avoid").size(), 1);
    m_Application.Frames(3);
    EXPECT_EQ(m_Game->Score().Combo(), 0);
}

TEST_F(ARAvoidingFormTest, StandsStillWhileItIsHidden) {
    StartRun();
    m_Application.Frames(2);
    m_Game->SetVisible(false);
    // Read after hiding, so that the three seconds below would show up as a difference if the
    // clock went on.
    const int remainTime = m_Game->RemainTime();
    EXPECT_EQ(m_Game->State(), GameState::PAUSE);
    m_Application.Frames(3);
    m_Game->SetVisible(true);
    EXPECT_EQ(m_Game->State(), GameState::RUN);
    EXPECT_EQ(m_Game->RemainTime(), remainTime);
}

TEST_F(ARAvoidingFormTest, StandsStillWhileThePilotIsAskedWhetherToLeave) {
    StartRun();
    m_Application.Frames(2);
    LookAt(UIFormId::ARForm);
    Click("m_ReturnButton");
    m_Application.Frame();
    const Node& drum = OnTrack("Road_avoid").front()->GetNode();
    // The drum is held by reference but its rotation is copied, so the comparisons below set the
    // drum's present state against this moment.
    const QQuaternion rotation = drum.LocalRotation();
    const auto things = OnTrack("");
    const int remainTime = m_Game->RemainTime();
    m_Application.Frames(20);
    EXPECT_EQ(drum.LocalRotation(), rotation);
    // Equal lists of pointers mean that nothing was added to the track or taken from it during the
    // 20 seconds.
    EXPECT_EQ(OnTrack(""), things);
    EXPECT_EQ(m_Game->RemainTime(), remainTime);
    Answer(false);
    // More than one whole second, so that the remaining time, which is an int, has to drop.
    m_Application.Frames(1.1);
    EXPECT_NE(drum.LocalRotation(), rotation);
    EXPECT_LT(m_Game->RemainTime(), remainTime);
}

TEST_F(ARAvoidingFormTest, ShowsASignAtTheStartAndArrowsBeforeItGetsFaster) {
    StartRun();
    m_Game->DroneXCamera(200);  // beside the track, where nothing hits it
    const Node& drum = OnTrack("Road_avoid").front()->GetNode();
    EXPECT_TRUE(drum.Find("SignStart")->Active());
    m_Application.Frames(20);
    EXPECT_FALSE(drum.Find("SignStart")->Active());  // it has passed
    EXPECT_FALSE(drum.Find("Arrows_move"));
    // About 38.5 seconds into the run. DodgeScoreTest has the rows come faster once 80 of 120
    // seconds remain, which is after 40 seconds, so the arrows must be there now and gone ten
    // seconds later.
    m_Application.Frames(18.5);
    EXPECT_TRUE(drum.Find("Arrows_move"));
    m_Application.Frames(10);
    EXPECT_FALSE(drum.Find("Arrows_move"));
}

TEST_F(ARAvoidingFormTest, SaysThatATrackCantBeReadAndDoesntStart) {
    const QString assets = AssetFiles::Folder();
    const LogCapture log;
    m_Game->Close();
    // The form is closed first and opened again with the folder changed, because the track is read
    // while it opens. The real folder comes back right after that for whatever else is loaded.
    AssetFiles::SetFolder(m_Application.folder.path());
    WriteFile(m_Application.folder.filePath("CustomFolder/ARAvoiding_1.json"), "{\"TrackID_1\": [1001, ");
    m_Game = Open<ARAvoidingForm>(UIFormId::ARAvoidingForm);
    AssetFiles::SetFolder(assets);

    // These are the steps of StartRun written out, since StartRun itself asserts that the run
    // begins.
    ShowVideo(true);
    m_Application.Frames(3);
    Click("button_start");
    EXPECT_EQ(Tip(), Text("10039"));
    // Longer than the 3.1 seconds in which StartRun reaches RUN, so IDLE means that no run is
    // coming, not that it is still to come.
    m_Application.Frames(4);
    EXPECT_EQ(m_Game->State(), GameState::IDLE);
    EXPECT_FALSE(m_Game->StartButton);
}

TEST_F(ARAvoidingFormTest, WaitsForADroneThatDropsOut) {
    StartRun();
    m_Drone.Lift(100);
    ASSERT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    m_Drone.TurnOff();
    EXPECT_TRUE(Until([this] { return Shows("Tipttem_wifi"); }, 0.1));
    EXPECT_EQ(Find("Tipttem_wifi")->property("text"), Text("90106")) << "no reason to choose another one";
    EXPECT_EQ(m_Game->State(), GameState::STOP);
    EXPECT_FALSE(Shows("ARRun"));
    // The same drone comes back and is linked again, after which a new run must be possible.
    ASSERT_TRUE(m_Drone.TurnOn());
    m_Drone.Link();
    StartRun();
}

TEST_F(ARAvoidingFormTest, AsksForADroneWhenOnlyThoseOfOthersAreNear) {
    StartRun();
    const auto device = GameEntry::DroneMgr().LinkedPlane()->NetDevice();
    GameEntry::DroneMgr().Disconnect(device);
    EXPECT_TRUE(m_Drone.Until([this] { return Find("Tipttem_wifi")->property("text") == Text("90020"); }));
    EXPECT_TRUE(Shows("Tipttem_wifi"));
}

TEST_F(ARAvoidingFormTest, KeepsTheDroneSlowInItsBox) {
    GameEntry::Setting().Set(Choice::DroneMoveSpeed, 3);
    auto* stick = m_Flight->Root()->Find<IOnScreenStick>("m_RightStick");
    // Lifts off, holds the stick fully to the right until the drone is more than 40 away from its
    // start, and returns the highest speed on the way. The condition also takes the samples, so
    // the speed is measured each time the wait checks it.
    const auto fastest = [&] {
        m_Drone.Lift(100);
        EXPECT_TRUE(m_Drone.Until([this] { return m_Flight->Flying(); }));
        stick->SetX(1);
        double speed = 0;
        const auto isFar = [&] {
            speed = std::max(speed, m_Drone.Flight().Speed().right);
            return m_Drone.Flight().SinceTakeOff().right > 40;
        };
        EXPECT_TRUE(WaitFor(isFar, [this] {  // in real time, in which the drone hears its pilot
            m_Drone.Advance(std::chrono::milliseconds(10));
            m_Application.Frame(0.01);
        }));
        stick->SetX(0);
        return speed;
    };
    m_Drone.TakeSettings();
    ShowVideo(true);
    m_Application.Frames(3);
    GameEntry::DroneMgr().LinkedManager().SetVelocity(3, 0);  // as the settings do, which the game leaves open
    StartRun();
    EXPECT_LT(fastest(), 35);

    m_Drone.TurnOff();
    // The old link has to be gone before the drone is turned on again, or the rest would not test
    // a new link.
    ASSERT_TRUE(Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }, 0.1));
    ASSERT_TRUE(m_Drone.TurnOn());
    m_Drone.Link();
    ShowVideo(true);  // sooner than the drone has the user's settings
    m_Drone.TakeSettings();
    EXPECT_LT(fastest(), 35);
}

TEST_F(ARAvoidingFormTest, ExplainsItselfOnceOnAStripThatIsDragged) {
    // DodgeTest stores this setting to keep the guide away. The form is opened again below so that
    // it starts without it.
    GameEntry::Setting().RemoveSetting("第一次进去游戏");
    m_Game->Close();
    m_Game = Open<ARAvoidingForm>(UIFormId::ARAvoidingForm);
    ShowVideo(true);
    m_Application.Frames(3);
    ASSERT_TRUE(Shows("CenterPanel_tips"));
    m_Application.SavePicture("DodgeGuide");
    const auto* strip = Find("OperateImageRectTransform");
    const QPoint middle = Centre(*Find("CenterPanel_tips"));
    Drag(middle, middle - QPoint(200, 10));
    // The strip does not simply follow the pointer: 200 to the left leaves it at -100, and 400 to
    // the right ends at 30.
    EXPECT_EQ(strip->x(), -100);
    Drag(middle, middle - QPoint(10, 200));  // rather upwards
    EXPECT_EQ(strip->x(), -100);
    Drag(middle, middle + QPoint(400, 0));
    EXPECT_EQ(strip->x(), 30);
    Click("cancelButton");
    EXPECT_FALSE(Shows("CenterPanel_tips"));
    m_Application.SavePicture("DodgeStart");

    // Nothing here stores the setting again, so the game itself must have noted that the guide was
    // seen.
    m_Game->Close();
    m_Game = Open<ARAvoidingForm>(UIFormId::ARAvoidingForm);
    ShowVideo(true);
    m_Application.Frames(3);
    EXPECT_TRUE(Shows("ARAvoidingTips"));
    EXPECT_FALSE(Shows("CenterPanel_tips"));
}

class WholeRun : public DodgeTest, public testing::WithParamInterface<int> {
protected:
    WholeRun() : DodgeTest(GetParam()) {}
};
INSTANTIATE_TEST_SUITE_P(, WholeRun, testing::Values(1, 2, 3));

TEST_P(WholeRun, IsWonWithoutAScratchByACarefulPilotAndKeptAsARecord) {
    const auto track = DodgeTrack::Load(GetParam());
    const DodgeLevel& level = *DodgeLevel::Find(GetParam());
    const LogCapture log;
    StartRun();
    // Made once the run has started, as its constructor already moves the drone. Its pilot keeps a
    // reference to the track, which therefore has to outlive it.
    DodgeFlight flight(*m_Game, *track, level);
    constexpr float seconds = 1 / 30.f;
    while (m_Game->State() == GameState::RUN) {
        m_Application.Frame(seconds);
        // Takes the same time step as the game's frame, so that the pilot's sideways speed fits
        // the speed of the track.
        flight.Update(seconds);
        ASSERT_EQ(m_Game->Score().Lives(), 3) << "hit at row " << flight.Row();
    }
    m_Application.Frames(1);
    EXPECT_FALSE(log.Contains(LogLevel::Error, ""));
    EXPECT_EQ(flight.RowsSoFar(), track->Rows());
    EXPECT_GE(m_Game->Score().Stars(), level.targets[2]);
    EXPECT_TRUE(Shows("AREnd"));
    EXPECT_TRUE(Shows("History_txt"));
    // Levels count from 1 and the saved scores from 0. With all three lives left, the record is
    // 300 above the points of the run.
    EXPECT_EQ(ARScores(ARGameMode::DodgeGame).LoadUserScore()[GetParam() - 1], m_Game->Score().Points() + 300);
}
