#pragma once
#include <QString>

// What a video stream says about itself before it begins: where it arrives, and the number that marks its packets.
struct SessionDescription {
    int port = 0;
    int payloadType = 98;

    QByteArray ToText(const QString& ip) const;
};
