#include "peers/SimulatedDroneMemory.h"
#include "peers/SimulatedRoomWindow.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QTime>

#include <algorithm>
#include <csignal>
#include <deque>
#include <iostream>
#include <memory>
#include <span>
#include <thread>

namespace {

// The signals that end the program are awaited on a thread of their own, since a signal handler may not touch Qt.
// Every other thread has to block them, so this comes before there are any.
sigset_t BlockEndingSignals() {
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGINT);
    sigaddset(&endings, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);
    return endings;
}

void QuitOnSignal(sigset_t endings) {
    int signal = 0;
    sigwait(&endings, &signal);
    QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection);
}

// In rows of ten, with room to walk between them.
void SetDown(SimulatedDrone& drone, int number) { drone.Carry(-100 * (number / 10), -60 * (number % 10)); }

}  // namespace

int main(int argc, char** argv) {
    const sigset_t endings = BlockEndingSignals();
    // Only the room needs a display.
    const bool showsRoom = std::ranges::count(std::span(argv, argc), std::string_view("--room"));
    std::unique_ptr<QCoreApplication> application(showsRoom ? new QGuiApplication(argc, argv)
                                                            : new QCoreApplication(argc, argv));
    QCommandLineParser parser;
    parser.setApplicationDescription("Simulated drones that announce themselves, link, fly and report like real ones.");
    parser.addHelpOption();
    parser.addOptions({
        {"count", "How many drones, 1 by default.", "number", "1"},
        {"address", "Address of the first drone, 127.0.0.2 by default; the others follow it.", "address", "127.0.0.2"},
        {"announce", "Where they announce themselves: an application (127.0.0.1 by default) or a broadcast address.",
         "address", "127.0.0.1"},
        {"id", "Number of the first drone.", "number", "1"},
        {"room", "Shows them in their room, where they can be dragged to other places."},
        {"state", "The file in which they keep what they have learned; without one they forget it.", "file"},
        {"flying", "They have taken off before anyone links them."},
    });
    parser.process(*application);

    const QHostAddress first(parser.value("address"));
    const QHostAddress announceTo(parser.value("announce"));
    const int count = parser.value("count").toInt();
    if (first.isNull() || announceTo.isNull() || count < 1) parser.showHelp(1);

    const SimulatedSurroundings everything{.code = SimulatedSurroundings::Mark{},
                                           .tag = SimulatedSurroundings::Mark{},
                                           .line = true,
                                           .color = "limegreen"};
    SimulatedDroneMemory memory(parser.value("state"));
    std::deque<SimulatedDrone> drones;
    for (int i = 0; i < count; ++i) {
        SimulatedDrone& drone =
            drones.emplace_back(SimulatedDroneState{.address = QHostAddress(first.toIPv4Address() + i),
                                                    .announceTo = announceTo,
                                                    .id = quint16(parser.value("id").toInt() + i),
                                                    .surroundings = everything});
        // The last of several is its own access point.
        if (i > 0 && i == count - 1) drone.State().wifiMode = SimulatedDroneState::On58GHz;
        memory.Recall(drone.State());
        drone.OnEvent = [&drone, &memory](const QString& event) {
            memory.Keep(drone.State());
            const QString line = QTime::currentTime().toString("HH:mm:ss ") + drone.State().serial + ' ' + event;
            std::cout << line.toStdString() << std::endl;
        };
        if (!drone.TurnOn()) {
            std::cerr << "No free ports at " << drone.State().address.toString().toStdString() << std::endl;
            return 1;
        }
        SetDown(drone, i);
        if (parser.isSet("flying")) drone.Lift(100);
    }
    std::optional<SimulatedRoomWindow> room;
    if (showsRoom) room.emplace(drones).show();
    const std::jthread waiting(QuitOnSignal, endings);
    return QCoreApplication::exec();
}
