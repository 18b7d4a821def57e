#pragma once
#include "engine/net/NetworkLoop.h"
#include "engine/net/TcpServer.h"

#include <QTcpServer>

class TcpConnection;

// What the copies of a TcpServer share.
class TcpListener : public NetworkSocket, public std::enable_shared_from_this<TcpListener> {
public:
    TcpListener(std::shared_ptr<NetworkLoop> loop, const EndPoint& local, TcpServer::Events events,
                const TcpClient::Limits& limits)
        : m_Loop(std::move(loop)), m_Local(local), m_Events(std::move(events)), m_Limits(limits) {}

    void Open();
    void Close() override;
    void Abort() override;

private:
    void Start();
    void Accept();

    const std::shared_ptr<NetworkLoop> m_Loop;
    const EndPoint m_Local;
    TcpServer::Events m_Events;
    const TcpClient::Limits m_Limits;

    // On the network thread.
    std::unique_ptr<QTcpServer> m_Server;
    std::vector<std::weak_ptr<TcpConnection>> m_Connections;
};
