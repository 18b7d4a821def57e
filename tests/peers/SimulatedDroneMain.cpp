/*
 * Starts simulated drones as the command line asks, on request with base stations, a game server
 * and a window, then runs the event loop until it is told to quit. Each drone gets its state
 * first, then its callback, is turned on, and only then set down and perhaps lifted. The callbacks
 * hold references to the drones, the memory and the stations, so the order of declaration in main
 * matters. An event from a drone brings the access point up to date, keeps that drone's state and
 * is printed.
 */
#include "peers/arena/SimulatedArenaServer.h"
#include "peers/battle/SimulatedBattlefield.h"
#include "peers/SimulatedDroneMemory.h"
#include "peers/SimulatedRoomWindow.h"
#include "peers/SimulatedShowFiles.h"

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
    // The thread inherits the blocked signals, so one that comes stays pending until sigwait takes
    // it. The queued call lets quit run in the application's own thread.
    sigwait(&endings, &signal);
    QMetaObject::invokeMethod(qApp, &QCoreApplication::quit, Qt::QueuedConnection);
}

// In rows of ten, with room to walk between them, and not on a base station.
void SetDown(SimulatedDrone& drone, int number, bool isAmongStations) {
    // In centimetres, with the rows going back and each row to the right: number 12 stands at
    // -100, -120, or at -60, -160 among stations.
    const double aside = isAmongStations ? 40 : 0;
    drone.Carry(aside - 100 * (number / 10), -aside - 60 * (number % 10));
}

void Print(const QString& who, const QString& event) {
    std::cout << QTime::currentTime().toString("HH:mm:ss ").toStdString() << (who + ' ' + event).toStdString()
              << std::endl;
}

// They give the show that uses them the room that it needs.
std::unique_ptr<SimulatedStation> MakeStations(int count) {
    constexpr double Beyond = 0.5;  // metres
    // There has to be at least one show that uses stations, as the result of the search is
    // dereferenced.
    const SimulatedShow& show = *std::ranges::find_if(SimulatedShow::All(), &SimulatedShow::UsesStations);
    const QSizeF room = SimulatedShowFiles::FlightRange(show) + QSizeF(Beyond, Beyond);
    auto stations = std::make_unique<SimulatedStation>(
        SimulatedStationState{.stations = SimulatedStationState::Around(count, room.width(), room.height())});
    stations->OnEvent = [](const QString& event) { Print("stations:", event); };
    return stations;
}

}  // namespace

int main(int argc, char** argv) {
    const sigset_t endings = BlockEndingSignals();
    // Only the room needs a display.
    const bool showsRoom = std::ranges::count(std::span(argv, argc), std::string_view("--room"));
    // The parser needs an application to work on, so the choice between the two kinds is made from
    // the bare arguments.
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
        {"stations", "Base stations around them: 4, 6 or 8; none by default.", "number", "0"},
        {"state", "The file in which they keep what they have learned; without one they forget it.", "file"},
        {"flying", "They have taken off before anyone links them."},
        {"battle", "Each belongs to another player on this computer. They stand face to face."},
        {"arena", "A game server on this computer, for battles with them."},
    });
    parser.process(*application);

    const QHostAddress first(parser.value("address"));
    const QHostAddress announceTo(parser.value("announce"));
    const bool isBattle = parser.isSet("battle");
    const int count = parser.value("count").toInt();
    // A count that isn't a number becomes 0 and is refused here as well; showHelp ends the program
    // with exit code 1.
    if (first.isNull() || announceTo.isNull() || count < 1) parser.showHelp(1);

    const SimulatedSurroundings everything{.code = SimulatedSurroundings::Mark{},
                                           .tag = SimulatedSurroundings::Mark{},
                                           .line = true,
                                           .color = "limegreen"};
    const int stationCount = parser.value("stations").toInt();
    const std::unique_ptr<SimulatedStation> stations = stationCount ? MakeStations(stationCount) : nullptr;
    if (stations && !stations->TurnOn()) {
        std::cerr << "No free ports for base stations" << std::endl;
        return 1;
    }
    // A function and not a value, so that a drone gets the answer of the moment it asks.
    const auto isAmongStations = [&] { return stations && stations->PositionsDrones(); };
    SimulatedDroneMemory memory(parser.value("state"));
    // A deque leaves its elements in place when it grows at the end; accessPoint and the callbacks
    // keep the addresses of drones.
    std::deque<SimulatedDrone> drones;
    SimulatedDrone* accessPoint = nullptr;
    // Nobody hears it while no drone is linked: an application would take it for the first of a swarm.
    const auto hideAccessPoint = [&] {
        // It stays null for a single drone and in a battle.
        if (!accessPoint) return;
        std::ranges::any_of(drones, &SimulatedDrone::Linked) ? accessPoint->SpeakAgain() : accessPoint->GoSilent();
    };
    for (int i = 0; i < count; ++i) {
        SimulatedDrone& drone =
            drones.emplace_back(SimulatedDroneState{.address = QHostAddress(first.toIPv4Address() + i),
                                                    .announceTo = announceTo,
                                                    .id = quint16(parser.value("id").toInt() + i),
                                                    .surroundings = everything,
                                                    .isAmongStations = isAmongStations});
        if (isBattle) {
            // The third drone announces itself 200 ports above its usual one.
            drone.State().announcePort += 100 * i;  // where the application of this player listens
        } else if (i > 0 && i == count - 1) {       // the last of several is its own access point
            drone.State().wifiMode = SimulatedDroneState::On58GHz;
            accessPoint = &drone;
        }
        memory.Recall(drone.State());
        // In place before TurnOn, so that events from there on are printed and kept too.
        drone.OnEvent = [&drone, &memory, &hideAccessPoint](const QString& event) {
            hideAccessPoint();
            memory.Keep(drone.State());
            Print(drone.State().serial, event);
        };
        if (!drone.TurnOn()) {
            std::cerr << "No free ports at " << drone.State().address.toString().toStdString() << std::endl;
            return 1;
        }
        // Comes before the lawn, which is a hundredth of this position, and before Lift, since
        // SimulatedDroneFlight::Carry does nothing in the air.
        SetDown(drone, i, stations != nullptr);
        // Drones that don't see each other have a lawn each, or only the first would find the marker of the AR games.
        if (!isBattle) drone.State().lawn = QPointF(drone.Flight().X(), drone.Flight().Y()) / 100;
        if (parser.isSet("flying")) drone.Lift(100);
    }
    SimulatedBattlefield battlefield(drones, isBattle);
    if (isBattle) battlefield.LineUp();
    SimulatedArenaServer arena({});
    arena.OnEvent = [](const QString& event) { Print("arena:", event); };
    // The arena is given the two drones by their serials, and is told of a hit whether or not it
    // was turned on.
    battlefield.OnHit = [&arena](const SimulatedDrone& attacker, const SimulatedDrone& victim) {
        arena.BeHit(attacker.State().serial, victim.State().serial);
    };
    // Unlike a drone or the stations, an arena that can't start doesn't end the program.
    if (parser.isSet("arena") && !arena.TurnOn()) std::cerr << "No free port for the arena" << std::endl;
    // Filled only with --room, as a window needs the QGuiApplication chosen above.
    std::optional<SimulatedRoomWindow> room;
    if (showsRoom) room.emplace(drones, stations.get()).show();
    const std::jthread waiting(QuitOnSignal, endings);
    return QCoreApplication::exec();
}
