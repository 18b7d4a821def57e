#include "base/timing/CoroutineTool.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"
#include "engine/ui/RawImage.h"
#include "WaitFor.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTemporaryDir>

class CoroutineToolTest : public TestFrames {
protected:
    // Loading takes real time.
    void RunToEnd(const RoutineHandle& routine) {
        for (const QDeadlineTimer limit(Patience); routine.IsRunning() && !limit.hasExpired(); Frame()) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 5);
        }
        EXPECT_FALSE(routine.IsRunning());
    }
    RoutineOwner m_Owner;
};

TEST_F(CoroutineToolTest, ActsAfterAWait) {
    int calls = 0;
    m_Owner.Start(CoroutineTool::WaitXSecAndDO(1, [&] { ++calls; }));
    Run(0.9);
    EXPECT_EQ(calls, 0);
    Run(2);
    EXPECT_EQ(calls, 1);
}

TEST_F(CoroutineToolTest, WaitsForAConditionInFixedSteps) {
    int tests = 0, calls = 0, satisfiedAt = 1;
    const auto condition = [&] { return ++tests == satisfiedAt; };
    m_Owner.Start(CoroutineTool::WaitUntilConditionSatisfied(condition, [&] { ++calls; }));
    EXPECT_EQ(tests, 1);
    EXPECT_EQ(calls, 1);

    tests = 0, satisfiedAt = 4;
    m_Owner.Start(CoroutineTool::WaitUntilConditionSatisfied(condition, [&] { ++calls; }));
    Frame(0.04);  // two steps
    EXPECT_EQ(tests, 3);
    Run(1);
    EXPECT_EQ(tests, 4);
    EXPECT_EQ(calls, 2);
}

TEST_F(CoroutineToolTest, LoadsAPictureFromAFile) {
    const QTemporaryDir folder;
    const QString path = folder.filePath("photo #1 50%.png");
    QImage picture(3, 2, QImage::Format_RGB32);
    picture.fill(Qt::red);
    ASSERT_TRUE(picture.save(path));
    RawImage image;
    RunToEnd(m_Owner.Start(CoroutineTool::LoadTexture(&image, "file://" + path)));
    EXPECT_EQ(image.Image().size(), QSize(3, 2));

    const LogCapture log;
    RunToEnd(m_Owner.Start(CoroutineTool::LoadTexture(&image, "file://" + path + ".missing")));
    EXPECT_EQ(image.Image().size(), QSize(3, 2));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, ".missing"));
}

TEST_F(CoroutineToolTest, ImageMayGoWhileItsPictureLoads) {
    auto image = std::make_unique<RawImage>();
    const RoutineHandle loading = m_Owner.Start(CoroutineTool::LoadTexture(image.get(), "file:///missing.png"));
    image.reset();
    RunToEnd(loading);
    m_Owner.Start(CoroutineTool::LoadTexture(nullptr, "file:///missing.png"));
    m_Owner.StopRoutines();  // gives the request up
}
