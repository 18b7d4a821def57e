#pragma once
#include <memory>
#include <optional>
#include <QImage>
#include <stdexcept>
#include <stop_token>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct SwsContext;

// Its number is the one that players of films report.
struct FilmError : std::runtime_error {
    enum Code { LoadFailed = 100, DecodeFailed = 200 };
    FilmError(Code code, const QString& text) : std::runtime_error(text.toStdString()), code(code) {}
    Code code;
};

// Decodes the pictures of an MP4 film, as drones write them, one after the other. Everything but the destructor throws
// a FilmError.
class FilmReader {
public:
    struct Shot {
        QImage image;
        double time = 0;  // seconds from the start
    };

    // A stop ends what waits for a slow server, with an error.
    explicit FilmReader(const QString& filePath, std::stop_token stop = {}, QSize largestPicture = {});
    FilmReader(const FilmReader&) = delete;

    double Duration() const;      // seconds
    std::optional<Shot> Next();   // none at the end
    void SeekTo(double seconds);  // Next is then the picture of that moment

private:
    bool Decode();
    double FrameTime() const;
    QImage Convert();

    struct Release {
        void operator()(AVFormatContext* context) const;
        void operator()(AVCodecContext* context) const;
        void operator()(AVPacket* packet) const;
        void operator()(AVFrame* frame) const;
        void operator()(SwsContext* context) const;
    };
    std::stop_token m_Stop;
    const QSize m_LargestPicture;  // empty: as they are
    std::unique_ptr<AVFormatContext, Release> m_File;
    std::unique_ptr<AVCodecContext, Release> m_Codec;
    std::unique_ptr<AVPacket, Release> m_Packet;
    std::unique_ptr<AVFrame, Release> m_Frame;
    std::unique_ptr<SwsContext, Release> m_Colors;
    int m_Stream = 0;
    double m_SkipBefore = 0;
};
