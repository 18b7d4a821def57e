#pragma once
#include "cloud/data/LocalFirmwareInfo.h"
#include "cloud/packets/PackageInfo.h"

// Tells which firmware was last downloaded, in a file beside its image.
class FirmwareRecord {
public:
    FirmwareRecord(const QString& device, const QString& recordPath, const QString& imagePath)
        : m_Device(device), m_RecordPath(recordPath), m_ImagePath(imagePath) {}

    const LocalFirmwareInfo& Info() const { return m_Info; }
    const QString& ImagePath() const { return m_ImagePath; }
    void Load();  // an image without a readable record is worth nothing and goes
    // A new image takes the place of the one before together with its record. When that fails, both stay as they were.
    bool Save(const PackageInfo& firmwareInfo, const QString& newImagePath);

private:
    const QString m_Device;  // that runs the firmware, for the log
    const QString m_RecordPath, m_ImagePath;
    LocalFirmwareInfo m_Info;
};
