#pragma once
#include <QImage>

// What a cell of the gallery shows of a photo or film.
struct Thumbnail {
    QImage picture;    // with round corners; none when the file can't be read
    QString duration;  // of a film, "1:15"

    // Takes a moment: read it on another thread. The film may be missing.
    static Thumbnail Read(const QString& thumbnailPath, const QString& filmPath);
};
