#pragma once
#include "engine/net/EndPoint.h"

#include <chrono>
#include <functional>
#include <memory>

class NetworkThread;
class TcpConnection;

// A TCP connection. Copies mean the same connection, which closes with the last of them. Every operation may be called
// from any thread, also from the connection's own callbacks, and none waits.
class TcpClient {
public:
    // All of them run on the network thread.
    struct Events {
        std::function<void()> OnConnected = {};
        std::function<void(const QByteArray& bytes)> OnReceived = {};
        std::function<void()> OnSent = {};  // nothing waits to go out any more
        // Once, whatever ended the connection or kept it from coming about. No reason: it was closed here.
        std::function<void(const QString& reason)> OnClosed = {};
    };

    // Past them the connection ends.
    struct Limits {
        std::chrono::milliseconds silence{0};  // without a byte from the peer, connecting included; 0: no limit
        qsizetype unsent = 4 << 20;            // bytes that wait for a peer who doesn't read
    };

    TcpClient() = default;
    TcpClient(const NetworkThread& network, const EndPoint& peer, const Limits& limits);
    TcpClient(const NetworkThread& network, const EndPoint& peer) : TcpClient(network, peer, Limits()) {}

    // Connects, or begins to listen to a connection that a server has accepted. Once for each connection.
    void Open(Events events) const;
    void Send(const QByteArray& bytes) const;  // whole and in order; before Open too
    void Close() const;                        // when all that was sent has gone out

    bool IsOnline() const;              // connected, and not closed here
    QHostAddress LocalAddress() const;  // null until it is connected
    EndPoint Peer() const;
    explicit operator bool() const { return m_Connection != nullptr; }
    bool operator==(const TcpClient&) const = default;

private:
    friend class TcpListener;
    explicit TcpClient(const std::shared_ptr<TcpConnection>& connection);
    std::shared_ptr<TcpConnection> m_Connection;
};
