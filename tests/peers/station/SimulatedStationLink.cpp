/*
 * Runs the sockets of a station on the Qt event loop. A beacon gives the address of the
 * application, Say then opens one TCP connection to it, and whatever came back is handed to
 * OnHeard when that connection ends. The callbacks are called without a check, so they must be set
 * before Listen.
 */
#include "peers/station/SimulatedStationLink.h"

#include <QNetworkDatagram>

#include <utility>

namespace {

constexpr quint16 RouterPort = 8889;

}  // namespace

SimulatedStationLink::SimulatedStationLink() {
    QObject::connect(&m_Beacons, &QUdpSocket::readyRead, &m_Listener, [this] { ReadBeacons(); });
    QObject::connect(&m_RouterServer, &QTcpServer::newConnection, &m_Listener, [this] { AcceptRouter(); });
}

bool SimulatedStationLink::Listen(const QHostAddress& address, quint16 beaconPort) {
    m_Address = address;
    // A socket on the station's own address doesn't hear broadcasts, and other stations listen on this computer too.
    return m_Beacons.bind(QHostAddress::AnyIPv4, beaconPort, QUdpSocket::ShareAddress) &&
           m_RouterServer.listen(address, RouterPort);
}

void SimulatedStationLink::Close() {
    m_Application.clear();
    m_Beacons.close();
    m_RouterServer.close();
    // One that isn't complete yet ends without a signal.
    if (QTcpSocket* connection = std::exchange(m_Connection, nullptr)) {
        connection->abort();
        connection->deleteLater();
    }
}

void SimulatedStationLink::ReadBeacons() {
    while (m_Beacons.hasPendingDatagrams()) {
        const QNetworkDatagram datagram = m_Beacons.receiveDatagram();
        // Repeated beacons of the known application are passed over, so OnBeacon is called only
        // when the address changes.
        if (datagram.data() != "\"UWB-K27\"" || datagram.senderAddress() == m_Application) continue;
        m_Application = datagram.senderAddress();
        OnBeacon();
    }
}

void SimulatedStationLink::Say(const QByteArray& bytes, quint16 port) {
    // One connection at a time: callers ask IsReady first, since End disregards any connection but
    // the latest.
    auto* connection = m_Connection = new QTcpSocket(&m_Listener);
    QObject::connect(connection, &QTcpSocket::connected, &m_Listener,
                     [connection, bytes] { connection->write(bytes); });
    QObject::connect(connection, &QTcpSocket::disconnected, &m_Listener, [this, connection] { End(connection); });
    QObject::connect(connection, &QTcpSocket::errorOccurred, &m_Listener, [this, connection] {
        if (connection->error() == QTcpSocket::ConnectionRefusedError) m_Application.clear();  // until it calls again
        // An attempt that fails never emits disconnected, so it has to end here. While still
        // connected, that signal is yet to come and does it.
        if (connection->state() != QTcpSocket::ConnectedState) End(connection);
    });
    // Makes the application see the station's own address as the sender.
    connection->bind(m_Address);
    connection->connectToHost(m_Application, port);
}

// What the application had to say ends with the connection.
void SimulatedStationLink::End(QTcpSocket* connection) {
    if (connection != m_Connection) return;
    m_Connection = nullptr;
    connection->deleteLater();
    // Still valid after deleteLater, which waits for the event loop.
    if (connection->isOpen()) OnHeard(connection->readAll());
}

void SimulatedStationLink::AcceptRouter() {
    while (QTcpSocket* caller = m_RouterServer.nextPendingConnection()) {
        QObject::connect(caller, &QTcpSocket::disconnected, &m_Listener, [this, caller] {
            // Read only at the end, so that a message arriving in pieces is given whole.
            OnRouter(caller->readAll());
            caller->deleteLater();
        });
    }
}
