/*
 * Makes a short animated GIF of a show. Preview picks moments spread over the whole show, Picture
 * paints each as glowing spots on a night scene, and GifWriter passes the pictures through FFmpeg
 * into memory. The pictures hold palette indices instead of colours, so Colours, EmptyPicture and
 * Shine must agree on the layout: first the shades of the night, then 12 shades for each hue.
 */
#include "peers/SimulatedShowFiles.h"

#include <QImage>

#include <algorithm>
#include <cmath>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace {

constexpr QSize Size(480, 300);
constexpr int PicturesPerSecond = 12, Seconds = 6;

// A GIF has 256 colours. Here they are the night, from the top to the bottom of the picture, and some hues of light,
// each from faint to so bright that it is nearly white. FFmpeg's encoder takes a colour that comes twice for the first
// one.
constexpr int NightShades = 64, Hues = 16, Shades = 12;
static_assert(NightShades + Hues * Shades == 256);

QColor Mixed(const QColor& a, const QColor& b, double part) {
    const auto mixed = [part](int from, int to) { return int(from + (to - from) * part); };
    return {mixed(a.red(), b.red()), mixed(a.green(), b.green()), mixed(a.blue(), b.blue())};
}

// Index 64 + hue * 12 + shade is a light, which Shine relies on. The first 32 colours are the sky
// and the next 32 the ground, so the horizon lies at half the picture's height.
QList<QRgb> Colours() {
    const QColor sky(12, 20, 48), horizon(52, 76, 136), lawn(24, 64, 70), feet(6, 18, 34), dusk(34, 54, 96);
    QList<QRgb> colours;
    for (int i = 0; i < NightShades; ++i) {
        const double down = 2. * i / NightShades;
        colours += (down < 1 ? Mixed(sky, horizon, down) : Mixed(lawn, feet, down - 1)).rgb();
    }
    for (int i = 0; i < Hues * Shades; ++i) {
        constexpr double Pure = 0.7;  // brighter ones turn white
        const QColor hue = QColor::fromHsv(i / Shades * 360 / Hues, 230, 255);
        // Taken from the middle of each step: shade 7 gives 0.625 and is still mixed with dusk,
        // shade 8 gives 0.708 and begins to turn white.
        const double brightness = (i % Shades + 0.5) / Shades;
        colours += (brightness < Pure ? Mixed(dusk, hue, brightness / Pure)
                                      : Mixed(hue, Qt::white, (brightness - Pure) / (1 - Pure)))
                       .rgb();
    }
    return colours;
}

QImage EmptyPicture() {
    QImage picture(Size, QImage::Format_Indexed8);
    picture.setColorTable(Colours());
    for (int y = 0; y < Size.height(); ++y)
        std::fill_n(picture.scanLine(y), Size.width(), uchar(y * NightShades / Size.height()));
    return picture;
}

