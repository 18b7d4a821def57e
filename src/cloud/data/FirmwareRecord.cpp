#include "cloud/data/FirmwareRecord.h"

#include "base/files/FileUtility.h"
#include "cloud/data/RecordFile.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QDir>
#include <QFileInfo>

void FirmwareRecord::Load() {
    const auto info = ReadRecordFile<LocalFirmwareInfo>(m_RecordPath);
    if (!info) QFile::remove(m_ImagePath);
    m_Info = info.value_or(LocalFirmwareInfo());
}

bool FirmwareRecord::Save(const PackageInfo& firmwareInfo) {
    if (firmwareInfo.version.isEmpty() && firmwareInfo.md5.isEmpty()) {
        Log::Error(Format("{0}固件信息为空，不能覆写本地{0}固件信息", m_Device));
        return false;
    }
    m_Info = {.FirmwareVersion = QString(firmwareInfo.version).replace('/', '.'),
              .FirmwareFileName = firmwareInfo.filename,
              .FirmwareMD5Info = firmwareInfo.md5.toLower(),
              .FirmwareRecords = firmwareInfo.records,
              .FirmwareFullSize = firmwareInfo.fullsize,
              .Force = firmwareInfo.force,
              .ForceVersion = firmwareInfo.forceVname};
    Log::Info(Format("覆写本地{0}固件信息,version={1},fileName={2},md5={3},fullSize={4},force={5},forceVname={6}",
                     m_Device, m_Info.FirmwareVersion, m_Info.FirmwareFileName, m_Info.FirmwareMD5Info,
                     m_Info.FirmwareFullSize, m_Info.Force, m_Info.ForceVersion));
    QDir().mkpath(QFileInfo(m_RecordPath).path());
    return FileUtility::FileWriteAllTextAsync(m_RecordPath, ToJsonText(m_Info)).result();
}
