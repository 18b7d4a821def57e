#include "engine/net/TcpServer.h"

#include "engine/net/NetworkThread.h"
#include "engine/net/TcpListener.h"

TcpServer::TcpServer(const NetworkThread& network, const EndPoint& local, Events events,
                     const TcpClient::Limits& limits)
    : m_Listener(SocketHandle(std::make_shared<TcpListener>(network.Loop(), local, std::move(events), limits))) {
    m_Listener->Open();
}

void TcpServer::Close() const {
    if (m_Listener) m_Listener->Close();
}
