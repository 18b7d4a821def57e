#include "engine/device/Device.h"
#include "shell/GameEntry.h"

#include <QGuiApplication>

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    application.setApplicationName("Whirligig");

    QQuickWindow window;
    window.setTitle("Whirligig");
    window.resize(1600, 900);
    GameEntry entry(window, Device::Current().DataFolder());
    window.show();
    entry.Start();
    GameEntry::Base().Start();
    return application.exec();
}
