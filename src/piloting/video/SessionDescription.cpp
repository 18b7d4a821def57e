#include "piloting/video/SessionDescription.h"

#include "engine/data/TextFormat.h"

#include <QRegularExpression>

QByteArray SessionDescription::ToText(const QString& ip) const {
    return Format(
               "m=video {0} RTP/AVP {1}\n"
               "a=rtpmap:{1} H264/90000\n"
               "a=framerate=30  packetization-mode=1\n"
               "c=IN IP4 {2}",
               port, payloadType, ip)
        .toLatin1();
}

std::optional<SessionDescription> SessionDescription::FromText(const QByteArray& text) {
    static const QRegularExpression video("^m=video (\\d+) RTP/AVP (\\d+)$", QRegularExpression::MultilineOption);
    const QRegularExpressionMatch match = video.match(QString::fromLatin1(text));
    if (!match.hasMatch()) return std::nullopt;
    return SessionDescription{match.captured(1).toInt(), match.captured(2).toInt()};
}
