#pragma once

#include "peers/DroneMessage.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QUdpSocket>

#include <functional>

// The drone's ports for commands: one link at a time over TCP, and datagrams sent to it or to its whole subnet.
class SimulatedDroneLink {
public:
    SimulatedDroneLink();

    std::function<void(const DroneMessage&)> OnMessage;
    std::function<void()> OnLinked;
    std::function<void()> OnEnded;
    std::function<void(int bytes)> OnNoise;

    // Also moves to another address; a link that stands stays.
    bool Listen(const QHostAddress& address);
    void Close();

    void RefuseLinks() { m_Server.close(); }
    void EndLink();
    bool Linked() const { return m_Application; }
    QHostAddress Application() const { return m_Application ? m_Application->peerAddress() : QHostAddress(); }

    void Send(const QByteArray& bytes);
    void SendDatagram(const QByteArray& bytes, const QHostAddress& address, quint16 port);

private:
    void AcceptLink(QTcpSocket* caller);
    void ReadDatagrams(QUdpSocket& socket);
    void Deliver(QByteArray& received);

    QHostAddress m_Address;
    QTcpServer m_Server;
    QUdpSocket m_Datagrams;
    QUdpSocket m_Broadcasts;
    QTcpSocket* m_Application = nullptr;
    QByteArray m_Received;
    QObject m_Listener;  // destroyed first, so that dying sockets call nobody
};
