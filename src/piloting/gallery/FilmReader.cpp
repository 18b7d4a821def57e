#include "piloting/gallery/FilmReader.h"

#include "engine/net/InternetProxies.h"
#include "piloting/video/FFmpegHelper.h"

#include <QUrl>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

void FilmReader::Release::operator()(AVFormatContext* context) const { avformat_close_input(&context); }
void FilmReader::Release::operator()(AVCodecContext* context) const { avcodec_free_context(&context); }
void FilmReader::Release::operator()(AVPacket* packet) const { av_packet_free(&packet); }
void FilmReader::Release::operator()(AVFrame* frame) const { av_frame_free(&frame); }
void FilmReader::Release::operator()(SwsContext* context) const { sws_freeContext(context); }

static int Check(int result, FilmError::Code code) {
    if (result < 0) throw FilmError(code, FFmpegHelper::av_strerror(result));
    return result;
}

// By itself FFmpeg asks only the environment for a proxy, not the system's settings.
static QByteArray ProxyFor(const QString& address) {
    const QNetworkProxy proxy = InternetProxies().queryProxy(QNetworkProxyQuery(QUrl(address))).value(0);
    if (proxy.type() != QNetworkProxy::HttpProxy && proxy.type() != QNetworkProxy::HttpCachingProxy) return {};
    QUrl url;
    url.setScheme("http");
    url.setHost(proxy.hostName());
    url.setPort(proxy.port());
    url.setUserName(proxy.user());
    url.setPassword(proxy.password());
    return url.toEncoded();
}

static int IsStopped(void* stop) { return static_cast<const std::stop_token*>(stop)->stop_requested(); }

FilmReader::FilmReader(const QString& filePath, std::stop_token stop, QSize largestPicture)
    : m_Stop(std::move(stop)),
      m_LargestPicture(largestPicture),
      m_Packet(av_packet_alloc()),
      m_Frame(av_frame_alloc()) {
    FFmpegHelper::SetupLogging();
    AVFormatContext* file = avformat_alloc_context();
    file->interrupt_callback = {IsStopped, &m_Stop};
    AVDictionary* options = nullptr;
    if (filePath.startsWith("http")) av_dict_set(&options, "http_proxy", ProxyFor(filePath), 0);
    // Some other formats are lists of films, which may name themselves.
    const int result = avformat_open_input(&file, filePath.toUtf8(), av_find_input_format("mp4"), &options);
    av_dict_free(&options);
    Check(result, FilmError::LoadFailed);
    m_File.reset(file);
    Check(avformat_find_stream_info(file, nullptr), FilmError::LoadFailed);
    const AVCodec* codec = nullptr;
    m_Stream = Check(av_find_best_stream(file, AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0), FilmError::LoadFailed);
    m_Codec.reset(avcodec_alloc_context3(codec));
    m_Codec->thread_count = 2;
    m_Codec->max_pixels = 3840 * 2160;  // a damaged film may claim any size
    Check(avcodec_parameters_to_context(m_Codec.get(), file->streams[m_Stream]->codecpar), FilmError::DecodeFailed);
    Check(avcodec_open2(m_Codec.get(), codec, nullptr), FilmError::DecodeFailed);
}

double FilmReader::Duration() const {
    return m_File->duration == AV_NOPTS_VALUE ? 0 : double(m_File->duration) / AV_TIME_BASE;
}

std::optional<FilmReader::Shot> FilmReader::Next() {
    while (Decode()) {
        constexpr double Rounding = 0.001;
        if (const double time = FrameTime(); time > m_SkipBefore - Rounding) return Shot{Convert(), time};
    }
    return {};
}

void FilmReader::SeekTo(double seconds) {
    const AVStream& stream = *m_File->streams[m_Stream];
    const auto start = stream.start_time == AV_NOPTS_VALUE ? 0 : stream.start_time;
    const auto target = start + qint64(seconds / av_q2d(stream.time_base));
    Check(av_seek_frame(m_File.get(), m_Stream, target, AVSEEK_FLAG_BACKWARD), FilmError::DecodeFailed);
    avcodec_flush_buffers(m_Codec.get());
    m_SkipBefore = seconds;
}

bool FilmReader::Decode() {
    for (;;) {
        const int received = avcodec_receive_frame(m_Codec.get(), m_Frame.get());
        if (received == AVERROR_EOF) return false;
        if (received != AVERROR(EAGAIN)) return Check(received, FilmError::DecodeFailed) >= 0;

        av_packet_unref(m_Packet.get());
        const int read = av_read_frame(m_File.get(), m_Packet.get());
        if (read >= 0 && m_Packet->stream_index != m_Stream) continue;
        const AVPacket* packet = read < 0 ? nullptr : m_Packet.get();  // at the end the codec hands out what it holds
        Check(avcodec_send_packet(m_Codec.get(), packet), FilmError::DecodeFailed);
    }
}

double FilmReader::FrameTime() const {
    const AVStream& stream = *m_File->streams[m_Stream];
    const auto start = stream.start_time == AV_NOPTS_VALUE ? 0 : stream.start_time;
    return double(m_Frame->best_effort_timestamp - start) * av_q2d(stream.time_base);
}

QImage FilmReader::Convert() {
    const int width = m_Frame->width, height = m_Frame->height;
    QSize size(width, height);
    const bool isTooLarge = width > m_LargestPicture.width() || height > m_LargestPicture.height();
    if (!m_LargestPicture.isEmpty() && isTooLarge)
        size = size.scaled(m_LargestPicture, Qt::KeepAspectRatio).expandedTo({1, 1});
    m_Colors.reset(sws_getCachedContext(m_Colors.release(), width, height, AVPixelFormat(m_Frame->format), size.width(),
                                        size.height(), AV_PIX_FMT_RGB32, SWS_BILINEAR, nullptr, nullptr, nullptr));
    if (!m_Colors) throw FilmError(FilmError::DecodeFailed, "The colours of the film are unknown.");
    QImage image(size, QImage::Format_RGB32);
    uint8_t* const planes[] = {image.bits()};
    const int rowBytes[] = {int(image.bytesPerLine())};
    sws_scale(m_Colors.get(), m_Frame->data, m_Frame->linesize, 0, height, planes, rowBytes);
    return image;
}
