#include "piloting/gallery/MediaFolder.h"

#include "engine/data/PlainFileName.h"
#include "engine/data/TextFormat.h"

#include <algorithm>
#include <QDir>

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
static QDateTime ShotTime(const QFileInfo& file) {
    const QString name = file.completeBaseName();
    const bool hasTenths = name.size() == 17 && name[15] == '_' && name[16].isDigit();
    const QDateTime time = QDateTime::fromString(name.left(15), "yyyyMMdd_HHmmss");
    if (hasTenths && time.isValid()) return time;
    return file.birthTime().isValid() ? file.birthTime() : file.lastModified();
}

QString MediaFolder::Of(PhotoMode mode) const { return m_Root + '/' + Name(mode); }

QStringList MediaFolder::FilesOf(PhotoMode mode) const {
    const QStringList filter(mode == PhotoMode::Picture ? "*.jpg" : "*.mp4");
    QFileInfoList files = QDir(Of(mode)).entryInfoList(filter, QDir::Files);
    std::ranges::stable_sort(files, std::greater(), ShotTime);
    QStringList paths;
    for (const QFileInfo& file : files) paths += file.filePath();
    return paths;
}

std::vector<SnapInfo> MediaFolder::RecordsOf(PhotoMode mode) const {
    std::vector<SnapInfo> records;
    for (const QString& path : FilesOf(mode)) {
        const QFileInfo file(path);
        const QString folder = '/' + Name(mode) + '/';
        records.push_back({.path = folder + file.fileName(),
                           .thumb_path = "/thumb" + folder + QString(file.fileName()).replace(".mp4", ".jpg"),
                           .date = Format("{0:yyyy-MM-dd HH:mm:ss}", ShotTime(file)),
                           .size = Format("{0:F2}MB", float(file.size()) / 1024 / 1024),
                           .name = file.fileName()});
    }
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
