#pragma once
#include "base/TestApplication.h"
#include "cloud/ExternalDataComponent.h"
#include "Files.h"
#include "peers/SimulatedFirmware.h"

#include <QCryptographicHash>

// This device has downloaded a firmware before.
inline PackageInfo KeepFirmware(const QByteArray& image, const QString& version = "1.5.0.8.1.1.6.0") {
    const PackageInfo package{.md5 = QCryptographicHash::hash(image, QCryptographicHash::Md5).toHex(),
                              .fullsize = quint32(image.size()),
                              .version = version};
    ExternalDataComponent& data = GameEntry::ExternalData();
    WriteFile(data.LocalPilotFirmwarePath() + ".new", image);
    EXPECT_TRUE(data.OverWriteLocalPilotFirmwareInfo(package, data.LocalPilotFirmwarePath() + ".new"));
    return package;
}

inline PackageInfo KeepStationFirmware(const QByteArray& image) {
    const PackageInfo package{.filename = "QZ_UWB_1.3.0.0.bin",
                              .md5 = QCryptographicHash::hash(image, QCryptographicHash::Md5).toHex(),
                              .fullsize = quint32(image.size()),
                              .version = "1.3.0.0"};
    ExternalDataComponent& data = GameEntry::ExternalData();
    WriteFile(data.LocalUWBFirmwarePath() + ".new", image);
    EXPECT_TRUE(data.OverWriteLocalUWBFirmwareInfo(package, data.LocalUWBFirmwarePath() + ".new"));
    return package;
}
