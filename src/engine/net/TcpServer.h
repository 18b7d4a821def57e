#pragma once
#include "engine/net/TcpClient.h"

class TcpListener;

// Accepts TCP connections on a port. Copies mean the same server, which stops with the last of them; the connections
// that it accepted go on.
class TcpServer {
public:
    // On the network thread.
    struct Events {
        std::function<void(const TcpClient& client)> OnAccepted;   // who wants the client opens it
        std::function<void(const QString& reason)> OnFailed = {};  // the port can't be had
    };
    static constexpr size_t MaxConnections = 64;  // at a time; further ones are turned away

    TcpServer() = default;
    TcpServer(const NetworkThread& network, const EndPoint& local, Events events, const TcpClient::Limits& limits = {});
    void Close() const;

private:
    std::shared_ptr<TcpListener> m_Listener;
};
