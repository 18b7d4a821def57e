#include <gtest/gtest.h>
#include <QCoreApplication>
#include <QFileInfo>

#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
#include <dlfcn.h>

// That of the C++ library would end the application when the browser calls a web view that is going.
TEST(WebPagesTest, BringTheirOwnAnswerToCallsThatComeTooLate) {
    Dl_info place{};
    ASSERT_TRUE(dladdr(dlsym(RTLD_DEFAULT, "__cxa_pure_virtual"), &place));
    EXPECT_EQ(QFileInfo(place.dli_fname).canonicalFilePath(), QCoreApplication::applicationFilePath());
}
#endif
