#include "piloting/gallery/SnapInfo.h"

#include <QUrl>

static QString BelowCard(const QString& path) {
    const QString card = "/sdcard";
    return path.startsWith(card) ? QString(path).remove(card) : path;
}

static QString Url(const QString& droneAddress, const QString& path) {
    QUrl url;
    url.setScheme("http");
    url.setHost(droneAddress);
    url.setPort(12346);
    url.setPath(path, QUrl::DecodedMode);
    return url.toString(QUrl::FullyEncoded);
}

SnapInfo SnapInfo::ConvertSnapInfo(const QString& droneAddress) const {
    SnapInfo converted = *this;
    converted.path = BelowCard(path);
    converted.thumb_path = BelowCard(thumb_path);
    if (droneAddress.isEmpty()) return converted;
    converted.ThumbPathUrl = Url(droneAddress, converted.thumb_path);
    converted.PathUrl = Url(droneAddress, converted.path);
    return converted;
}
