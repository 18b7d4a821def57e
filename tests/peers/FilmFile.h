#pragma once

#include "peers/VideoEncoder.h"

struct AVFormatContext;

// Writes coded pictures to an MP4 file. The file is there under its name once all of it is.
class FilmFile {
public:
    FilmFile(const QString& file, QSize size) : m_File(file), m_Size(size) {}
    ~FilmFile();
    FilmFile(const FilmFile&) = delete;

    const QString& Name() const { return m_File; }
    void Add(const VideoEncoder::Coded& picture);  // those before the first whole one are left out

private:
    void Begin(const VideoEncoder::Coded& first);

    const QString m_File;
    const QSize m_Size;
    AVFormatContext* m_Format = nullptr;
    int m_Pictures = 0;
};
