#include "peers/SimulatedShowFiles.h"

#include <QImage>
#include <QPainter>

#include <algorithm>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace {

constexpr QSize Size(480, 300);
constexpr int PicturesPerSecond = 12, Seconds = 6;

// The drones as someone sees them who stands in front of the swarm.
QImage Picture(const SimulatedShow& show, double second) {
    QImage picture(Size, QImage::Format_RGB32);
    picture.fill(QColor(0, 0, 85));
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    const std::vector<SimulatedShow::Place> places = show.Places();
    const double metre = Size.width() / (places.back().x + 2.5);
    const double centreX = places.back().x / 2, centreY = places.back().y / 2;
    const auto onScreen = [&](double x, double y, double z) {
        return QPointF(Size.width() / 2. + (x - centreX) * metre,
                       Size.height() * 0.8 - (0.35 * (y - centreY) + 0.9 * z) * metre);
    };
    const double size = metre * 0.13;
    for (const auto& place : places) {
        const SimulatedShow::Pose pose = show.At(place, second);
        painter.setBrush(QColor(0, 0, 0));
        painter.drawEllipse(onScreen(pose.x, pose.y, 0), size, size * 0.35);
    }
    for (auto place = places.rbegin(); place != places.rend(); ++place) {  // those behind first
        const SimulatedShow::Pose pose = show.At(*place, second);
        painter.setBrush(pose.light);
        painter.drawEllipse(onScreen(pose.x, pose.y, pose.z), size, size);
    }
    return picture;
}

// Writes pictures as an animated GIF that begins anew at its end.
class GifWriter {
public:
    GifWriter() {
        const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_GIF);
        m_Codec = avcodec_alloc_context3(codec);
        m_Codec->width = Size.width();
        m_Codec->height = Size.height();
        m_Codec->pix_fmt = AV_PIX_FMT_RGB8;
        m_Codec->time_base = {1, PicturesPerSecond};
        if (avcodec_open2(m_Codec, codec, nullptr) < 0) qFatal("FFmpeg writes no GIF");

        avformat_alloc_output_context2(&m_Format, nullptr, "gif", nullptr);
        avio_open_dyn_buf(&m_Format->pb);
        AVStream* stream = avformat_new_stream(m_Format, nullptr);
        avcodec_parameters_from_context(stream->codecpar, m_Codec);
        stream->time_base = m_Codec->time_base;
        if (avformat_write_header(m_Format, nullptr) < 0) qFatal("FFmpeg begins no GIF");

        m_Frame->width = Size.width();
        m_Frame->height = Size.height();
        m_Frame->format = m_Codec->pix_fmt;
        m_Frame->pts = 0;
        av_frame_get_buffer(m_Frame, 0);
    }
    ~GifWriter() {
        avformat_free_context(m_Format);
        av_packet_free(&m_Packet);
        av_frame_free(&m_Frame);
        avcodec_free_context(&m_Codec);
        sws_freeContext(m_Colors);
    }
    GifWriter(const GifWriter&) = delete;

    void Add(const QImage& picture) {
        av_frame_make_writable(m_Frame);
        const uint8_t* const pixels[] = {picture.constBits()};
        const int rowBytes[] = {int(picture.bytesPerLine())};
        sws_scale(m_Colors, pixels, rowBytes, 0, Size.height(), m_Frame->data, m_Frame->linesize);
        Write(m_Frame);
        ++m_Frame->pts;
    }

    QByteArray Close() {
        Write(nullptr);
        av_write_trailer(m_Format);
        uint8_t* bytes = nullptr;
        const int size = avio_close_dyn_buf(std::exchange(m_Format->pb, nullptr), &bytes);
        const QByteArray gif(reinterpret_cast<const char*>(bytes), size);
        av_free(bytes);
        return gif;
    }

private:
    void Write(const AVFrame* frame) {  // none: the end
        if (avcodec_send_frame(m_Codec, frame) < 0) qFatal("The GIF refuses a picture");
        while (avcodec_receive_packet(m_Codec, m_Packet) >= 0) {
            av_packet_rescale_ts(m_Packet, m_Codec->time_base, m_Format->streams[0]->time_base);
            av_write_frame(m_Format, m_Packet);
            av_packet_unref(m_Packet);
        }
    }

    AVCodecContext* m_Codec = nullptr;
    AVFormatContext* m_Format = nullptr;
    AVFrame* m_Frame = av_frame_alloc();
    AVPacket* m_Packet = av_packet_alloc();
    SwsContext* m_Colors = sws_getContext(Size.width(), Size.height(), AV_PIX_FMT_BGRA, Size.width(), Size.height(),
                                          AV_PIX_FMT_RGB8, SWS_POINT, nullptr, nullptr, nullptr);
};

}  // namespace

QByteArray SimulatedShowFiles::Preview(const SimulatedShow& show) {
    GifWriter gif;
    constexpr int Pictures = PicturesPerSecond * Seconds;
    for (int i = 0; i < Pictures; ++i) gif.Add(Picture(show, double(show.seconds) * i / Pictures));
    return gif.Close();
}
