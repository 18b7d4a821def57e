#include "piloting/flight/LiveVideo.h"

#include "engine/frame/TestFrames.h"

#include <QStringList>

// A player that does what a test says.
class LiveVideoTest : public TestFrames {
protected:
    void Frames(double seconds) {
        for (int frame = 0; frame < qRound(seconds * 50); ++frame) {
            m_Video.Update();
            Frame();
        }
    }
    QStringList Calls() { return std::exchange(m_Calls, {}); }

    QStringList m_Calls;
    LiveVideo::Notice m_Playing, m_Error, m_Stopped;
    LiveVideo m_Video{{.open =
                           [this](LiveVideo::Notice playing, LiveVideo::Notice error) {
                               m_Calls += "open";
                               m_Playing = playing;
                               m_Error = error;
                           },
                       .close =
                           [this](LiveVideo::Notice stopped) {
                               m_Calls += "close";
                               m_Stopped = stopped;
                           }}};
};

TEST_F(LiveVideoTest, ReopensOnceByItselfAndThenAsks) {
    m_Video.Open();
    EXPECT_EQ(Calls(), (QStringList{"open"}));
    m_Error();
    Frames(0.1);
    EXPECT_EQ(Calls(), (QStringList{"close"}));
    m_Stopped();
    Frames(0.1);
    EXPECT_EQ(Calls(), (QStringList{"open"}));
    EXPECT_FALSE(m_Video.IsLost());
    m_Error();
    Frames(0.1);
    EXPECT_TRUE(m_Video.IsLost());
    EXPECT_EQ(Calls(), QStringList());

    m_Video.Retry();
    Frames(0.1);
    m_Stopped();
    Frames(0.4);
    EXPECT_EQ(Calls(), (QStringList{"close"})) << "who tries for long gives the drone a pause";
    Frames(0.2);
    EXPECT_EQ(Calls(), (QStringList{"open"}));
    m_Error();
    EXPECT_TRUE(m_Video.IsLost());
}

TEST_F(LiveVideoTest, ReopensAgainAfterItHasPlayed) {
    m_Video.Open();
    for (int times = 0; times < 3; ++times) {
        m_Error();
        Frames(0.1);
        m_Stopped();
        Frames(0.1);
        m_Playing();
        EXPECT_EQ(Calls().last(), "open");
    }
    EXPECT_FALSE(m_Video.IsLost());
}

TEST_F(LiveVideoTest, StaysClosedWhateverAnEarlierRunStillTells) {
    int failures = 0;
    m_Video.onFailed.AddListener([&] { ++failures; });
    m_Video.Open();
    const auto error = m_Error, playing = m_Playing;
    m_Video.Close();
    error();
    playing();
    Frames(0.1);
    EXPECT_EQ(Calls(), (QStringList{"open", "close"}));
    m_Video.Open();
    error();
    Frames(0.1);
    EXPECT_EQ(Calls(), (QStringList{"open"}));
    EXPECT_EQ(failures, 0);
}

TEST_F(LiveVideoTest, PausesWhenTheDroneHasChangedItsPicture) {
    m_Video.Open();
    m_Playing();
    m_Video.Open();
    m_Stopped();
    Frames(0.4);
    EXPECT_EQ(Calls(), (QStringList{"open", "close"}));
    Frames(0.2);
    EXPECT_EQ(Calls(), (QStringList{"open"}));
}
