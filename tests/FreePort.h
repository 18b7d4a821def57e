#pragma once
#include <QTcpServer>
#include <QUdpSocket>

// For what begins to listen later. Each test program has a hundred ports: it holds the first as long as it runs, so
// that others look further. A broadcast of one would otherwise reach another now and then. None of them is of a
// simulated drone, or one that the system gives to connections.
inline quint16 FreePort() {
    constexpr quint16 first = 13'000, count = 100;
    static const quint16 s_Held = [] {
        static auto* const s_Holder = new QTcpServer;
        quint16 port = first;
        while (!s_Holder->listen(QHostAddress::AnyIPv4, port)) port += count;
        return port;
    }();
    static quint16 s_Last = 0;
    for (;;) {
        s_Last = s_Last % (count - 1) + 1;
        const auto port = quint16(s_Held + s_Last);
        if (QTcpServer().listen(QHostAddress::AnyIPv4, port) && QUdpSocket().bind(QHostAddress::AnyIPv4, port))
            return port;
    }
}
