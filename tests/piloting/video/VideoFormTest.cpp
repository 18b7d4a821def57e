/*
 * Opens the video form and checks its texts, its mask and its full screen, first without a drone
 * and then with a simulated one whose state the test changes.
 */
#include "piloting/video/VideoForm.h"

#include "base/ScreenTest.h"

class VideoFormTest : public ScreenTest {
protected:
    VideoForm* m_Form = Open<VideoForm>(UIFormId::VideoForm);
};

TEST_F(VideoFormTest, ShowsWhatTheDroneSeesAndMeasures) {
    EXPECT_EQ(TextOf("m_VideoMaskText"), Text("Flight.NoDrone"));
    EXPECT_EQ(TextOf("m_BatteryText"), "0%");
    m_Application.SavePicture("programming/VideoWithoutDrone");
    TestDrone drone(m_Application, {.temperature = 31});
    drone.Lift(120);
    m_Form->UpdateFlightTime(75.8);
    ASSERT_TRUE(drone.Until([this] { return Find("m_VideoMaskImage")->Alpha() == 0; }));
    // A lift of 120 reads as 1.20, so the drone counts in hundredths of what the form shows.
    ASSERT_TRUE(drone.Until([this] { return TextOf("m_RelativeAltitudeText") == "1.20"; }));
    drone.State().battery = 87;  // it has lost some while the video began
    EXPECT_TRUE(drone.Until([this] { return TextOf("m_BatteryText") == "87%"; }));
    EXPECT_EQ(TextOf("m_TemperatureText"), "31℃");
    // 75.8 s are 1 min and 15.8 s; the fraction is cut off, not rounded up to 16.
    EXPECT_EQ(TextOf("m_FlightTimeText"), "1min15s");
    m_Application.SavePicture("programming/Video");
}

TEST_F(VideoFormTest, FillsTheWindowWhenAsked) {
    // The item around the video is what changes its size, from 480 x 270 to the whole 1920 x 1080.
    const QQuickItem* place = Find("m_PilotVideo")->parentItem();
    EXPECT_EQ(place->size(), QSizeF(480, 270));
    Click("m_FullScreenButton");
    EXPECT_TRUE(m_Form->IsFullScreen());
    EXPECT_EQ(place->size(), QSizeF(1920, 1080));
    EXPECT_FALSE(Shows("m_StatusPanel"));
    Click("m_FullScreenButton");
    EXPECT_TRUE(Shows("m_StatusPanel"));
}
