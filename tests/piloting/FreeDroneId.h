#pragma once
#include <QUdpSocket>

// Of a drone whose video arrives at a port that no other program has.
inline quint16 FreeDroneId() {
    for (quint16 id = 2; id < 250; ++id) {
        if (QUdpSocket().bind(QHostAddress::AnyIPv4, 9000 + 2 * id)) return id;
    }
    return 1;
}
