#include "link/discovery/BeaconReceiver.h"

#include "link/device/DroneTables.h"
#include "link/dispatch/MavlinkMessageMgr.h"

namespace {

constexpr size_t MaxTails = 64;  // more than there are drones, so that strangers can't fill the memory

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
    m_Receiver = UdpEndpoint(m_Thread, {QHostAddress::AnyIPv4, m_Port},
                             {.OnReceived = m_Lifeline.Bind([this](const QByteArray& datagram, const EndPoint& sender) {
                                  Receive(datagram, sender);
                              }),
                              .OnFailed = m_Lifeline.Bind([this](const QString& reason) { Fail(reason); })});
}

void BeaconReceiver::Fail(const QString& reason) {
    if (m_Failure != reason) Log::Error(QString("UDP %1: %2").arg(m_Port).arg(reason));
    m_Failure = reason;
    Reset();
}

void BeaconReceiver::Receive(const QByteArray& datagram, const EndPoint& sender) {
    m_Failure.clear();
    const quint32 address = sender.address.toIPv4Address();
    const QByteArray tail = TakeTail(address);
    const bool isWhole = tail.isEmpty() || BeginsWithFrame(datagram);  // then the end that is missing was lost
    const QByteArray rest = m_Messages.ReceveMavlinkMsgBytes(isWhole ? datagram : tail + datagram, sender,
                                                             m_Tables.IsLinked(sender.address));
    if (rest.startsWith(MAVLINK_STX_MAVLINK1)) {
        if (m_Tails.size() >= MaxTails) m_Tails.clear();
        m_Tails[address] = rest;
    } else if (!rest.isEmpty()) {
        m_Log.Error("解析出错 {0}", QString::fromLatin1(rest.left(32).toHex(' ').toUpper()));
    }
}

QByteArray BeaconReceiver::TakeTail(quint32 sender) {
    const auto tail = m_Tails.extract(sender);
    return tail ? tail.mapped() : QByteArray();
}
