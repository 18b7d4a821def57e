#pragma once

#include "peers/station/StationFrame.h"

#include <QHostAddress>

#include <chrono>

// What a system of base stations is and tells about itself. Tests change it as they like; the next report shows it.
struct SimulatedStationState {
    QHostAddress address{"127.0.0.1"};  // of the station that speaks for all
    quint16 beaconPort = 8089;
    quint16 applicationPort = 8887;
    std::chrono::milliseconds interval{100};  // between its connections

    struct Station {
        double x = 0, y = 0;  // metres from the first one
        quint8 battery = 100;
        bool isOnline = true;
        QByteArray version = QByteArray("\x01\x02\x00\x00", 4);
        quint16 height = 1500;  // millimetres, as it was told
        quint16 number = 0;
    };
    std::vector<Station> stations = Around(4, 4, 4);

    quint8 capacity = 4;
    quint8 band = 1;
    enum Mode : quint8 { Positioning = 0, DataTransfer = 1 };
    quint8 mode = Positioning;
    bool isMeasured = false;        // the stations know where they stand
    int connectionsToMeasure = 20;  // that pass before they do
    QByteArray router;              // as the application has written it

    // 4, 6 or 8 of them around a place of so many metres to the right and ahead. The first four are its corners, the
    // others stand between them.
    static std::vector<Station> Around(int count, double width, double length);
};
