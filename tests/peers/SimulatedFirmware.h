#pragma once

#include <QByteArray>

#include <optional>

class SimulatedCloud;

// The firmware of simulated drones. An image names its version in its first line; the rest is there to be carried.
struct SimulatedFirmware {
    quint16 system = 1508, firmware = 1160;
    bool operator==(const SimulatedFirmware&) const = default;

    QByteArray Image(int size = 4 << 20) const;
    static std::optional<SimulatedFirmware> In(const QByteArray& image);  // none when it isn't one

    void OfferIn(SimulatedCloud& cloud, const QByteArray& image) const;
};
