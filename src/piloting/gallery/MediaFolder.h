#pragma once
#include "piloting/gallery/SnapInfo.h"

// The pages of the gallery: films, films of battles, photos.
enum class PhotoMode : quint8 { Aerial, Battle, Picture };

// Where the photos and films of one user lie on this device: a folder for each page, and "thumb" with the same folders
// for their thumbnails.
class MediaFolder {
public:
    explicit MediaFolder(const QString& root = {}) : m_Root(root) {}

    QString Of(PhotoMode mode) const;
    std::vector<SnapInfo> RecordsOf(PhotoMode mode) const;  // of the files there, the latest first

    // Where a converted record belongs. Its paths come from outside: none when they lead elsewhere or name no medium.
    QString FilePath(const SnapInfo& snapInfo) const { return Inside(snapInfo.path); }
    QString ThumbnailPath(const SnapInfo& snapInfo) const;

private:
    QString Inside(const QString& path) const;
    QString m_Root;
};
