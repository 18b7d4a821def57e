/*
 * Listens on a drone's address for one TCP link and for datagrams, and hands the messages from
 * both to OnMessage through Deliver. Bytes that yield no message are counted to OnNoise. The
 * callbacks are called without a check, so all four must be set before anything arrives. When an
 * application links anew, OnEnded for its old link comes before OnLinked for the new one.
 */
#include "peers/SimulatedDroneLink.h"

#include <QNetworkDatagram>
#include <QNetworkInterface>

#include <utility>

namespace {

constexpr quint16 LinkPort = 8888;
constexpr quint16 DatagramPort = 8085;

QHostAddress BroadcastAddressAround(const QHostAddress& address) {
    for (const QNetworkInterface& interface : QNetworkInterface::allInterfaces()) {
        for (const QNetworkAddressEntry& entry : interface.addressEntries()) {
            if (address.isInSubnet(entry.ip(), entry.prefixLength()))
                return QHostAddress(address.toIPv4Address() | ~entry.netmask().toIPv4Address());
        }
    }
    return {};
}

}  // namespace

SimulatedDroneLink::SimulatedDroneLink() {
    QObject::connect(&m_Server, &QTcpServer::newConnection, &m_Listener, [this] {
        while (QTcpSocket* caller = m_Server.nextPendingConnection()) AcceptLink(caller);
    });
    for (QUdpSocket* socket : {&m_Datagrams, &m_Broadcasts})
        QObject::connect(socket, &QUdpSocket::readyRead, &m_Listener, [this, socket] { ReadDatagrams(*socket); });
}

bool SimulatedDroneLink::Listen(const QHostAddress& address) {
    m_Address = address;
    m_Server.close();
    m_Datagrams.close();
    m_Broadcasts.close();
    if (!m_Server.listen(address, LinkPort) || !m_Datagrams.bind(address, DatagramPort)) return false;
    // A socket on the drone's own address doesn't hear broadcasts. The one that does is shared by all drones here, also
    // those of other test programs, each of which has a subnet to itself.
    m_Broadcasts.bind(BroadcastAddressAround(address), DatagramPort, QUdpSocket::ShareAddress);
    return true;
}

void SimulatedDroneLink::Close() {
    EndLink();
    m_Server.close();
    m_Datagrams.close();
    m_Broadcasts.close();
}

void SimulatedDroneLink::EndLink() {
    // The member is cleared first, so that the disconnected signal finds no link to end and
    // OnEnded is called once.
    QTcpSocket* ended = std::exchange(m_Application, nullptr);
    if (!ended) return;
    ended->disconnectFromHost();
    OnEnded();
}

void SimulatedDroneLink::Send(const QByteArray& bytes) {
    if (m_Application) m_Application->write(bytes);
}

void SimulatedDroneLink::SendDatagram(const QByteArray& bytes, const QHostAddress& address, quint16 port) {
    const bool isOn = m_Datagrams.state() == QUdpSocket::BoundState;
    if (isOn) m_Datagrams.writeDatagram(bytes, address, port);
}

void SimulatedDroneLink::AcceptLink(QTcpSocket* caller) {
    QObject::connect(caller, &QTcpSocket::disconnected, &m_Listener, [this, caller] {
        if (caller == m_Application) EndLink();
        caller->deleteLater();
    });
    // Another application is turned away, but one that lost its link gets a new one at once.
    if (m_Application && m_Application->peerAddress() != caller->peerAddress()) return caller->disconnectFromHost();
    EndLink();
    m_Application = caller;
    // Half a message from the old link must not run into the first one of the new link.
    m_Received.clear();
    caller->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    QObject::connect(caller, &QTcpSocket::readyRead, &m_Listener, [this, caller] {
        // A replaced connection may still bring bytes after its successor has taken over.
        if (caller != m_Application) return;
        m_Received += caller->readAll();
        Deliver(m_Received);
    });
    OnLinked();
}

void SimulatedDroneLink::ReadDatagrams(QUdpSocket& socket) {
    while (socket.hasPendingDatagrams()) {
        const QNetworkDatagram datagram = socket.receiveDatagram();
        // The shared socket also hears broadcasts from other subnets; only senders that have the
        // first 24 bits in common with this drone count.
        const bool isStrange = &socket == &m_Broadcasts && !datagram.senderAddress().isInSubnet(m_Address, 24);
        if (isStrange) continue;
        QByteArray received = datagram.data();
        Deliver(received);
        // A datagram has no continuation, so what is left over is noise; over TCP the rest stays
        // in m_Received for the next read.
        if (!received.isEmpty()) OnNoise(received.size());
    }
}

void SimulatedDroneLink::Deliver(QByteArray& received) {
    int lostBytes = 0;
    for (const DroneMessage& message : TakeMessages(received, lostBytes)) OnMessage(message);
    if (lostBytes > 0) OnNoise(lostBytes);
}
