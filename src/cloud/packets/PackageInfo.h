#pragma once
#include "engine/data/JsonRecord.h"

// What the cloud says about a package: an installer of the application or the firmware of a device.
struct PackageInfo {
    QString storeurl;  // where it is downloaded
    QString filename;
    QString md5;  // hexadecimal, in either case
    quint32 filesize = 0;
    QString records;       // release notes
    quint32 fullsize = 0;  // bytes
    QString versionCode;
    QString versionName;
    QString version;
    QString type;
    quint8 force = 0;  // 1: drones must run at least forceVname
    QString forceVname;
    qint32 otypeId = 0;
    QString apiType;

    static constexpr auto Fields() {
        return std::tuple{Field("storeurl", &PackageInfo::storeurl),
                          Field("filename", &PackageInfo::filename),
                          Field("md5", &PackageInfo::md5),
                          Field("filesize", &PackageInfo::filesize),
                          Field("records", &PackageInfo::records),
                          Field("fullsize", &PackageInfo::fullsize),
                          Field("versionCode", &PackageInfo::versionCode),
                          Field("versionName", &PackageInfo::versionName),
                          Field("version", &PackageInfo::version),
                          Field("type", &PackageInfo::type),
                          Field("force", &PackageInfo::force),
                          Field("forceVname", &PackageInfo::forceVname),
                          Field("otypeId", &PackageInfo::otypeId),
                          Field("apiType", &PackageInfo::apiType)};
    }
};

// Of a drone's flight controller. Its version has eight digits with "/" between them: four of the system and four of
// the firmware.
struct FirmwareInfo : PackageInfo {};

// Of the base stations.
struct UWBFirmwareInfo : PackageInfo {};

// An installer of the application.
struct SoftwareInfo : PackageInfo {
    quint8 overReview = 0;  // 1: an application store is reviewing this version

    static constexpr auto Fields() {
        return std::tuple_cat(PackageInfo::Fields(), std::tuple{Field("overReview", &SoftwareInfo::overReview)});
    }
};

// Answers the questions for either firmware; the other record stays empty.
struct FirmwareInfos {
    FirmwareInfo firm;
    UWBFirmwareInfo uwb;

    static constexpr auto Fields() {
        return std::tuple{Field("firm", &FirmwareInfos::firm), Field("uwb", &FirmwareInfos::uwb)};
    }
};
