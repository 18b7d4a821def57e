#pragma once
#include "engine/device/Device.h"
#include "engine/frame/Published.h"
#include "engine/net/UdpEndpoint.h"
#include "link/message/MavlinkCUtil.h"

// The application's own place on the drones' network, and the socket through which its datagrams leave.
class LocalNetwork {
public:
    static constexpr quint16 PORT_SEND = 8085;         // of a drone, for datagrams
    static constexpr quint16 PORT_TCP_CONNECT = 8888;  // of a drone, for its command link

    using Interfaces = std::function<std::vector<NetworkInterface>()>;
    LocalNetwork(const NetworkThread& network, Interfaces interfaces)
        : m_Interfaces(std::move(interfaces)), m_Datagrams(network) {}

    // Looks at the interfaces again, which takes a while; the other operations tell what it found.
    void Refresh();
    bool IsAlive() const { return !Address().isNull(); }
    QHostAddress Address() const { return m_Current.Get().address; }
    QHostAddress BroadcastAddress() const { return m_Current.Get().broadcast; }

    // One message as a datagram. `ipEnd` is the last number of the application's address.
    template <class Record>
    void SendMLStructure(const Record& structure, const EndPoint& target, uint8_t ipEnd, bool isLog) const {
        m_Datagrams.Send(MavlinkCUtil::GenerateMAVLinkPacket(structure, ipEnd), target);
        if (isLog) LogSent(GetMessageInfo<Record>(), target);
    }
    // Without what the message says: it may be a password.
    static void LogSent(const message_info& message, const EndPoint& target);

private:
    const Interfaces m_Interfaces;
    const UdpEndpoint m_Datagrams;
    Published<NetworkInterface> m_Current;
};