// Where lights meet, the brighter one shows. Neighbours mix two shades, so that no edge is seen between them.
void Shine(QImage& picture, const QPointF& centre, QSizeF size, const QColor& light, double brightness) {
    static constexpr int Dither[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    // hsvHue is -1 for black and greys, which would otherwise give an index below the first hue.
    const int hue = std::max(0, light.hsvHue()) * Hues / 360;
    // Clipped to the picture, so that a light at its edge writes no pixel outside.
    const QRect area =
        QRectF(centre.x() - size.width(), centre.y() - size.height(), 2 * size.width(), 2 * size.height())
            .toAlignedRect() &
        picture.rect();
    for (int y = area.top(); y <= area.bottom(); ++y) {
        for (int x = area.left(); x <= area.right(); ++x) {
            const double far = std::hypot((x - centre.x()) / size.width(), (y - centre.y()) / size.height());
            const double exactShade = brightness * light.valueF() * std::exp(-8 * far * far) * Shades;
            // The threshold differs from pixel to pixel. An exact shade of 4.8 becomes 5 where the
            // table has 4 or more, in 12 of 16 pixels, and 4 in the others. Values beyond the last
            // shade are held there.
            const int shade = std::min(Shades - 1, int(exactShade + Dither[y % 4][x % 4] / 16.));
            uchar& pixel = picture.scanLine(y)[x];
            // The night counts as shade 0. Shades are compared whatever their hue, and of two
            // equal ones the first stays.
            const int before = pixel < NightShades ? 0 : (pixel - NightShades) % Shades;
            if (shade > before) pixel = uchar(NightShades + hue * Shades + shade);
        }
    }
}

// The drones as someone sees them who stands in front of the swarm.
QImage Picture(const SimulatedShow& show, double second) {
    QImage picture = EmptyPicture();
    const std::vector<SimulatedShow::Place> places = show.Places();
    // The last place is the far corner of the grid, so this fits its width and 1.25 m on either
    // side into the picture. A grid 0.9 m wide gets about 141 pixels a metre.
    const double metre = Size.width() / (places.back().x + 2.5);
    const double centreX = places.back().x / 2, centreY = places.back().y / 2;
    const auto onScreen = [&](double x, double y, double z) {
        // A slanted view without perspective: a metre away from the viewer moves a point up by
        // 0.35 of a metre, a metre of height by 0.9.
        return QPointF(Size.width() / 2. + (x - centreX) * metre,
                       Size.height() * 0.8 - (0.35 * (y - centreY) + 0.9 * z) * metre);
    };
    const QSizeF halo(0.45 * metre, 0.45 * metre), onGround(0.5 * metre, 0.17 * metre);
    for (const auto& place : places) {
        const SimulatedShow::Pose pose = show.At(place, second);
        // The glow on the lawn uses height 0, so it stays below the drone and shows how high it
        // flies.
        Shine(picture, onScreen(pose.x, pose.y, 0), onGround, pose.light, 0.4);
        Shine(picture, onScreen(pose.x, pose.y, pose.z), halo, pose.light, 1.2);
    }
    return picture;
}

// Writes pictures as an animated GIF that begins anew at its end.
class GifWriter {
public:
    // The codec is opened before its parameters are copied to the stream, and the stream must
    // exist before the header is written. Time is counted in pictures, 12 to a second.
    GifWriter() {
        const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_GIF);
        m_Codec = avcodec_alloc_context3(codec);
        m_Codec->width = Size.width();
        m_Codec->height = Size.height();
        m_Codec->pix_fmt = AV_PIX_FMT_PAL8;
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
    }
    GifWriter(const GifWriter&) = delete;

    void Add(const QImage& picture) {
        // The encoder may still hold the last picture's buffer; this gives the frame one of its
        // own before it is overwritten.
        av_frame_make_writable(m_Frame);
        // Row by row, as FFmpeg's rows can be longer than the picture is wide.
        for (int y = 0; y < Size.height(); ++y)
            std::copy_n(picture.constScanLine(y), Size.width(), m_Frame->data[0] + y * m_Frame->linesize[0]);
        // PAL8 keeps its palette in the second plane, as 256 colours of 32 bits laid out like
        // QRgb. A longer colour table wouldn't fit.
        std::ranges::copy(picture.colorTable(), reinterpret_cast<QRgb*>(m_Frame->data[1]));
        Write(m_Frame);
        ++m_Frame->pts;
    }

    // Ends the file and can be called only once. The encoder is drained before the trailer is
    // written.
    QByteArray Close() {
        Write(nullptr);
        av_write_trailer(m_Format);
        uint8_t* bytes = nullptr;
        // Closing frees the output context, so its pointer is taken out of m_Format first.
        const int size = avio_close_dyn_buf(std::exchange(m_Format->pb, nullptr), &bytes);
        // Copies the bytes, so FFmpeg's buffer can be freed.
        const QByteArray gif(reinterpret_cast<const char*>(bytes), size);
        av_free(bytes);
        return gif;
    }

private:
    void Write(const AVFrame* frame) {  // none: the end
        if (avcodec_send_frame(m_Codec, frame) < 0) qFatal("The GIF refuses a picture");
        // One picture may yield no packet or several, so this reads until the encoder has no more
        // for now.
        while (avcodec_receive_packet(m_Codec, m_Packet) >= 0) {
            // The muxer may have chosen another time base for the stream when it wrote the header.
            av_packet_rescale_ts(m_Packet, m_Codec->time_base, m_Format->streams[0]->time_base);
            av_write_frame(m_Format, m_Packet);
            av_packet_unref(m_Packet);
        }
    }

    AVCodecContext* m_Codec = nullptr;
    AVFormatContext* m_Format = nullptr;
    AVFrame* m_Frame = av_frame_alloc();
    AVPacket* m_Packet = av_packet_alloc();
};

}  // namespace

QByteArray SimulatedShowFiles::Preview(const SimulatedShow& show) {
    GifWriter gif;
    constexpr int Pictures = PicturesPerSecond * Seconds;
    // Squeezes the show into 72 pictures. With 40 seconds they are about 0.56 seconds apart, and
    // the last is at 39.44, so the end isn't shown just before the same scene at the start.
    for (int i = 0; i < Pictures; ++i) gif.Add(Picture(show, double(show.seconds) * i / Pictures));
    return gif.Close();
}
