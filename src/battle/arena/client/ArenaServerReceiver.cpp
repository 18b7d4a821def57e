/*
 * Listens for datagrams whose whole content is the address of the arena's server as text, and
 * stores the latest one. Anything that isn't a dotted IPv4 address is dropped without a log line.
 */
#include "battle/arena/client/ArenaServerReceiver.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/command/HttpAddresses.h"

// "7" would count as an address, too, and the port can't follow one of IPv6.
static bool IsDottedIPv4(const QString& text) {
    const QHostAddress address(text);
    return address.protocol() == QAbstractSocket::IPv4Protocol && address.toString() == text;
}

void ArenaServerReceiver::Receive(const QByteArray& datagram) {
    const QString text = QString::fromUtf8(datagram);
    if (IsDottedIPv4(text)) CommunicationMgr::HTTP::LANServerIP.Set(text);
}

// m_Lifeline is declared before m_Receiver: it exists when the callback is bound to it, and is
// destroyed after the receiver.
ArenaServerReceiver::ArenaServerReceiver(const NetworkThread& network)
    : m_Receiver(
          network, {QHostAddress::AnyIPv4, CommunicationMgr::HTTP::LANAnnouncementPort},
          {.OnReceived = m_Lifeline.Bind([](const QByteArray& datagram, const EndPoint&) { Receive(datagram); }),
           .OnFailed = [](const QString& reason) { Log::Error(Format("The arena can't be heard: {0}", reason)); }},
          UdpEndpoint::Port::Shared) {}
