#include "cloud/account/Avatar.h"

#include "engine/ui/PictureFiles.h"

#include <QBuffer>
#include <QPainter>

Avatar Avatar::FromAsset(const QString& source) {
    return {source.section('/', -1), PictureFiles::Load(source, {Size, Size}, Qt::white)};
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
