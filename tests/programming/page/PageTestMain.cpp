#include "FreePort.h"
#include "programming/page/PageFingers.h"
#include "programming/page/WebPagesForTests.h"

#include <gtest/gtest.h>
#include <QGuiApplication>

// What the web engine does isn't ours to mend.
extern "C" const char* __asan_default_options() { return "new_delete_type_mismatch=0:detect_leaks=0"; }

int main(int argc, char** argv) {
    PrepareWebPagesForTests();
    QGuiApplication application(argc, argv);
    qputenv(PageFingers::Port, QByteArray::number(FreePort()));
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
