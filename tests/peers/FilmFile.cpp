/*
 * Packs coded H.264 pictures into an MP4 file with libavformat. Nothing is opened until Add meets
 * the first whole picture, from which Begin takes what the file's header needs. A running picture
 * number then gives each packet its time, and the destructor completes the file and gives it its
 * final name.
 */
#include "peers/FilmFile.h"

#include <QFile>

#include <algorithm>
#include <cstring>

extern "C" {
#include <libavformat/avformat.h>
}

static QByteArray WithStartCodes(const std::vector<QByteArray>& units) {
    QByteArray stream;
    // The length is given because the literal begins with a zero and would otherwise count as
    // empty.
    for (const QByteArray& unit : units) stream += QByteArray("\0\0\0\1", 4) + unit;
    return stream;
}

void FilmFile::Begin(const VideoEncoder::Coded& first) {
    const QByteArray unfinished = (m_File + ".part").toUtf8();
    if (avformat_alloc_output_context2(&m_Format, nullptr, "mp4", unfinished) < 0 ||
        avio_open(&m_Format->pb, unfinished, AVIO_FLAG_WRITE) < 0)
        qFatal("No film can be written to %s", unfinished.constData());
    AVCodecParameters& video = *avformat_new_stream(m_Format, nullptr)->codecpar;
    video.codec_type = AVMEDIA_TYPE_VIDEO;
    video.codec_id = AV_CODEC_ID_H264;
    video.width = m_Size.width();
    video.height = m_Size.height();
    // The first two units must be the parameter sets, which a player needs before it can decode
    // anything.
    const QByteArray parameters = WithStartCodes({first.units.begin(), first.units.begin() + 2});
    // FFmpeg wants zeroed padding behind this data and frees it with the context, so it must come
    // from its own allocator.
    video.extradata = static_cast<uint8_t*>(av_mallocz(parameters.size() + AV_INPUT_BUFFER_PADDING_SIZE));
    video.extradata_size = int(parameters.size());
    std::memcpy(video.extradata, parameters, parameters.size());
    m_Format->streams[0]->time_base = {1, VideoEncoder::PicturesPerSecond};
    if (avformat_write_header(m_Format, nullptr) < 0) qFatal("The film file refuses the video");
}

void FilmFile::Add(const VideoEncoder::Coded& picture, int place) {
    if (!m_Format && !picture.isWhole) return;
    if (!m_Format) Begin(picture);
    QByteArray stream = WithStartCodes(picture.units);
    AVPacket* packet = av_packet_alloc();
    packet->data = reinterpret_cast<uint8_t*>(stream.data());
    packet->size = int(stream.size());
    packet->flags = picture.isWhole ? AV_PKT_FLAG_KEY : 0;
    // If 5 pictures are written and place is 8, this one gets time 8 and the next 9; a smaller
    // place never turns time back.
    m_Pictures = std::max(m_Pictures, place);
    packet->pts = packet->dts = m_Pictures++;
    packet->duration = 1;
    // Writing the header may have changed the stream's time base, so the times are converted to
    // the one now in force.
    av_packet_rescale_ts(packet, {1, VideoEncoder::PicturesPerSecond}, m_Format->streams[0]->time_base);
    av_write_frame(m_Format, packet);
    av_packet_free(&packet);
}

FilmFile::~FilmFile() {
    if (!m_Format) return;
    av_write_trailer(m_Format);
    avio_closep(&m_Format->pb);
    avformat_free_context(m_Format);
    QFile::rename(m_File + ".part", m_File);
}
