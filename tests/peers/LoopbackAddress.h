#pragma once

#include <QCoreApplication>
#include <QHostAddress>

// An address of this machine that no other test program uses, so that peers can have their fixed ports there while
// other tests run.
inline QHostAddress LoopbackAddress(quint8 number) {
    const quint32 program = QCoreApplication::applicationPid() % 0xFFFF + 1;  // keeps clear of 127.0.0.x
    return QHostAddress(127u << 24 | program << 8 | number);
}
