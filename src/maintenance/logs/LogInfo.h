#pragma once
#include "engine/data/JsonRecord.h"

// A flight log on a drone, as the drone lists it.
struct LogInfo {
    QString path;
    QString date;
    QString size;
    QString name;
    QString PathUrl;  // where to fetch it

    static constexpr auto Fields() {
        return std::tuple{Field("path", &LogInfo::path), Field("date", &LogInfo::date), Field("size", &LogInfo::size),
                          Field("name", &LogInfo::name)};
    }

    // With the path as the drone's web server has it and, if a drone has this address, where to fetch the file.
    LogInfo ConvertLogInfo(const QString& droneAddress) const;
};

struct LogInfoList {
    std::vector<LogInfo> loglist;
    static constexpr auto Fields() { return std::tuple{Field("loglist", &LogInfoList::loglist)}; }
};
