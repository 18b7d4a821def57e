#include "engine/frame/FrameLoop.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"
#include "WaitFor.h"

#include <atomic>
#include <stdexcept>
#include <thread>

class FrameLoopTest : public TestFrames {
protected:
    FrameLoop::Connection Note(FrameStage stage, int number) {
        return m_Loop.Add(stage, [this, number](const FrameTime&) { m_Notes.push_back(number); });
    }
    std::vector<int> TakeNotes() { return std::exchange(m_Notes, {}); }

    std::vector<int> m_Notes;
};

TEST_F(FrameLoopTest, RunsItsStagesInOrder) {
    std::vector<FrameLoop::Connection> work;
    std::vector<int> expected;
    for (int stage = int(FrameStage::Count) - 1; stage >= 0; --stage) {
        for (const int turn : {0, 1}) work.push_back(Note(FrameStage(stage), 2 * stage + turn));
    }
    for (int i = 0; i < 2 * int(FrameStage::Count); ++i) expected.push_back(i);
    Frame();
    EXPECT_EQ(TakeNotes(), expected);
}

TEST_F(FrameLoopTest, WorkMayComeAndGoWhileItsStageRuns) {
    FrameLoop::Connection own, next, added;
    const auto first = Note(FrameStage::Forms, 1);
    own = m_Loop.Add(FrameStage::Forms, [&](const FrameTime&) {
        own.Disconnect();
        next.Disconnect();
        added = Note(FrameStage::Forms, 5);
    });
    next = Note(FrameStage::Forms, 3);
    const auto last = Note(FrameStage::Forms, 4);
    Frame();
    EXPECT_EQ(TakeNotes(), (std::vector{1, 4}));
    Frame();
    EXPECT_EQ(TakeNotes(), (std::vector{1, 4, 5}));
}

TEST_F(FrameLoopTest, ConnectionMayOutliveTheLoop) {
    FrameLoop::Connection connection;
    {
        FrameLoop inner(m_Clock);
        EXPECT_EQ(&FrameLoop::Current(), &inner);
        connection = inner.Add(FrameStage::Forms, [](const FrameTime&) {});
    }
    EXPECT_EQ(&FrameLoop::Current(), &m_Loop);
}

TEST_F(FrameLoopTest, GameTimeFollowsSpeedAndPauses) {
    Run(1);
    m_Loop.SetGameSpeed(2);
    Run(1);
    EXPECT_NEAR(m_Loop.Time().time, 3, 1e-6);
    m_Loop.PauseGame();
    m_Loop.PauseGame();
    m_Loop.ResumeGame();
    Run(1);
    EXPECT_EQ(m_Loop.Time().deltaTime, 0);
    EXPECT_FLOAT_EQ(m_Loop.Time().realDeltaTime, 0.02f);
    m_Loop.ResumeGame();
    m_Loop.ResumeGame();  // once too often
    EXPECT_FALSE(m_Loop.IsGamePaused());
    Run(1);
    EXPECT_NEAR(m_Loop.Time().time, 5, 1e-6);
    EXPECT_NEAR(m_Loop.Time().realTime, 4, 1e-6);
}

TEST_F(FrameLoopTest, FixedStepsKeepUpWithTheGame) {
    double lastTime = 0;
    int steps = 0;
    const auto work = m_Loop.Add(FrameStage::FixedStep, [&](const FrameTime& time) {
        ++steps;
        EXPECT_EQ(time.deltaTime, FrameLoop::FixedDeltaTime);
        EXPECT_NEAR(time.time - std::exchange(lastTime, time.time), 0.02, 1e-6);
    });
    for (const double frame : {0.011, 1 / 60.0, 0.02, 0.033}) {
        steps = 0;
        for (int i = 0; i < 1000; ++i) Frame(frame);
        EXPECT_NEAR(steps, frame * 1000 / 0.02, 1);
    }
}

TEST_F(FrameLoopTest, AHangHardlyMovesTheGame) {
    int steps = 0;
    const auto work = m_Loop.Add(FrameStage::FixedStep, [&](const FrameTime&) { ++steps; });
    Frame(300);
    EXPECT_NEAR(m_Loop.Time().time, 0.1, 1e-6);
    EXPECT_NEAR(m_Loop.Time().realTime, 300, 1e-6);
    EXPECT_EQ(steps, 5);
}

TEST_F(FrameLoopTest, AnErrorEndsOnlyTheWorkThatFailed) {
    const LogCapture log;
    const auto failing = m_Loop.Add(FrameStage::Forms, [](const FrameTime&) { throw std::runtime_error("no form"); });
    const auto other = Note(FrameStage::Forms, 1);
    m_Loop.Post([] { throw std::runtime_error("no post"); });
    Run(0.04);
    EXPECT_EQ(TakeNotes(), (std::vector{1, 1}));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "no form"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "no post"));
}

TEST_F(FrameLoopTest, PostedWorkRunsFirstAndInOrderFromAnyThread) {
    const auto stage = Note(FrameStage::Input, -1);
    m_Loop.Post([this] { m_Loop.Post([this] { m_Notes.push_back(-2); }); });
    std::vector<std::thread> threads;
    for (int thread = 0; thread < 4; ++thread) {
        threads.emplace_back([this, thread] {
            for (int i = 0; i < 100; ++i) m_Loop.Post([this, thread, i] { m_Notes.push_back(1000 * thread + i); });
        });
    }
    for (std::thread& thread : threads) thread.join();
    Frame();
    const std::vector<int> notes = TakeNotes();
    ASSERT_EQ(notes.size(), 401u);
    EXPECT_EQ(notes.back(), -1);
    for (int thread = 0; thread < 4; ++thread) {
        int expected = 1000 * thread;
        for (const int note : notes) expected += note == expected;
        EXPECT_EQ(expected, 1000 * thread + 100);
    }
    Frame();
    EXPECT_EQ(TakeNotes(), (std::vector{-2, -1}));
}

TEST_F(FrameLoopTest, BeatsByItselfAtItsRate) {
    FrameLoop loop;
    loop.SetRate(1000);
    EXPECT_EQ(loop.Rate(), 90);
    int frames = 0;
    double seconds = 0;
    const auto work = loop.Add(FrameStage::EndOfFrame, [&](const FrameTime& time) {
        ++frames;
        seconds = time.realTime;
        loop.Step();  // as an event loop within a frame would
    });
    loop.Start();
    EXPECT_TRUE(WaitFor([&] { return frames >= 18; }));
    EXPECT_GT(seconds, frames / 90.0 - 0.01) << "a busy machine may make them late, but nothing too many";
}
