#include "piloting/gallery/Thumbnail.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "piloting/gallery/FilmReader.h"

#include <QFileInfo>
#include <QImageReader>
#include <QPainter>
#include <QPainterPath>

static constexpr QSize Size(640, 360);
static constexpr qreal CornerRadius = 28;

static QImage ReadPicture(const QString& path) {
    QImageReader reader(path);
    const QSize size = reader.size();
    if (size.width() > Size.width()) reader.setScaledSize(size.scaled(Size, Qt::KeepAspectRatioByExpanding));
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

static QString ReadDuration(const QString& filmPath) {
    try {
        const int seconds = qRound(FilmReader(filmPath).Duration());
        return Format("{0}:{1:D2}", seconds / 60, seconds % 60);
    } catch (const FilmError&) {
        return {};  // whoever plays it is told why
    }
}

Thumbnail Thumbnail::Read(const QString& thumbnailPath, const QString& filmPath) {
    return {Round(ReadPicture(thumbnailPath)), filmPath.isEmpty() ? QString() : ReadDuration(filmPath)};
}
