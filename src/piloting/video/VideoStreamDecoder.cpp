#include "piloting/video/VideoStreamDecoder.h"

#include "piloting/video/FFmpegHelper.h"

#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
}

void VideoStreamDecoder::Release::operator()(AVCodecContext* context) const { avcodec_free_context(&context); }
void VideoStreamDecoder::Release::operator()(AVPacket* packet) const { av_packet_free(&packet); }
void VideoStreamDecoder::Release::operator()(AVFrame* frame) const { av_frame_free(&frame); }

VideoStreamDecoder::VideoStreamDecoder()
    : m_Packet(av_packet_alloc()), m_Frame(av_frame_alloc()), m_NextFrame(av_frame_alloc()) {
    const AVCodec* codec = avcodec_find_decoder(AV_CODEC_ID_H264);
    if (!codec) throw std::runtime_error("FFmpeg has no H.264 decoder.");
    m_CodecContext.reset(avcodec_alloc_context3(codec));
    m_CodecContext->flags |= AV_CODEC_FLAG_LOW_DELAY;
    m_CodecContext->thread_count = 1;  // more of them keep pictures back, or leave holes where a packet was lost
    m_CodecContext->max_pixels = 3840 * 2160;  // a broken stream may claim any size
    FFmpegHelper::ThrowExceptionIfError(avcodec_open2(m_CodecContext.get(), codec, nullptr));
}

const AVFrame* VideoStreamDecoder::TryDecodeNextFrame(const QByteArray& picture) {
    m_Packet->data = reinterpret_cast<uint8_t*>(const_cast<char*>(picture.constData()));  // is only read
    m_Packet->size = int(picture.size());
    const bool isDecoded = avcodec_send_packet(m_CodecContext.get(), m_Packet.get()) == 0 &&
                           avcodec_receive_frame(m_CodecContext.get(), m_NextFrame.get()) == 0;
    if (!isDecoded) return nullptr;
    m_Frame.swap(m_NextFrame);
    return m_Frame.get();
}
