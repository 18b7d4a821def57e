/*
 * Checks how AIModule puts pictures to the recognition libraries and hands back what they find,
 * once or over and over until it is stopped. Look draws the view of a drone in one direction, and
 * Note makes a callback that copies the answer into the fixture. The tests run frames of the
 * application, which begin the questions, and poll the noted numbers. TestVision makes the
 * libraries hold an answer back or count wrongly, and lets a test wait until what has begun is
 * finished.
 */
#include "piloting/vision/AIModule.h"

#include "base/TestApplication.h"
#include "base/TestVision.h"
#include "engine/data/Log.h"
#include "Files.h"
#include "peers/SimulatedScenery.h"
#include "WaitFor.h"

#include <gmock/gmock.h>

namespace {

using testing::Each;
using testing::ElementsAre;

class AIModuleTest : public testing::Test {
protected:
    // What the camera of a drone sees that looks this way from the middle of the lawn.
    static std::shared_ptr<const VideoPicture> Look(double heading) {
        const QImage image =
            DrawScenery({.height = 1, .heading = heading}, {640, 360}).convertToFormat(QImage::Format_RGB888);
        // Copies the image in one piece, which is right only while its rows have no padding: 640 *
        // 3 = 1920 bytes is a multiple of 4. Another width might need a copy row by row.
        return std::make_shared<VideoPicture>(
            VideoPicture{640, 360, std::vector<uchar>(image.constBits(), image.constBits() + image.sizeInBytes())});
    }
    AIModule::ObjectsCallback Note() {
        return [this](int count, std::span<const DetectObjectData> objects) {
            // The objects are written before the two atomic numbers. A test that waits for m_Count
            // or m_Answers therefore finds them complete, even if the answer comes from another
            // thread.
            m_Objects.assign(objects.begin(), objects.end());
            m_Count = count;
            ++m_Answers;
        };
    }
    bool Until(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] { m_Application.Frame(); });
    }
    // Waits for questions that have begun, so that their answers are in before a test counts them
    // or ends.
    void FinishObjects() { TestVision::Finish(AINativeHelper::Detector()); }

    TestApplication m_Application;
    TestVision m_Vision;
    AIModule m_Module;
    std::vector<DetectObjectData> m_Objects;
    std::atomic<int> m_Count = -1, m_Answers = 0;
};

TEST_F(AIModuleTest, BeginsOneQuestionAfterTheOther) {
    std::vector<std::pair<int, double>> begun;
    const double start = m_Application.clock.Seconds();
    for (int question = 0; question < 3; ++question) {
        const auto source = [&, question] {
            // The source is called when its question begins, not when it is asked, so the time
            // noted here is that of the start.
            begun.emplace_back(question, m_Application.clock.Seconds() - start);
            return Look(0);
        };
        m_Module.ObjectDectetSync(source, Note());
    }
    m_Application.Frames(1);
    ASSERT_EQ(begun.size(), 3u);
    for (int question = 0; question < 3; ++question) {
        EXPECT_EQ(begun[question].first, question);
        // All three are asked at once but begin 0.22 s apart, at about 0.22, 0.44 and 0.66 s. The
        // first has to wait as well.
        EXPECT_NEAR(begun[question].second, 0.22 * (question + 1), 0.04);
    }
    FinishObjects();
    EXPECT_EQ(m_Answers, 3);
    EXPECT_EQ(m_Vision.objects.questionsAtOnce, 0);
}

TEST_F(AIModuleTest, FindsWhatStandsOnTheLawn) {
    const struct {
        double heading;
        std::vector<ObjectID> found;
    } cases[] = {{0, {}},
                 {180, {ObjectID::PERSON, ObjectID::PERSON, ObjectID::PERSON}},
                 {70, {ObjectID::BOOK}},
                 {-70, {ObjectID::FIST}}};
    for (const auto& [heading, found] : cases) {
        // -1 means that no answer has come yet. Zero won't do, as it is the right answer for an
        // empty view such as heading 0.
        m_Count = -1;
        m_Module.ObjectDectetSync([heading = heading] { return Look(heading); }, Note());
        ASSERT_TRUE(Until([this] { return m_Count >= 0; }));
        std::vector<ObjectID> ids;
        // Only the first m_Count places hold finds; the span may be longer than that.
        for (int i = 0; i < m_Count; ++i) ids.push_back(m_Objects[i].ID);
        EXPECT_EQ(ids, found) << heading;
    }
}

