#pragma once
#include "engine/data/JsonRecord.h"

// A photo or film in the gallery, as the drone tells of it, or made up for a file of this device.
struct SnapInfo {
    QString path;  // on the drone
    QString thumb_path;
    QString date;
    QString size;
    QString name;          // tells it from all others
    QString ThumbPathUrl;  // none for a file of this device
    QString PathUrl;

    static constexpr auto Fields() {
        return std::tuple{Field("path", &SnapInfo::path), Field("thumb_path", &SnapInfo::thumb_path),
                          Field("date", &SnapInfo::date), Field("size", &SnapInfo::size),
                          Field("name", &SnapInfo::name)};
    }

    // With paths as the drone's web server has them and, if a drone has this address, where to fetch them.
    SnapInfo ConvertSnapInfo(const QString& droneAddress) const;
};

struct SnapInfoList {
    std::vector<SnapInfo> snaplist;
    static constexpr auto Fields() { return std::tuple{Field("snaplist", &SnapInfoList::snaplist)}; }
};
