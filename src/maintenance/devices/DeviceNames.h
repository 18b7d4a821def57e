#pragma once
#include "engine/data/JsonRecord.h"

// The names that the user has given to drones, in a file of theirs.
class DeviceNames {
public:
    struct DeviceInfo {
        QString SNCode;
        QString DeviceName;  // empty: none
        static constexpr auto Fields() {
            return std::tuple{Field("SNCode", &DeviceInfo::SNCode), Field("DeviceName", &DeviceInfo::DeviceName)};
        }
    };
    static constexpr const char* DefaultDroneName = "Tavi-99999";  // of no drone

    void LoadDeviceInfos();
    QString NameOf(const QString& sn) const;  // without one, that of the drone's access point
    bool Rename(const QString& sn, const QString& name);

private:
    static QString FilePath();
    bool OverWriteDeviceInfos(const std::vector<DeviceInfo>& deviceInfos);

    std::vector<DeviceInfo> m_DeviceInfos;
};
