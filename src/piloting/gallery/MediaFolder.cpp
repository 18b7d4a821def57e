#include "piloting/gallery/MediaFolder.h"

#include "engine/data/PlainFileName.h"
#include "engine/data/TextFormat.h"

#include <algorithm>
#include <QDir>
#include <QRegularExpression>

static QString Name(PhotoMode mode) {
    switch (mode) {
        case PhotoMode::Battle:
            return "battle";
        case PhotoMode::Picture:
            return "picture";
        default:
            return "video";
    }
}

// Drones name their files after the moment of the shot: 20240105_093015_2.mp4, with tenths of a second.
// QDateTime::fromString is so slow that thousands of files would hold up the album.
static QDateTime ShotTime(const QFileInfo& file) {
    static const QRegularExpression name(R"(^(\d{4})(\d\d)(\d\d)_(\d\d)(\d\d)(\d\d)_\d$)");
    const QRegularExpressionMatch match = name.match(file.completeBaseName());
    const auto part = [&](int group) { return match.capturedView(group).toInt(); };
    const QDateTime time({part(1), part(2), part(3)}, {part(4), part(5), part(6)});
    if (time.isValid()) return time;
    return file.birthTime().isValid() ? file.birthTime() : file.lastModified();
}

QString MediaFolder::Of(PhotoMode mode) const { return m_Root + '/' + Name(mode); }

std::vector<SnapInfo> MediaFolder::RecordsOf(PhotoMode mode) const {
    const QString folder = '/' + Name(mode) + '/';
    const QStringList filter(mode == PhotoMode::Picture ? "*.jpg" : "*.mp4");
    std::vector<SnapInfo> records;
    for (const QFileInfo& file : QDir(Of(mode)).entryInfoList(filter, QDir::Files)) {
        records.push_back({.path = folder + file.fileName(),
                           .thumb_path = "/thumb" + folder + QString(file.fileName()).replace(".mp4", ".jpg"),
                           .date = Format("{0:yyyy-MM-dd HH:mm:ss}", ShotTime(file)),
                           .size = Format("{0:F2}MB", float(file.size()) / 1024 / 1024),
                           .name = file.fileName()});
    }
    std::ranges::stable_sort(records, std::greater(), &SnapInfo::date);
    return records;
}

QString MediaFolder::ThumbnailPath(const SnapInfo& snapInfo) const {
    return Inside(QString(snapInfo.thumb_path).replace(".thumb", "thumb"));
}

// The user's folder holds other things than media, too.
QString MediaFolder::Inside(const QString& path) const {
    const QStringList names = path.split('/', Qt::SkipEmptyParts);
    const bool isMedium = path.endsWith(".mp4", Qt::CaseInsensitive) || path.endsWith(".jpg", Qt::CaseInsensitive);
    if (names.size() < 2 || !isMedium || !std::ranges::all_of(names, IsPlainFileName)) return {};
    return m_Root + '/' + names.join('/');
}
