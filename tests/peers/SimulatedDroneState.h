#pragma once

#include "peers/SimulatedScenery.h"
#include "peers/SimulatedSight.h"

#include <QByteArray>
#include <QHostAddress>
#include <QPointF>

#include <functional>
#include <string>

// What a simulated drone is and tells about itself, apart from its flight. Tests change it as they like; the next
// report shows it.
struct SimulatedDroneState {
    enum Sensor : quint16 {
        Gyroscope = 1,
        Accelerometer = 2,
        Compass = 4,
        Barometer = 8,
        OpticalFlow = 32,
        BottomCamera = 128,
        QrPositioning = 256,
        RangeFinder = 2048,
        AllSensors = 2479,
    };

    QHostAddress address{"127.0.0.2"};
    QHostAddress announceTo{"127.0.0.1"};  // one application, or everyone through a subnet's broadcast address
    quint16 announcePort = 8668;

    quint16 id = 1;
    QByteArray serial = {};  // made from the id when empty
    static constexpr quint8 Nobody = 255;
    quint8 boundTo = Nobody;  // the last byte of an application's address

    enum WifiMode : quint8 { On24GHz = 0, On58GHz = 1, JoinedToRouter = 2, On52GHz = 10 };
    quint8 wifiMode = JoinedToRouter;  // like all drones that share a network
    struct Wifi {
        std::string name, password;
        bool operator==(const Wifi&) const = default;
    };
    Wifi ownWifi{"", "12345678"};  // named after the serial number when empty
    Wifi router{"Classroom", "blackboard"};
    bool wifiIsVisible = true;
    quint8 wifiChannel = 149;  // of its own network
    // What a survey finds, a byte for each channel, lower for a better one: 2.4 GHz, 5.2 GHz, a gap, 5.8 GHz.
    QByteArray channels = QByteArray::fromHex(
        "c8b4a0785a3c6e8ca0b4c8"
        "5078a01e"
        "ff"
        "b48c6e3214");

    double battery = 100;  // percent
    qint8 temperature = 35;
    quint16 sensorsPresent = AllSensors;
    quint16 sensorsHealthy = AllSensors;
    quint16 systemVersion = 1507;
    quint16 firmwareVersion = 1150;
    quint8 mainboardVersion = 3;
    bool turnedWell = true;  // by whoever calibrates it

    bool knowsItsPlace = false;  // it was told how to find it
    qint32 danceId = 0;          // of the show that it holds
    QByteArray danceMd5 = {};
    quint8 lightMode = 1;  // on

    qint64 storage = 16 << 20;  // kilobytes
    qint64 storageUsed = 1 << 20;
    bool recording = false;
    bool streaming = false;
    qint8 cameraTilt = 0;

    SimulatedSurroundings surroundings = {};
    QPointF lawn;  // metres: from there it sees the things of the lawn straight ahead
    std::function<bool()> isAmongStations = [] { return false; };  // that tell it where it is, like the codes of a mat
    bool receivesLaser = false;                                    // tells when it is hit
    std::function<std::vector<DroneInSight>()> othersInSight = [] { return std::vector<DroneInSight>(); };
};
