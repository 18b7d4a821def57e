#include "piloting/gallery/Thumbnail.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "piloting/gallery/FilmReader.h"

#include <QImageReader>
#include <QPainter>
#include <QPainterPath>

static constexpr QSize Size(640, 360);
static constexpr qreal CornerRadius = 28;

static QImage ReadPicture(const QString& path) {
    QImageReader reader(path);
    const QSize size = reader.size();
    // Never enlarged: one that is 2 pixels high and very wide would fill the memory.
    reader.setScaledSize(size.scaled(Size, Qt::KeepAspectRatioByExpanding).boundedTo(size));
    const QImage picture = reader.read();
    if (picture.isNull()) Log::Info(Format("加载缩略图文件失败! {0}, ThumbPath:{1}", reader.errorString(), path));
    return picture;
}

static QImage Round(const QImage& picture) {
    if (picture.isNull()) return {};
    QImage rounded(Size, QImage::Format_ARGB32_Premultiplied);
    rounded.fill(Qt::transparent);
    QPainterPath shape;
    shape.addRoundedRect(rounded.rect(), CornerRadius, CornerRadius);
    QRect filled({}, picture.size().scaled(Size, Qt::KeepAspectRatioByExpanding));
    filled.moveCenter(rounded.rect().center());
    QPainter painter(&rounded);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.setClipPath(shape);
    painter.drawImage(filled, picture);
    return rounded;
}

Thumbnail Thumbnail::Read(const QStringList& files) {
    Thumbnail thumbnail;
    const bool hasFilm = files.last().endsWith(".mp4", Qt::CaseInsensitive);
    if (!hasFilm || files.size() > 1) thumbnail.picture = Round(ReadPicture(files.first()));
    if (!hasFilm) return thumbnail;
    try {
        FilmReader film(files.last());
        const int seconds = int(film.Duration());  // as the player shows it
        thumbnail.duration = Format("{0}:{1:D2}", seconds / 60, seconds % 60);
        if (thumbnail.picture.isNull()) thumbnail.picture = Round(film.Next().value_or(FilmReader::Shot()).image);
    } catch (const FilmError& error) {
        Log::Info(Format("{0}: {1}", files.last(), error.what()));
    }
    return thumbnail;
}
