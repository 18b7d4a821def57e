#include "engine/ui/PictureFiles.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"

#include <QCache>
#include <QImageReader>
#include <span>

static QString FindFile(const QString& name) {
    for (const char* extension : {".svg", ".png", ".jpg"}) {
        const QString path = AssetFiles::FilePath("Assets/GameMain/" + name + extension);
        if (!path.isEmpty()) return path;
    }
    Log::Warning("There is no picture '" + name + "'.");
    return {};
}

static QImage Read(const QString& path, QSize box) {
    QImageReader reader(path);
    const QSize own = reader.size();
    const bool isDrawing = path.endsWith(".svg");
    if (isDrawing || own.width() > box.width() || own.height() > box.height()) {
        reader.setScaledSize(own.scaled(box, Qt::KeepAspectRatio));
    }
    return reader.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

static void Tint(QImage& image, const QColor& tint) {
    const auto opacity = tint.alpha();
    const int red = tint.red() * opacity, green = tint.green() * opacity, blue = tint.blue() * opacity;
    constexpr int Full = 255 * 255;
    for (int y = 0; y < image.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (QRgb& pixel : std::span(line, image.width())) {
            pixel = qRgba(qRed(pixel) * red / Full, qGreen(pixel) * green / Full, qBlue(pixel) * blue / Full,
                          qAlpha(pixel) * opacity / 255);
        }
    }
}

QImage PictureFiles::Load(const QString& name, QSize box, const QColor& tint) {
    static QCache<QString, QImage> cache(32 * 1024);  // kilobytes
    const QString key = QString("%1 %2x%3 %4").arg(name).arg(box.width()).arg(box.height()).arg(tint.rgba());
    if (const QImage* known = cache[key]) return *known;
    const QString path = FindFile(name);
    if (path.isEmpty() || box.isEmpty()) return {};
    QImage image = Read(path, box);
    if (tint != Qt::white) Tint(image, tint);
    cache.insert(key, new QImage(image), int(image.sizeInBytes() / 1024) + 1);
    return image;
}
