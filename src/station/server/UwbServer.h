#pragma once
#include "station/server/PacketServer.h"
#include "station/server/StationBeacon.h"

struct BuilderOptions {
    quint16 TcpPort = 0;  // where stations connect
    quint16 UdpPort = 0;  // where they hear the beacon
    StationBeacon::Targets Targets = &StationBeacon::BroadcastAddresses;
};

// The application's side of the link to the base stations. They hear its beacon and connect. The first address that
// does is the station, until it has been silent for too long.
class UwbServer : public PacketServer {
public:
    UwbServer(NetworkThread& network, const Clock& clock, const BuilderOptions& options,
              std::unique_ptr<PacketHandlerModule> module);
    ~UwbServer() override { End(); }

    void Start() { StartTcp(); }
    void Stop() { StopTcp(); }
    void OnUpdate();      // once a frame, from the start on
    void CallStations();  // once a frame while they are needed

    UwbServerState UwbState() const;                // never `Stop`
    std::optional<double> lastConnectTime() const;  // by the clock's steady seconds

private:
    bool Admits(const EndPoint& client) override;
    void CalTimeOut();

    StationBeacon m_Beacon;
    mutable std::mutex m_Mutex;
    QHostAddress m_MarkedIp;  // of the station; null without one
    std::optional<double> m_LastMessageTime;
};
