#include "cloud/account/Avatar.h"

#include "engine/ui/PictureFiles.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QImageReader>
#include <QPainter>

Avatar Avatar::FromAsset(const QString& source) {
    return {source.section('/', -1), PictureFiles::Load(source, {Size, Size}, Qt::white)};
}

// Named after what it shows: the same picture isn't uploaded twice, and a new one never hides behind an old name.
Avatar Avatar::FromFile(const QString& path) {
    QImageReader reader(path);
    reader.setAutoTransform(true);  // phones store their pictures lying down
    const QImage picture = reader.read();
    if (picture.isNull()) return {};
    Avatar avatar{"", CutToCircle(picture)};
    avatar.name = QCryptographicHash::hash(avatar.Png(), QCryptographicHash::Md5).toHex();
    return avatar;
}

QImage Avatar::CutToCircle(const QImage& picture) {
    if (picture.isNull()) return {};
    const QImage scaled = picture.scaled(Size, Size, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation);
    QImage circle(Size, Size, QImage::Format_ARGB32_Premultiplied);
    circle.fill(Qt::transparent);
    QPainter painter(&circle);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(scaled.copy((scaled.width() - Size) / 2, (scaled.height() - Size) / 2, Size, Size));
    painter.drawEllipse(circle.rect());
    return circle;
}

QByteArray Avatar::Png() const {
    QByteArray bytes;
    QBuffer buffer(&bytes);
    picture.save(&buffer, "PNG");
    return bytes;
}
