#pragma once

#include <QByteArray>

class SimulatedCloud;

// A firmware file for simulated base stations, as the cloud offers it.
struct SimulatedStationPackage {
    int major = 1, minor = 3;

    QByteArray Image(int size = 64 << 10) const;  // so many bytes of it are for the stations
    void OfferIn(SimulatedCloud& cloud, const QByteArray& image) const;
};
