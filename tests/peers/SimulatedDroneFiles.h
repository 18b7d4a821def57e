#pragma once

#include "peers/DroneMessage.h"

#include <QTcpServer>
#include <QTcpSocket>

#include <functional>
#include <vector>

// Takes the files that are sent to the drone: a header first, then the bare bytes over a connection of their own.
class SimulatedDroneFiles {
public:
    struct File {
        QString name;
        quint8 type = 0;
        quint32 size = 0;
        QByteArray md5;
        QByteArray content;
    };
    // The answers to a header, and those to the content that follows it.
    enum HeaderAnswer : quint8 { SendIt = 2, AlreadyHere = 3, NoReceiver = 4 };
    enum ContentAnswer : quint8 { WrongSize = 1, WrongMd5 = 2, Received = 3 };

    SimulatedDroneFiles();

    std::function<void(ContentAnswer)> OnContent;

    HeaderAnswer Expect(const DroneMessage& header, const QHostAddress& address);
    void Erase(quint8 type);
    // Every file that arrived whole; the one that was announced last is at the end.
    const std::vector<File>& Files() const { return m_Files; }

private:
    void Receive(QTcpSocket* sender);
    ContentAnswer Check();

    std::vector<File> m_Files;
    File m_Expected;
    QTcpServer m_Server;
    QObject m_Listener;  // destroyed first, so that dying sockets call nobody
};