TEST_F(AIModuleTest, BelievesNoCountBeyondItsPlaces) {
    m_Vision.objects.countsFurther = 5000;
    m_Module.ObjectDectetSync([] { return Look(70); }, Note());
    ASSERT_TRUE(Until([this] { return m_Answers == 1; }));
    // The library claims 5000 objects more than it found, and the count is cut to the 100 places
    // there are. The one real find comes first, and the last place is still empty.
    EXPECT_EQ(m_Count, 100);
    ASSERT_EQ(m_Objects.size(), 100u);
    EXPECT_GT(m_Objects[0].width, 0);
    EXPECT_EQ(m_Objects[99].width, 0);
}

TEST_F(AIModuleTest, LooksAtOnePictureAfterTheOtherUntilItIsStopped) {
    const auto source = [] { return Look(70); };
    EXPECT_TRUE(m_Module.StartTaskObjectDectet(source, Note()));
    // The refused start must leave the first task running and never call its own callback.
    EXPECT_FALSE(m_Module.StartTaskObjectDectet(source, [](int, auto) { FAIL() << "it has started already"; }));
    ASSERT_TRUE(Until([this] { return m_Answers >= 3; }));
    m_Vision.objects.holds = true;
    const int questions = m_Vision.objects.questions;
    // A rise shows that a question has begun since the hold was set, so one is under way when the
    // task is stopped.
    ASSERT_TRUE(Until([&] { return m_Vision.objects.questions > questions; }));
    const int answers = m_Answers;
    m_Module.StopTaskObjectDectet();
    // Leaves time for further questions to begin, which would show in the count below if the stop
    // had no effect.
    m_Application.Frames(0.5);
    m_Vision.objects.holds = false;
    FinishObjects();
    m_Application.Frames(0.5);
    FinishObjects();
    EXPECT_EQ(m_Answers, answers + 1) << "what had begun is told, and nothing else begins";
}

TEST_F(AIModuleTest, FollowsTargetsAndPoses) {
    std::atomic<PoseID> pose = PoseID::NONE;
    std::promise<QRectF> place;
    std::atomic<bool> isPlaced = false;
    m_Module.StartTaskPoseDectet([] { return Look(180); }, [&](int, const DetectPoseData& found) { pose = found.ID; });
    EXPECT_TRUE(m_Module.StartTargetPoseDectet([] { return Look(0); }, QByteArray(12, ' '), {10, 20, 30, 40},
                                               [&](const DetectTrackData& target) {
                                                   // The tracker calls again for each picture, but a
                                                   // promise takes only one value and throws at the
                                                   // second. The exchange lets just the first place
                                                   // through.
                                                   if (!isPlaced.exchange(true)) place.set_value(target.rect);
                                               }));
    EXPECT_TRUE(Until([&] { return pose == PoseID::STANDUP && isPlaced; }));
    EXPECT_EQ(place.get_future().get(), QRectF(10, 20, 30, 40));
    // Both tasks are stopped before the waits below, so that no new question begins. The callbacks
    // refer to local variables and must not run after the test has returned.
    m_Module.StopTaskPoseDectet();
    m_Module.StopTaskTargetDectet();
    TestVision::Finish(AINativeHelper::PoseEstimator());
    TestVision::Finish(AINativeHelper::Tracker());
}

TEST_F(AIModuleTest, FindsNothingWithoutALibraryThatWorks) {
    const QString file = m_Application.folder.filePath("libdetect.so");
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"none", [] {}},
        {"damaged",
         [&] {
             // The literal is split because a hex escape takes in all hex digits that follow: the
             // E of ELF would become part of the number.
             WriteFile(file,
                       "\x7f"
                       "ELF and no more");
         }},
        {"another one", [&] {
             // QFile::copy doesn't overwrite, so the damaged file has to go first. The copy is a
             // real library, but the one for poses under the name of the one for objects.
             QFile::remove(file);
             ASSERT_TRUE(QFile::copy(TestVision::Folder() + "/libmovepose.so", file));
         }}};
    for (const auto& [name, prepare] : cases) {
        prepare();
        // Set anew for each case, so that the helper looks for the library again and not at the
        // outcome of the case before.
        AINativeHelper::SetFolder(m_Application.folder.path());
        const LogCapture log;
        for (int question = 0; question < 2; ++question) {
            m_Count = -1;
            m_Module.ObjectDectetSync([] { return Look(180); }, Note());
            ASSERT_TRUE(Until([this] { return m_Count >= 0; })) << name;
            EXPECT_EQ(m_Count, 0) << name;
        }
        const auto lines = log.Lines();
        // Two questions were asked, but the missing library is logged once and not with each
        // question.
        EXPECT_EQ(std::ranges::count_if(lines, [](const LogLine& line) { return line.text.contains("isn't there"); }),
                  1)
            << name;
        // Unlike a single question, which is answered with zero objects, a task to follow a target
        // is refused at the start.
        EXPECT_FALSE(m_Module.StartTargetPoseDectet([] { return Look(0); }, {}, {}, {})) << name;
    }
}

}  // namespace
