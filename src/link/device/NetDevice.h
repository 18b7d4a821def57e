#pragma once
#include "engine/frame/Clock.h"
#include "engine/frame/Published.h"
#include "engine/net/TcpClient.h"
#include "link/message/MavlinkCUtil.h"
#include "link/transport/LocalNetwork.h"

#include <atomic>
#include <limits>

enum class LinkState { Idle, Connecting, Connected };

// A drone that has announced itself on the local network: where it is, its command link and the latest of each of its
// reports. The network thread writes it, every thread may read it. A drone that was dropped and is heard again gets a
// new record.
class NetDevice {
public:
    NetDevice(const mavlink_broadcast_plane_status_t& t, const Clock& clock,
              std::shared_ptr<const LocalNetwork> network);

    // The address that it announced first: its link and all datagrams go there, whoever announces another one later.
    const QHostAddress& IPAddress() const { return m_IPAddress; }
    QString IPAddressString() const { return m_IPAddress.toString(); }
    QString SN() const { return t232().sn.ToText(); }

    LinkState ConncetState() const { return m_ConncetState; }
    TcpClient tcpClient() const { return m_TcpClient; }

    // Over the command link, or as a datagram beside it. Without a link nothing is sent.
    template <class Record>
    void TCP_SendML(const Record& structure, bool isLog = true) const;
    template <class Record>
    void UDP_SendML(const Record& structure, quint16 port = LocalNetwork::PORT_SEND, bool isLog = true) const {
        SendDatagram(structure, {m_IPAddress, port}, isLog);
    }
    // To all drones on the network, as long as this one is linked.
    template <class Record>
    void BroadCast_MLStructure(const Record& structure, quint16 port, bool isLog) const {
        SendDatagram(structure, {m_Network->BroadcastAddress(), port}, isLog);
    }

    // The latest reports; all zeros before the first.
    mavlink_broadcast_plane_status_t t232() const { return m_T232; }
    mavlink_report_stats_t t207() const { return m_T207; }
    mavlink_plane_status_t t231() const { return m_T231; }
    mavlink_report_flight_data_t t206() const { return m_T206; }
    bool HasStatus() const { return m_HasStatus; }
    bool HasStats() const { return m_HasStats; }

    uint16_t PlaneID() const { return t231().plane_id; }
    static constexpr uint8_t Nobody = 255;
    uint8_t BindClient() const { return t232().bind_client; }  // the application that it is bound to, or Nobody
    double BindTime() const { return m_BindTime; }             // since when, or since when it is heard
    bool HasBeenLetGo() const { return m_HasChangedHands && BindClient() == Nobody; }
    // The network that it is in: its own, in one of three bands, or that of a router.
    enum Network : uint8_t { Own24GHz = 0, Own58GHz = 1, Router = 2, OtherRouter = 3, Own52GHz = 10 };
    uint8_t WiFiMode() const { return t232().wifi_mode; }
    bool HasOwnNetwork() const { return WiFiMode() != Router && WiFiMode() != OtherRouter; }
    uint8_t WiFiPower() const { return t232().wifi_power; }
    uint8_t RGBStatus() const { return t207().rgb_status; }
    uint8_t BatteryVolume() const { return t207().battery_volumn; }  // percent
    uint16_t FirmwareVersion() const { return t207().firmware_version; }
    uint16_t SystemVersion() const { return t207().system_version; }
    int8_t Temperature() const { return t207().temperature; }
    enum FlightState : uint8_t { Standby, Flying, Ready, TakingOff, Landing, Flipping = 8 };  // in all others it flies
    uint8_t DroneStatus() const { return t207().drone_status; }
    bool ReportsGround() const;  // by its last word alone
    // A drone reports only every second how it is: one that was told to take off counts as flying from then on.
    void TakesOff(double inSeconds = 0);
    bool OnGround() const;
    bool StaysUp() const;         // neither on the ground nor landing
    bool MayTakeOff() const;      // it was told to, and wasn't heard for long enough since to know better
    QString DanceFileID() const;  // of the show that it holds, or NoDance
    static constexpr const char* NoDance = "0";

    // Whether a sensor is there and healthy. Close to the ground, optical flow and range sensor only have to be there.
    bool IMUStatus() const;
    bool FlowStatus() const;
    bool PressureStatus() const;
    bool TOFStatus() const;
    bool BottomCameraStatus() const;
    bool MagnetometerStatus() const;
    bool QRLocationStatus() const;

    // What a broadcast has changed.
    enum Change : uint8_t { BindClientChanged = 1, SerialChanged = 2, AddressChanged = 4 };
    uint8_t Update(const mavlink_broadcast_plane_status_t& broadcast);  // returns the changes
    void Update(const mavlink_report_stats_t& reportStats);
    void Update(const mavlink_plane_status_t& planeStatus);
    void Update(const mavlink_report_flight_data_t& flightData);

    static constexpr double UDPWAITCOUNTDOWN = 5;     // seconds without a broadcast
    static constexpr double TCPWAITCOUNTDOWN = 5;     // seconds without flight data,
    static constexpr double TCPWAITCOUNTDOWN02 = 15;  // during a batch upgrade,
    static constexpr double TCPWAITCOUNTDOWN03 = 60;  // and in a battle
    bool CheckUdpIsOffline() const;
    bool CheckTcpIsOffline(double patience) const;  // false until the first flight data of a link
    double LinkBeginTime() const { return m_LinkBeginTime; }
    double LastHeard() const { return m_T206UpdateTime; }  // over its link

private:
    friend class DroneTables;  // which alone moves the link from state to state
    template <class Record>
    void SendDatagram(const Record& structure, const EndPoint& target, bool isLog) const;
    TcpClient LinkToSendOver() const;
    static uint8_t ComponentId(const TcpClient& client);
    bool IsHealthy(uint16_t sensors) const;
    bool IsHealthyInTheAir(uint16_t sensors) const;

    const Clock& m_Clock;
    const std::shared_ptr<const LocalNetwork> m_Network;
    const QHostAddress m_IPAddress;

    std::atomic<LinkState> m_ConncetState = LinkState::Idle;
    Published<TcpClient> m_TcpClient;
    std::atomic<double> m_LinkBeginTime = 0;

    Published<mavlink_broadcast_plane_status_t> m_T232;
    Published<mavlink_report_stats_t> m_T207;
    Published<mavlink_plane_status_t> m_T231;
    Published<mavlink_report_flight_data_t> m_T206;
    std::atomic<bool> m_HasStatus = false, m_HasStats = false, m_IsGetT206 = false;
    std::atomic<double> m_T232UpdateTime, m_T206UpdateTime = 0;
    std::atomic<double> m_BindTime;
    std::atomic<bool> m_HasChangedHands = false;
    std::atomic<double> m_TakeOffTime = -std::numeric_limits<double>::infinity();
};

template <class Record>
void NetDevice::TCP_SendML(const Record& structure, bool isLog) const {
    const TcpClient link = LinkToSendOver();
    if (!link) return;
    link.Send(MavlinkCUtil::GenerateMAVLinkPacket(structure, ComponentId(link)));
    if (isLog) LocalNetwork::LogSent(GetMessageInfo<Record>(), link.Peer());
}

template <class Record>
void NetDevice::SendDatagram(const Record& structure, const EndPoint& target, bool isLog) const {
    if (const TcpClient link = LinkToSendOver())
        m_Network->SendMLStructure(structure, target, ComponentId(link), isLog);
}
