#pragma once
#include "engine/net/UdpEndpoint.h"
#include "station/server/PacketServer.h"

// A server for clients that need no beacon. It takes one of them, and begins anew when that has been silent for too
// long or another one came in between. Nothing in the application starts one yet.
class Server : public PacketServer {
public:
    Server(NetworkThread& network, const Clock& clock, quint16 tcpPort, std::unique_ptr<PacketHandlerModule> module)
        : PacketServer(network, clock, tcpPort, std::move(module)), m_UdpClient(network) {}
    ~Server() override { End(); }

    // On the main thread.
    std::function<void()> OnConnected = {};
    std::function<void()> OnTimeOut = {};

    void Start();
    void Stop();
    void OnUpdate();  // once a frame

    UwbServerState UwbState() const;
    bool IsOnline() const;                                      // it has been heard lately
    void SendUdp(const QByteArray& bytes, quint16 port) const;  // to everybody

private:
    static constexpr double SeverTimeoutSeconds = 10;

    bool Admits(const EndPoint& client) override;
    void CloseTcpListening();

    const UdpEndpoint m_UdpClient;
    mutable std::mutex m_Mutex;
    UwbServerState m_State = UwbServerState::Stop;
    QHostAddress m_RemoteAddress;  // of the client; null without one
    bool m_HasStranger = false;    // nobody is let in until it begins anew
    bool m_HasNews = false;        // the client has connected since the last frame
    std::optional<double> m_LastConnectTime;
};
