#pragma once
#include "station/server/StationBeacon.h"

// What the station module gets from the application around it.
struct StationEnvironment {
    NetworkThread& network;
    const Clock& clock;
    StationBeacon::Targets beaconTargets = &StationBeacon::BroadcastAddresses;
    // Of the station firmware that was downloaded last.
    std::function<QString()> firmwareMD5 = [] { return QString(); };
    quint16 port = 8887;        // where stations connect
    quint16 beaconPort = 8089;  // where they listen for the application
};
