#include "cloud/data/FirmwareRecord.h"

#include "base/files/FileUtility.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"
#include "engine/data/TextFormat.h"

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>

void FirmwareRecord::Load() {
    const auto info = ReadRecordFile<LocalFirmwareInfo>(m_RecordPath);
    if (!info) QFile::remove(m_ImagePath);
    m_Info = info.value_or(LocalFirmwareInfo());
}

bool FirmwareRecord::Save(const PackageInfo& firmwareInfo, const QString& newImagePath) {
    if (firmwareInfo.version.isEmpty() && firmwareInfo.md5.isEmpty()) {
        Log::Error(Format("{0}固件信息为空，不能覆写本地{0}固件信息", m_Device));
        return false;
    }
    const LocalFirmwareInfo info{.FirmwareVersion = QString(firmwareInfo.version).replace('/', '.'),
                                 .FirmwareFileName = firmwareInfo.filename,
                                 .FirmwareMD5Info = firmwareInfo.md5.toLower(),
                                 .FirmwareRecords = firmwareInfo.records,
                                 .FirmwareFullSize = firmwareInfo.fullsize,
                                 .Force = firmwareInfo.force,
                                 .ForceVersion = firmwareInfo.forceVname};
    Log::Info(Format("覆写本地{0}固件信息,version={1},fileName={2},md5={3},fullSize={4},force={5},forceVname={6}",
                     m_Device, info.FirmwareVersion, info.FirmwareFileName, info.FirmwareMD5Info, info.FirmwareFullSize,
                     info.Force, info.ForceVersion));
    QDir().mkpath(QFileInfo(m_RecordPath).path());
    QSaveFile record(m_RecordPath);
    const QByteArray text = ToJsonText(info).toUtf8();
    // A full disk shows here, before the image has moved.
    const bool hasRoom = record.open(QFile::WriteOnly) && record.write(text) == text.size() && record.flush();
    const auto moveImage = [&] { return newImagePath.isEmpty() || FileUtility::MoveFile(newImagePath, m_ImagePath); };
    if (!hasRoom || !moveImage() || !record.commit()) {
        Log::Error(Format("Can not write '{0}': {1}", m_RecordPath, record.errorString()));
        return false;
    }
    m_Info = info;
    return true;
}
