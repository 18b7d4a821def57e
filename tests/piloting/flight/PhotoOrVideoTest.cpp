#include "piloting/PilotTest.h"

class PhotoOrVideoTest : public PilotTest {
protected:
    void Shoot() { Click("m_PhotoOrVideoButton"); }
    void SwitchMode() { Click("m_PhotoOrVideoModeButton"); }
    bool Records() const { return Shows("m_VideoTimePanel"); }
    bool ShowsTip(TestDrone& drone, const char* key) {
        return drone.Until([&] { return Tip() == Text(key); });
    }
};

TEST_F(PhotoOrVideoTest, SaysWhatTheDroneAnswers) {
    struct Case {
        bool films;
        quint8 result;
        const char* tip;
        bool records;
    };
    const Case cases[] = {{false, 0, "50112", false}, {false, 1, "50111", false}, {false, 3, "50115", false},
                          {true, 0, "50106", false},  {true, 2, "50108", false},  {true, 3, "50115", false},
                          {true, 1, "50107", true}};
    TestDrone drone(m_Application);
    bool films = false;
    for (const auto& [filmsNow, result, tip, records] : cases) {
        if (std::exchange(films, filmsNow) != filmsNow) SwitchMode();
        drone.Answer(films ? DroneCommand::TakeVideo : DroneCommand::TakePhoto, result);
        Shoot();
        EXPECT_TRUE(ShowsTip(drone, tip)) << films << " " << int(result) << " " << Tip().toStdString();
        m_Application.Frame();
        EXPECT_EQ(Records(), records);
        Pass(drone, 3);
    }
}

TEST_F(PhotoOrVideoTest, FilmsWithAClockUntilItIsStopped) {
    TestDrone drone(m_Application);
    SwitchMode();
    Shoot();
    ASSERT_TRUE(drone.Until([&] { return Records(); }));
    Shoot();
    Pass(drone, 0.5);
    EXPECT_TRUE(drone.State().recording) << "a double tap begins a film, too";
    const auto* clock = Find<Label>("m_VideoTimeText");
    Pass(drone, 59);
    EXPECT_TRUE(clock->Text() == "00:00:59" || clock->Text() == "00:00:58") << clock->Text().toStdString();
    Pass(drone, 2);
    EXPECT_TRUE(clock->Text() == "00:01:01" || clock->Text() == "00:01:00") << clock->Text().toStdString();
    Shoot();
    EXPECT_TRUE(drone.Until([&] { return !Records() && !drone.State().recording; }));
}

TEST_F(PhotoOrVideoTest, EndsTheFilmForAPhotoAndWithTheScreen) {
    TestDrone drone(m_Application);
    SwitchMode();
    Shoot();
    ASSERT_TRUE(drone.Until([&] { return Records(); }));
    SwitchMode();
    Shoot();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::TakePhoto) && !drone.State().recording; }));
    EXPECT_FALSE(Records());

    Pass(drone, 1);
    SwitchMode();
    Shoot();
    ASSERT_TRUE(drone.Until([&] { return drone.State().recording; }));
    m_Form->Close();
    EXPECT_TRUE(drone.Until([&] { return !drone.State().recording; }));
}

TEST_F(PhotoOrVideoTest, StopsWhenTheStorageOfTheDroneIsFull) {
    TestDrone drone(m_Application);
    SwitchMode();
    Shoot();
    ASSERT_TRUE(drone.Until([&] { return Records(); }));
    drone.State().storageUsed = drone.State().storage;
    EXPECT_TRUE(drone.Until([&] { return !Records() && !drone.State().recording; }));
    Pass(drone, 6);
    const int times = drone.TimesHeard(DroneCommand::TakeVideo);
    Shoot();
    m_Application.Frames(0.3);
    EXPECT_EQ(Tip(), Text("50113"));
    QTest::qWait(100);
    EXPECT_EQ(drone.TimesHeard(DroneCommand::TakeVideo), times);
}

TEST_F(PhotoOrVideoTest, SavesTheFilmOfADroneThatWasLostMeanwhile) {
    TestDrone drone(m_Application);
    SwitchMode();
    Shoot();
    ASSERT_TRUE(drone.Until([&] { return Records(); }));
    drone.EndLink();
    ASSERT_TRUE(drone.Until([&] { return !Records(); }));
    EXPECT_TRUE(drone.State().recording);
    Shoot();  // which no drone hears
    drone.Link();
    ASSERT_TRUE(drone.Until([&] { return !drone.State().recording; }));
    drone.TakeSettings();  // after that answer
    m_Application.Frame();
    EXPECT_FALSE(Records());
    Shoot();
    EXPECT_TRUE(drone.Until([&] { return Records(); }));
}
