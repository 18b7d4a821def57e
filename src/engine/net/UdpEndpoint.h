#pragma once
#include "engine/net/EndPoint.h"

#include <functional>
#include <memory>

class NetworkThread;
class UdpSocket;

// Sends and receives datagrams, broadcasts too. Copies mean the same socket, which closes with the last of them. Every
// operation may be called from any thread.
class UdpEndpoint {
public:
    // On the network thread.
    struct Events {
        std::function<void(const QByteArray& datagram, const EndPoint& sender)> OnReceived;
        std::function<void(const QString& reason)> OnFailed = {};  // the port can't be had
    };

    enum class Port { Own, Shared };  // shared: other applications on this computer may hear the same broadcasts

    UdpEndpoint() = default;
    // To send only: from one of this device's addresses or, with none, from that which leads to the receiver.
    explicit UdpEndpoint(const NetworkThread& network, const QHostAddress& sender = {});
    UdpEndpoint(const NetworkThread& network, const EndPoint& local, Events events, Port port = Port::Own);

    void Send(const QByteArray& datagram, const EndPoint& receiver) const;
    void Close() const;  // when all that was sent has gone out

private:
    std::shared_ptr<UdpSocket> m_Socket;
};
