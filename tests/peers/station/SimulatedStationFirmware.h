#pragma once

#include <QByteArray>

#include <array>
#include <optional>

// Puts a firmware together from the parts that a base station gets, for itself or for the others.
class SimulatedStationFirmware {
public:
    struct Update {
        bool isForOthers = false;
        QByteArray version;  // 4 bytes
        std::array<QByteArray, 2> parts;
    };

    // Gives the update with its last frame, if nothing is missing.
    std::optional<Update> Take(const QByteArray& frame, bool isLast);

private:
    void Begin(const QByteArray& command);
    bool Add(QByteArray frame);

    std::optional<Update> m_Update;
    qsizetype m_Missing = 0;  // bytes, of the parts that have begun
};
