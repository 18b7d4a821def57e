#pragma once
#include <memory>
#include <QByteArray>

struct AVCodecContext;
struct AVFrame;
struct AVPacket;

// Decodes the coded pictures of a H.264 stream one by one.
class VideoStreamDecoder {
public:
    VideoStreamDecoder();  // throws when FFmpeg lacks the decoder

    // None while the decoder has nothing to show yet, and for data that it refuses. Valid until there is another.
    const AVFrame* TryDecodeNextFrame(const QByteArray& picture);

private:
    struct Release {
        void operator()(AVCodecContext* context) const;
        void operator()(AVPacket* packet) const;
        void operator()(AVFrame* frame) const;
    };
    std::unique_ptr<AVCodecContext, Release> m_CodecContext;
    std::unique_ptr<AVPacket, Release> m_Packet;
    std::unique_ptr<AVFrame, Release> m_Frame;      // the newest
    std::unique_ptr<AVFrame, Release> m_NextFrame;  // room for another
};
