#pragma once

#include <QImage>

#include <memory>
#include <vector>

struct AVCodecContext;
struct AVFrame;
struct AVPacket;
struct SwsContext;

// Codes pictures as H.264 the way a drone's camera does: each at once, and a whole one every second.
class VideoEncoder {
public:
    static constexpr int PicturesPerSecond = 30;

    struct Coded {
        std::vector<QByteArray> units;  // without start codes
        bool isWhole = false;           // needs none of the pictures before it
    };

    explicit VideoEncoder(QSize size);
    QSize Size() const { return m_Size; }
    Coded Encode(const QImage& picture, bool asWhole = false);  // of this size

private:
    struct Release {
        void operator()(AVCodecContext* context) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVPacket* packet) const;
        void operator()(SwsContext* context) const;
    };
    const QSize m_Size;
    std::unique_ptr<AVCodecContext, Release> m_Codec;
    std::unique_ptr<AVFrame, Release> m_Frame;
    std::unique_ptr<AVPacket, Release> m_Packet;
    std::unique_ptr<SwsContext, Release> m_Colors;
};
