#pragma once
#include <QHostAddress>

// Where a peer or one of the application's own sockets is found.
struct EndPoint {
    QHostAddress address;
    quint16 port = 0;

    QString ToString() const { return QString("%1:%2").arg(address.toString()).arg(port); }
    bool operator==(const EndPoint&) const = default;
};
