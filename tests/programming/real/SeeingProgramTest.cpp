#include "base/localization/Text.h"
#include "base/TestVision.h"
#include "piloting/video/VideoForm.h"
#include "piloting/video/VideoPlayer.h"
#include "programming/real/RealProgramTest.h"
#include "WaitFor.h"

namespace {

// A program on a drone whose live video shows, as behind its start people stand on the lawn.
class SeeingProgramTest : public RealProgramTest {
protected:
    // No faster than real time: the camera films on a thread of its own, and a video that falls silent has ended.
    bool Until(const std::function<bool()>& isSo) override {
        return WaitFor(isSo, [&] {
            m_RealDrone.Advance(std::chrono::milliseconds(10));
            m_Application.Frame(0.01);
        });
    }
    void Watch() {
        m_Application.Open<VideoForm>(UIFormId::VideoForm);
        ASSERT_TRUE(
            Until([] { return VideoPlayer::Current() && VideoPlayer::Current()->Status() == DecodeStatus::PLAYING; }));
    }
    void TurnAround() {
        Run({{"FuncType", 1010001}});
        EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
        Run({{"FuncType", 1010007}, {"Angle", 180}, {"Speed", 60}});
    }
    QString IsFound(const OrderedJson& block) {
        Run(block);
        Run({{"FuncType", 1041013}});
        return Value();
    }
    // The video is a little behind the drone.
    bool IsFoundSoon(const OrderedJson& block) {
        return WaitFor([&] { return IsFound(block) == "1"; });
    }

    const OrderedJson m_Person = {{"FuncType", 1041008}, {"TrackingTargetType", 10}};
    const OrderedJson m_Standing = {{"FuncType", 1041005}, {"TrackingTargetType", 1}};
    TestVision m_Vision;
};

TEST_F(SeeingProgramTest, FindsPeopleAndTheirPoses) {
    EXPECT_EQ(IsFound(m_Person), "0") << "no video";
    EXPECT_TRUE(Until([&] { return Tip() == Text("50101"); }));
    Watch();
    EXPECT_EQ(IsFound(m_Person), "0") << "nobody is ahead";
    Run({{"FuncType", 1041016}});
    EXPECT_EQ(Value(), "0,0,0,0");
    TurnAround();
    EXPECT_TRUE(IsFoundSoon(m_Person));
    Run({{"FuncType", 1041016}});
    const QStringList place = Value().split(',');
    ASSERT_EQ(place.size(), 4);
    EXPECT_GT(place[2].toInt(), place[0].toInt());
    EXPECT_GT(place[3].toInt(), place[1].toInt());
    Run({{"FuncType", 1041019}, {"Position", Value().toStdString()}, {"Data", "?"}});
    EXPECT_TRUE(IsFoundSoon(m_Standing));
    m_Application.Frame();
    m_Application.SavePicture("programming/Recognised");
    EXPECT_EQ(IsFound({{"FuncType", 1041005}, {"TrackingTargetType", 2}}), "0") << "the nearest one doesn't sit";
    EXPECT_EQ(IsFound({{"FuncType", 1041008}, {"TrackingTargetType", 5}}), "0") << "nothing here knows cats";
}

TEST_F(SeeingProgramTest, SeesNobodyWhenTheVideoHasEnded) {
    Watch();
    m_Vision.objects.insistsOn = 5;
    EXPECT_EQ(IsFound(m_Person), "1");
    // In the middle of a question, and before one.
    m_Vision.objects.holds = true;
    const int questions = m_Vision.objects.questions;
    const size_t answers = m_Received.size();
    Send(m_Person);
    ASSERT_TRUE(Until([&] { return m_Vision.objects.questions > questions; }));
    UIExtension::GetUIForm(UIFormId::VideoForm)->Close();
    Pass(1);
    EXPECT_EQ(m_Received.size(), answers) << "the screen goes on while the library thinks";
    m_Vision.objects.holds = false;
    EXPECT_TRUE(Until([&] { return m_Received.size() > answers; }));
    Run({{"FuncType", 1041013}});
    EXPECT_EQ(IsFound(m_Person), "0");
}

TEST_F(SeeingProgramTest, HearsNoAnswerToAnEarlierProgram) {
    Watch();
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    m_Vision.objects.insistsOn = 5;
    m_Vision.objects.holds = true;
    Send(m_Person);
    ASSERT_TRUE(Until([&] { return m_Vision.objects.questions > 0; }));
    m_Adapter.EndRun();
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    const size_t answers = m_Received.size();
    m_Vision.objects.holds = false;
    TestVision::Finish(AINativeHelper::Detector());
    Pass(0.5);
    EXPECT_EQ(m_Received.size(), answers);
    Run({{"FuncType", 1041013}});
    EXPECT_EQ(Value(), "0");
}

}  // namespace
