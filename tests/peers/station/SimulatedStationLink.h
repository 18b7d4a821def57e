#pragma once

#include <QTcpServer>
#include <QTcpSocket>
#include <QUdpSocket>

#include <functional>
#include <memory>

// The ways in which a base station meets the application: it hears the beacon, connects for a moment, again and again,
// and takes the name and password of a router.
class SimulatedStationLink {
public:
    SimulatedStationLink();

    std::function<void()> OnBeacon;                        // of another application than before
    std::function<void(const QByteArray& bytes)> OnHeard;  // in one connection
    std::function<void(const QByteArray& bytes)> OnRouter;

    bool Listen(const QHostAddress& address, quint16 beaconPort);
    void Close();

    bool IsReady() const { return !m_Application.isNull() && !m_Connection; }
    void Say(const QByteArray& bytes, quint16 port);

private:
    void ReadBeacons();
    void End(QTcpSocket* connection);
    void AcceptRouter();

    QHostAddress m_Address, m_Application;
    QUdpSocket m_Beacons;
    QTcpServer m_RouterServer;
    QTcpSocket* m_Connection = nullptr;
    QObject m_Listener;  // destroyed first, so that dying sockets call nobody
};
