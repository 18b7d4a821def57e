#pragma once
#include <functional>
#include <QRandomGenerator>
#include <QTcpServer>
#include <QUdpSocket>

// For what begins to listen later. None of those that the system gives to connections, which might take it in the
// meantime, nor of a simulated drone, and hardly ever one that another test program has just found.
inline quint16 FreePort(const std::function<bool(quint16)>& isFree) {
    for (;;) {
        const auto port = quint16(QRandomGenerator::system()->bounded(13'000, 32'000));
        if (isFree(port)) return port;
    }
}
inline quint16 FreeTcpPort() {
    return FreePort([](quint16 port) { return QTcpServer().listen(QHostAddress::AnyIPv4, port); });
}
inline quint16 FreeUdpPort() {
    return FreePort([](quint16 port) { return QUdpSocket().bind(QHostAddress::AnyIPv4, port); });
}
