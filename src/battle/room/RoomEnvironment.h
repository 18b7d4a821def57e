#pragma once
#include <chrono>
#include <functional>
#include <QHostAddress>

class Clock;
class EventPool;
class NetworkThread;

// What a room gets from the application around it. With an address of its own each, several find their place on one
// computer.
struct RoomEnvironment {
    NetworkThread& network;
    const Clock& clock;
    EventPool& event;

    std::function<QHostAddress()> localAddress;      // of this phone, on the drones' network; null without one
    std::function<QHostAddress()> broadcastAddress;  // of everybody there
    quint16 announcementPort = 7260;
    quint16 roomPort = 7270;
    std::chrono::milliseconds patience{5000};  // with a phone that answers no ping
};
