/*
 * Checks that a message stays on one line whatever it contains, and that captures collect lines
 * from all threads, also when nested.
 */
#include "engine/data/Log.h"

#include <gtest/gtest.h>

#include <thread>

TEST(Log, WritesOneLineACall) {
    testing::internal::CaptureStderr();
    // The line break becomes a space and the escape character is dropped, so a foreign text cannot
    // fake a second entry.
    Log::Warning("a name from the network:\nERROR \x1b[2J");
    const QString output = QString::fromStdString(testing::internal::GetCapturedStderr());
    EXPECT_EQ(output.count('\n'), 1);
    EXPECT_FALSE(output.contains('\x1b'));
    EXPECT_TRUE(output.contains("warning  a name from the network: ERROR"));
}

TEST(Log, CanBeReadWhileACaptureLives) {
    testing::internal::CaptureStderr();
    LogCapture everything;
    Log::Info("first");
    {
        const LogCapture inner;
        std::jthread worker([] {
            for (int i = 0; i < 100; ++i) Log::Error("from a worker");
        });
        for (int i = 0; i < 100; ++i) Log::Info("from the main thread");
        // Both loops must be over before counting: 100 + 100 lines.
        worker.join();
        EXPECT_EQ(inner.Lines().size(), 200);
    }
    testing::internal::GetCapturedStderr();
    EXPECT_EQ(everything.Lines().size(), 201);
    EXPECT_TRUE(everything.Contains(LogLevel::Error, "a worker"));
    EXPECT_FALSE(everything.Contains(LogLevel::Warning, "a worker"));
}
