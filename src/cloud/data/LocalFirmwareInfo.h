#pragma once
#include "cloud/packets/PackageInfo.h"

// The firmware that was last downloaded to this device; all empty when there is none.
struct LocalFirmwareInfo {
    QString FirmwareVersion;  // with dots
    QString FirmwareFileName;
    QString FirmwareMD5Info;  // lower case
    QString FirmwareRecords;  // release notes
    quint32 FirmwareFullSize = 0;
    quint8 Force = 0;
    QString ForceVersion;

    bool operator==(const LocalFirmwareInfo&) const = default;

    // As the upgrade form takes it.
    PackageInfo ToPackageInfo() const {
        return {.filename = FirmwareFileName,
                .md5 = FirmwareMD5Info,
                .records = FirmwareRecords,
                .fullsize = FirmwareFullSize,
                .version = FirmwareVersion};
    }

    static constexpr auto Fields() {
        return std::tuple{Field("FirmwareVersion", &LocalFirmwareInfo::FirmwareVersion),
                          Field("FirmwareFileName", &LocalFirmwareInfo::FirmwareFileName),
                          Field("FirmwareMD5Info", &LocalFirmwareInfo::FirmwareMD5Info),
                          Field("FirmwareRecords", &LocalFirmwareInfo::FirmwareRecords),
                          Field("FirmwareFullSize", &LocalFirmwareInfo::FirmwareFullSize),
                          Field("Force", &LocalFirmwareInfo::Force),
                          Field("ForceVersion", &LocalFirmwareInfo::ForceVersion)};
    }
};
