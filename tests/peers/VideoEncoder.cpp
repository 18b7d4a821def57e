/*
 * Turns pictures into H.264 with FFmpeg and libx264, and hands out each coded picture as separate
 * units. The constructor opens the encoder and prepares one frame, one packet and one colour
 * converter, which Encode uses again for each picture, so its calls mustn't overlap. Encode
 * converts the colours, sends the frame, fetches the packet and has SplitUnits cut it up. An
 * encoder that is missing, doesn't open or refuses a picture ends the program.
 */
#include "peers/VideoEncoder.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

// FFmpeg sets the pointer it is given to null. Here that is only the parameter, which is enough,
// as the unique_ptr gives up its own.
void VideoEncoder::Release::operator()(AVCodecContext* context) const { avcodec_free_context(&context); }
void VideoEncoder::Release::operator()(AVFrame* frame) const { av_frame_free(&frame); }
void VideoEncoder::Release::operator()(AVPacket* packet) const { av_packet_free(&packet); }
void VideoEncoder::Release::operator()(SwsContext* context) const { sws_freeContext(context); }

VideoEncoder::VideoEncoder(QSize size) : m_Size(size), m_Frame(av_frame_alloc()), m_Packet(av_packet_alloc()) {
    const AVCodec* codec = avcodec_find_encoder_by_name("libx264");
    if (!codec) qFatal("FFmpeg was built without libx264");
    m_Codec.reset(avcodec_alloc_context3(codec));
    m_Codec->width = size.width();
    m_Codec->height = size.height();
    m_Codec->pix_fmt = AV_PIX_FMT_YUV420P;
    // One tick is one picture, which is why Encode raises pts by one each time.
    m_Codec->time_base = {1, PicturesPerSecond};
    m_Codec->framerate = {PicturesPerSecond, 1};
    m_Codec->gop_size = PicturesPerSecond;
    m_Codec->bit_rate = 4'000'000;
    m_Codec->thread_count = 2;
    av_opt_set(m_Codec->priv_data, "preset", "ultrafast", 0);
    // Keeps the encoder from holding pictures back, so that Encode can fetch the packet for the
    // picture it has just sent.
    av_opt_set(m_Codec->priv_data, "tune", "zerolatency", 0);
    av_opt_set(m_Codec->priv_data, "forced-idr", "1", 0);
    av_opt_set(m_Codec->priv_data, "x264-params", "log=0", 0);
    if (avcodec_open2(m_Codec.get(), codec, nullptr) < 0) qFatal("The video encoder doesn't open");

    m_Frame->width = size.width();
    m_Frame->height = size.height();
    m_Frame->format = AV_PIX_FMT_YUV420P;
    // Allocates by the size and format set above, so those have to come first.
    av_frame_get_buffer(m_Frame.get(), 0);
    m_Colors.reset(sws_getContext(size.width(), size.height(), AV_PIX_FMT_BGRA, size.width(), size.height(),
                                  AV_PIX_FMT_YUV420P, SWS_POINT, nullptr, nullptr, nullptr));
}

// What lies between start codes of three or four bytes.
static std::vector<QByteArray> SplitUnits(const QByteArray& stream) {
    // The length is given because the text begins with null bytes, where the constructor would
    // otherwise stop.
    const QByteArray startCode("\0\0\1", 3);
    std::vector<QByteArray> units;
    qsizetype start = stream.indexOf(startCode);
    while (start >= 0) {
        start += startCode.size();
        const qsizetype next = stream.indexOf(startCode, start);
        // A zero before the next start code is part of a four-byte one, and a unit itself never
        // ends in zero. So 0 0 0 1 67 0 0 0 1 68 gives the units 67 and 68.
        qsizetype end = next < 0 ? stream.size() : next;
        while (end > start && stream[end - 1] == 0) --end;
        units.push_back(stream.mid(start, end - start));
        start = next;
    }
    return units;
}

VideoEncoder::Coded VideoEncoder::Encode(const QImage& picture, bool asWhole) {
    // The encoder may still hold the buffer of the last picture; this gives the frame a new one in
    // that case, before the pixels are overwritten.
    av_frame_make_writable(m_Frame.get());
    const uint8_t* const pixels[] = {picture.constBits()};
    const int rowBytes[] = {int(picture.bytesPerLine())};
    // The converter expects four bytes a pixel, in the order blue, green, red, alpha, and rows
    // enough for m_Size.
    sws_scale(m_Colors.get(), pixels, rowBytes, 0, m_Size.height(), m_Frame->data, m_Frame->linesize);
    // Set for each picture, because the frame is used again and would otherwise stay forced. NONE
    // leaves the choice to the encoder.
    m_Frame->pict_type = asWhole ? AV_PICTURE_TYPE_I : AV_PICTURE_TYPE_NONE;
    if (avcodec_send_frame(m_Codec.get(), m_Frame.get()) < 0) qFatal("The video encoder refuses a picture");
    ++m_Frame->pts;
    if (avcodec_receive_packet(m_Codec.get(), m_Packet.get()) < 0) return {};
    // Copies the bytes, since av_packet_unref gives up the packet's hold on them.
    const QByteArray stream(reinterpret_cast<const char*>(m_Packet->data), m_Packet->size);
    const Coded coded{SplitUnits(stream), (m_Packet->flags & AV_PKT_FLAG_KEY) != 0};
    av_packet_unref(m_Packet.get());
    return coded;
}
