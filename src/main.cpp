#include "base/GameEntry.h"
#include "base/vision/AINativeHelper.h"
#include "engine/device/SimulationDevice.h"
#include "programming/page/WebPages.h"
#include "shell/Application.h"
#include "shell/startup/EndSignals.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QScreen>

// Each hears drones and base stations of its own.
static Ports PortsOf(int player) {
    Ports ports;
    for (quint16* port : {&ports.drones, &ports.editorPages, &ports.stations, &ports.stationBeacon}) {
        *port += 100 * (player - 1);
    }
    return ports;
}

// Two beside each other.
static void ShowPlayer(QQuickWindow& window, int player) {
    const QRect screen = window.screen()->availableGeometry();
    const QSize size(screen.width() / 2, screen.width() / 2 * 9 / 16);
    window.setTitle(QString("Whirligig %1").arg(player));
    window.setGeometry(
        QRect(screen.topLeft() + QPoint((player - 1) % 2 * size.width(), (player - 1) / 2 * size.height()), size));
    window.show();
}

// As large as is comfortable, or all of a smaller screen: no button may lie beyond its edge.
static void Show(QQuickWindow& window) {
    constexpr QSize Comfortable(1600, 900);
    window.resize(Comfortable.boundedTo(window.screen()->availableSize()));
    const bool fits = Device::Current().IsMobile() || window.size() == Comfortable;  // phones show nothing beside it
    fits ? window.show() : window.showMaximized();
}

int main(int argc, char** argv) {
    // Qt would keep compiled screens in files, and crash at every start once a full disk has cut one of them short.
    // Reading them takes as long as compiling anew.
    qputenv("QML_DISABLE_DISK_CACHE", "1");
    const AINativeHelper::EndOfWork visionEnd;
    PrepareWebPages();
    QGuiApplication application(argc, argv);
    application.setApplicationName("Whirligig");

    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption({"sim", "Look for simulated drones and servers on this computer."});
    parser.addOption(
        {"player", "Which of several players this is, who share this computer in a simulation.", "number"});
    parser.process(application);
    const int player = std::max(1, parser.value("player").toInt());
#ifndef Q_OS_IOS  // a SimulationDevice is a computer
    if (parser.isSet("sim")) Device::SetCurrent(std::make_unique<SimulationDevice>(player));
#endif
    const QString installed = application.applicationDirPath() + "/../lib/whirligig";
    AINativeHelper::SetFolder(QDir(qEnvironmentVariable("WHIRLIGIG_VISION", installed)).absolutePath());
    Device::Current().HoldMulticastLock(true);  // drones announce themselves to everybody

    QQuickWindow window;
    window.setTitle("Whirligig");
    Application entry(window, Device::Current().DataFolder(), Clock::System(), PortsOf(player));
    const FrameLoop::Connection endSignals = EndOnSignals();
    parser.isSet("player") ? ShowPlayer(window, player) : Show(window);
    entry.Start();
    GameEntry::Base().Start();
    return application.exec();
}
