#include "battle/room/RoomUdpManager.h"

#include "engine/data/Log.h"
#include "engine/frame/Clock.h"

static constexpr double SecondsHeard = 1;  // that an announcement counts
static constexpr double CheckSeconds = 1;

RoomUdpManager::RoomUdpManager(const RoomEnvironment& environment) : m_Environment(environment) {}

void RoomUdpManager::Update() {
    const double now = m_Environment.clock.Seconds();
    if (m_LastCheck && now - *m_LastCheck < CheckSeconds) return;
    m_LastCheck = now;
    const QHostAddress address = m_Environment.localAddress();
    if (!m_HasFailed.exchange(false) && address == m_ListenedAt) return;
    m_ListenedAt = address;
    m_SocketReceive.Close();
    m_UdpClientSend = UdpEndpoint(m_Environment.network, address);
    if (!address.isNull()) Listen();
}

void RoomUdpManager::Listen() {
    const auto receive = [this](const QByteArray& datagram, const EndPoint& sender) {
        m_Failure.clear();
        const quint32 host = (sender.address.toIPv4Address() & 0xFFFFFF00) | quint8(datagram.front());
        const QHostAddress heard = Host();
        // Of several hosts, everybody chooses the same one.
        if (heard.isNull() || host <= heard.toIPv4Address())
            m_ReceiveData.Set(Announcement{QHostAddress(host), m_Environment.clock.Seconds()});
    };
    const auto fail = [this](const QString& reason) {
        if (m_Failure != reason) Log::Error(QString("UDP %1: %2").arg(m_Environment.announcementPort).arg(reason));
        m_Failure = reason;
        m_HasFailed = true;
    };
    m_SocketReceive = UdpEndpoint(m_Environment.network, {QHostAddress::AnyIPv4, m_Environment.announcementPort},
                                  {.OnReceived = m_Lifeline.Bind(receive), .OnFailed = m_Lifeline.Bind(fail)},
                                  UdpEndpoint::Port::Shared);
}

void RoomUdpManager::Broadcast(const QByteArray& bytes) const {
    m_UdpClientSend.Send(bytes, {m_Environment.broadcastAddress(), m_Environment.announcementPort});
}

QHostAddress RoomUdpManager::Host() const {
    const std::optional<Announcement> last = m_ReceiveData.Get();
    return last && m_Environment.clock.Seconds() - last->time < SecondsHeard ? last->host : QHostAddress();
}
