#include "base/GameEntry.h"
#include "base/vision/AINativeHelper.h"
#include "engine/device/SimulationDevice.h"
#include "programming/page/WebPages.h"
#include "shell/Application.h"
#include "shell/startup/EndSignals.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>

int main(int argc, char** argv) {
    PrepareWebPages();
    QGuiApplication application(argc, argv);
    application.setApplicationName("Whirligig");

    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"sim", "Look for simulated drones and servers on this computer."});
    parser.process(application);
    if (parser.isSet("sim")) Device::SetCurrent(std::make_unique<SimulationDevice>());
    const QString installed = application.applicationDirPath() + "/../lib/whirligig";
    AINativeHelper::SetFolder(QDir(qEnvironmentVariable("WHIRLIGIG_VISION", installed)).absolutePath());
    Device::Current().HoldMulticastLock(true);  // drones announce themselves to everybody

    QQuickWindow window;
    window.setTitle("Whirligig");
    window.resize(1600, 900);
    Application entry(window, Device::Current().DataFolder());
    const FrameLoop::Connection endSignals = EndOnSignals();
    window.show();
    entry.Start();
    GameEntry::Base().Start();
    return application.exec();
}
