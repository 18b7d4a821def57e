#include "engine/net/UdpEndpoint.h"

#include "engine/net/NetworkThread.h"
#include "engine/net/UdpSocket.h"

UdpEndpoint::UdpEndpoint(const NetworkThread& network, const QHostAddress& sender)
    : UdpEndpoint(network, {sender, 0}, {}) {}

UdpEndpoint::UdpEndpoint(const NetworkThread& network, const EndPoint& local, Events events, Port port)
    : m_Socket(SocketHandle(std::make_shared<UdpSocket>(network.Loop(), local, std::move(events), port))) {
    m_Socket->Open();
}

void UdpEndpoint::Send(const QByteArray& datagram, const EndPoint& receiver) const {
    if (m_Socket) m_Socket->Send(datagram, receiver);
}

void UdpEndpoint::Close() const {
    if (m_Socket) m_Socket->Close();
}
