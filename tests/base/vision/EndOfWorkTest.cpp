#include "base/vision/AINativeHelper.h"

#include <gtest/gtest.h>
#include <future>

TEST(EndOfWorkDeathTest, LeavesALibraryBehindThatHangs) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto end = [] {
        const AINativeHelper::EndOfWork visionEnd;
        AINativeHelper::Detector().Work([] { std::promise<void>().get_future().wait(); });
    };
    EXPECT_EXIT(end(), testing::ExitedWithCode(EXIT_SUCCESS), "left behind");
}
