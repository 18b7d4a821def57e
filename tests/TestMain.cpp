#include <gtest/gtest.h>

#include <QGuiApplication>

// Neither Qt nor the C library is built for the thread sanitizer, which therefore misses how they guard their data.
extern "C" const char* __tsan_default_suppressions() {
    return "called_from_lib:libQt6Core.so\n"
           "called_from_lib:libQt6Gui.so\n"
           "called_from_lib:libQt6Network.so\n"
           "race:NetworkLoop::Wake\n"
           "race:tzset_internal\n";
}

// Screens are tested on a window that no display shows.
int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    qputenv("QML_DISABLE_DISK_CACHE", "1");  // as the application; other builds would share it, and tests fill the disk
    QGuiApplication application(argc, argv);
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
