#pragma once
#include "piloting/video/H264Depacketiser.h"
#include "piloting/video/RtpSorter.h"
#include "piloting/video/VideoFrameConverter.h"
#include "piloting/video/VideoStreamDecoder.h"

// Makes pictures of the packets of a live video.
class PacketDecoder {
public:
    using TimePoint = RtpSorter::TimePoint;
    static constexpr std::chrono::seconds LongestSkip{1};

    explicit PacketDecoder(int payloadType) : m_PayloadType(payloadType) {}

    // The newest picture of all that has come, if it is a new one. Those that it replaces cost no conversion.
    std::shared_ptr<const VideoPicture> Decode(const std::vector<QByteArray>& datagrams, TimePoint now);
    std::optional<TimePoint> Deadline() const { return m_Sorter.Deadline(); }  // ask again then, whatever has come

    // Gives up what can't be decoded in time and goes on with the next whole picture: what builds on pictures that are
    // missing looks worse than none. Not every stream has whole ones, so this ends after a while.
    void SkipToWholePicture(TimePoint now) { m_SkipEnd = now + LongestSkip; }

private:
    void Join(TimePoint now);

    struct Coded {
        QByteArray picture;
        bool isWhole;
    };

    const int m_PayloadType;
    RtpSorter m_Sorter;
    std::vector<Coded> m_Coded;  // those that have just come
    H264Depacketiser m_Depacketiser{[this](const QByteArray& picture, bool isWhole) {
        m_Coded.push_back({picture, isWhole});
    }};
    TimePoint m_SkipEnd;
    VideoStreamDecoder m_Decoder;
    VideoFrameConverter m_Converter;
};
