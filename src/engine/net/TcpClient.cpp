#include "engine/net/TcpClient.h"

#include "engine/net/NetworkThread.h"
#include "engine/net/TcpConnection.h"

TcpClient::TcpClient(const NetworkThread& network, const EndPoint& peer, const Limits& limits)
    : TcpClient(std::make_shared<TcpConnection>(network.Loop(), peer, limits)) {}

TcpClient::TcpClient(const std::shared_ptr<TcpConnection>& connection) : m_Connection(SocketHandle(connection)) {}

void TcpClient::Open(Events events) const { m_Connection->Open(std::move(events)); }

void TcpClient::Send(const QByteArray& bytes) const {
    if (m_Connection) m_Connection->Send(bytes);
}

void TcpClient::Close() const {
    if (m_Connection) m_Connection->Close();
}

bool TcpClient::IsOnline() const { return m_Connection && m_Connection->IsOnline(); }

QHostAddress TcpClient::LocalAddress() const { return m_Connection ? m_Connection->LocalAddress() : QHostAddress(); }

EndPoint TcpClient::Peer() const { return m_Connection ? m_Connection->Peer() : EndPoint(); }
