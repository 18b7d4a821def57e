#include "link/discovery/BeaconReceiver.h"

#include "engine/data/Log.h"
#include "link/dispatch/MavlinkMessageMgr.h"

namespace {

constexpr size_t MaxTails = 64;  // drones rarely split a frame; whoever leaves more half ones behind is no drone

bool BeginsWithFrame(QByteArrayView bytes) {
    const auto message = MAVLinkMessage::TakeFrom(bytes);
    return message && message->HasValidChecksum();
}

}  // namespace

void BeaconReceiver::Check() {
    const QHostAddress lastAddress = m_Network.Address();
    m_Network.Refresh();
    if (!m_ResetBoardcast.exchange(false) && m_Network.Address() == lastAddress) return;

    m_Receiver.Close();
    m_Tails.clear();
    if (!m_Network.IsAlive()) return;
    m_Receiver = UdpEndpoint(
        m_Thread, {QHostAddress::AnyIPv4, m_Port},
        {.OnReceived = m_Lifeline.Bind(
             [this](const QByteArray& datagram, const EndPoint& sender) { Receive(datagram, sender); }),
         .OnFailed = m_Lifeline.Bind([this](const QString& reason) { Fail(reason); })});
}

void BeaconReceiver::Fail(const QString& reason) {
    if (m_Failure != reason) Log::Error(QString("UDP %1: %2").arg(m_Port).arg(reason));
    m_Failure = reason;
    Reset();
}

void BeaconReceiver::Receive(const QByteArray& datagram, const EndPoint& sender) {
    m_Failure.clear();
    const auto tail = m_Tails.find(sender.address.toIPv4Address());
    QByteArray bytes = datagram;
    if (tail != m_Tails.end()) {
        if (!BeginsWithFrame(datagram)) bytes.prepend(tail->second);
        m_Tails.erase(tail);
    }

    const QByteArray rest = m_Messages.ReceveMavlinkMsgBytes(bytes, sender);
    if (rest.startsWith(MAVLINK_STX_MAVLINK1) && m_Tails.size() < MaxTails)
        m_Tails[sender.address.toIPv4Address()] = rest;
}
