#pragma once
#include <QCoreApplication>
#include <QUdpSocket>

// Of a drone whose video arrives at a port that no other program has. Test programs that run side by side begin to look
// at different places, or one would see what another's drone still sends.
inline quint16 FreeDroneId() {
    constexpr int first = 2, count = 240;
    const auto start = int(QCoreApplication::applicationPid() * 7 % count);
    for (int i = 0; i < count; ++i) {
        const auto id = quint16(first + (start + i) % count);
        if (QUdpSocket().bind(QHostAddress::AnyIPv4, quint16(9000 + 2 * id))) return id;
    }
    return 1;
}
