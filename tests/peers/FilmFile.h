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
    // Those before the first whole one are left out. A camera that can't keep up says how many there should have been
    // before this one, or the film would run too fast.
    void Add(const VideoEncoder::Coded& picture, int place = 0);

private:
    void Begin(const VideoEncoder::Coded& first);

    const QString m_File;
    const QSize m_Size;
    AVFormatContext* m_Format = nullptr;
    int m_Pictures = 0;
};
