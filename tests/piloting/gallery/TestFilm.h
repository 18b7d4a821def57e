#pragma once
#include "peers/FilmFile.h"

// A film whose brightness grows from black at its start to white at its end.
inline void WriteTestFilm(const QString& path, int seconds) {
    constexpr QSize size(320, 180);
    VideoEncoder encoder(size);
    FilmFile film(path, size);
    const int pictures = seconds * VideoEncoder::PicturesPerSecond;
    for (int index = 0; index < pictures; ++index) {
        QImage picture(size, QImage::Format_RGB32);
        picture.fill(QColor::fromRgbF(1.f * index / pictures, 1.f * index / pictures, 1.f * index / pictures));
        film.Add(encoder.Encode(picture));
    }
}
