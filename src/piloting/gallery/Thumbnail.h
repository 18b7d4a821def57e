#pragma once
#include <QImage>
#include <QStringList>

// What a cell of the gallery shows of a photo or film.
struct Thumbnail {
    QImage picture;    // with round corners; none when the file can't be read
    QString duration;  // of a film, "1:15"

    // From the thumbnail that the drone made, the photo or film itself, or both. Takes a moment: read it on another
    // thread.
    static Thumbnail Read(const QStringList& files);
};
