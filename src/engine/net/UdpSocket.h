#pragma once
#include "engine/net/NetworkLoop.h"
#include "engine/net/UdpEndpoint.h"

#include <QUdpSocket>

// What the copies of a UdpEndpoint share.
class UdpSocket : public NetworkSocket, public std::enable_shared_from_this<UdpSocket> {
public:
    UdpSocket(std::shared_ptr<NetworkLoop> loop, const EndPoint& local, UdpEndpoint::Events events,
              UdpEndpoint::Port port)
        : m_Loop(std::move(loop)), m_Local(local), m_Port(port), m_Events(std::move(events)) {}

    void Open();
    void Send(const QByteArray& datagram, const EndPoint& receiver);
    void Close() override;
    void Abort() override;

private:
    void Start();
    void MakeSocket();
    void Receive();
    void Flush();

    struct Datagram {
        QByteArray bytes;
        EndPoint receiver;
    };

    const std::shared_ptr<NetworkLoop> m_Loop;
    const EndPoint m_Local;
    const UdpEndpoint::Port m_Port;
    UdpEndpoint::Events m_Events;

    std::mutex m_Mutex;
    std::vector<Datagram> m_Outgoing;

    // On the network thread.
    std::unique_ptr<QUdpSocket> m_Socket;
    QString m_Failure;  // of the last datagram
};
