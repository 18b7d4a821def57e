/*
 * Writes the port, the payload type and the given address as SDP lines for one H.264 video.
 */
#include "piloting/video/SessionDescription.h"

#include "engine/data/TextFormat.h"

QByteArray SessionDescription::ToText(const QString& ip) const {
    return Format(
               "m=video {0} RTP/AVP {1}\n"
               "a=rtpmap:{1} H264/90000\n"
               "a=framerate=30  packetization-mode=1\n"
               "c=IN IP4 {2}",
               port, payloadType, ip)
        .toLatin1();
}
