#pragma once
#include "piloting/video/RtpPacket.h"

#include <functional>

// Joins the packets of a H.264 stream to whole coded pictures.
class H264Depacketiser {
public:
    // A picture is handed over with its last packet, as the units that a decoder takes, each behind a start code. A
    // whole one needs none of those before it.
    using OnPicture = std::function<void(const QByteArray& picture, bool isWhole)>;
    explicit H264Depacketiser(OnPicture onPicture) : m_OnPicture(std::move(onPicture)) {}

    void Add(const RtpPacket& packet);  // in the order in which they were sent

private:
    void AddUnit(QByteArrayView unit);
    void AddUnits(QByteArrayView aggregation);
    void AddFragment(QByteArrayView fragment);
    void FinishPicture();

    const OnPicture m_OnPicture;
    QByteArray m_Picture;
    bool m_IsWhole = false;
    quint32 m_Timestamp = 0;
    bool m_IsInFragments = false;  // of a unit whose beginning has come
};
