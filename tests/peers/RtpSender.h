#pragma once

#include <QByteArray>

#include <functional>
#include <vector>

// Cuts coded pictures into packets, as a drone sends them.
class RtpSender {
public:
    using Send = std::function<void(const QByteArray& packet)>;

    // Every stream begins with numbers of its own.
    explicit RtpSender(Send send);
    void SendPicture(const std::vector<QByteArray>& units);

private:
    void SendPacket(const QByteArray& payload, bool isLast);
    void SendFragments(const QByteArray& unit, bool isLast);

    const Send m_Send;
    quint16 m_Sequence;
    quint32 m_Timestamp;
    quint32 m_Source;
};
