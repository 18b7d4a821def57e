#pragma once
#include "engine/net/NetworkLoop.h"
#include "engine/net/TcpClient.h"

#include <atomic>
#include <QTcpSocket>
#include <QTimer>

// What the copies of a TcpClient share.
class TcpConnection : public NetworkSocket, public std::enable_shared_from_this<TcpConnection> {
public:
    // `accepted` is a socket of the network thread that a server has taken in; without one, opening it connects.
    TcpConnection(std::shared_ptr<NetworkLoop> loop, const EndPoint& peer, const TcpClient::Limits& limits,
                  QTcpSocket* accepted = nullptr)
        : m_Loop(std::move(loop)), m_Peer(peer), m_Limits(limits), m_Socket(accepted) {}

    // From any thread.
    void Open(TcpClient::Events events);
    void Send(const QByteArray& bytes);
    void Close() override;
    bool IsOnline() const { return m_IsConnected && !m_IsClosing; }
    QHostAddress LocalAddress() const;
    const EndPoint& Peer() const { return m_Peer; }

    // On the network thread.
    void Abort() override { End({}); }
    bool HasEnded() const { return m_HasEnded; }

private:
    void Start(TcpClient::Events events);
    void BeConnected();
    void Receive();
    void Flush();
    void CountSent(qint64 bytes);
    void Finish();
    void EndOutput();
    bool HasUnsent() const;
    void End(const QString& reason);
    void TellClosed(const QString& reason);

    const std::shared_ptr<NetworkLoop> m_Loop;
    const EndPoint m_Peer;
    const TcpClient::Limits m_Limits;
    std::atomic<bool> m_IsConnected = false, m_IsClosing = false;

    mutable std::mutex m_Mutex;
    QHostAddress m_LocalAddress;
    QByteArray m_Outgoing;   // not handed to the socket yet
    qsizetype m_Unsent = 0;  // with what the socket still holds

    // On the network thread.
    QTcpSocket* m_Socket;
    QTimer* m_Patience = nullptr;  // with a silent peer
    TcpClient::Events m_Events;
    bool m_IsFinishing = false, m_HasEnded = false;
};
