#include "maintenance/devices/DeviceNames.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"

#include <algorithm>
#include <QDir>

QString DeviceNames::FilePath() { return GameEntry::ExternalData().UserFolder() + "/DeviceInfos.json"; }

void DeviceNames::LoadDeviceInfos() {
    QFile::remove(GameEntry::ExternalData().UserFolder() + "/DeviceInfos.txt");  // of earlier versions
    m_DeviceInfos = ReadRecordFile<std::vector<DeviceInfo>>(FilePath()).value_or(std::vector<DeviceInfo>());
}

QString DeviceNames::NameOf(const QString& sn) const {
    const auto info = std::ranges::find(m_DeviceInfos, sn, &DeviceInfo::SNCode);
    if (!sn.isEmpty() && info != m_DeviceInfos.end() && !info->DeviceName.isEmpty()) return info->DeviceName;
    return sn.size() > 4 ? "Tavi-" + sn.right(5) : DefaultDroneName;
}

bool DeviceNames::Rename(const QString& sn, const QString& name) {
    std::vector<DeviceInfo> deviceInfos = m_DeviceInfos;
    const auto info = std::ranges::find(deviceInfos, sn, &DeviceInfo::SNCode);
    if (info != deviceInfos.end()) {
        info->DeviceName = name;
    } else {
        deviceInfos.push_back({sn, name});
    }
    return OverWriteDeviceInfos(deviceInfos);
}

bool DeviceNames::OverWriteDeviceInfos(const std::vector<DeviceInfo>& deviceInfos) {
    static constexpr const char* ByteOrderMark = "\xEF\xBB\xBF";
    QDir().mkpath(GameEntry::ExternalData().UserFolder());
    QSaveFile file(FilePath());
    if (!file.open(QFile::WriteOnly) || !CommitFile(file, ByteOrderMark + ToJsonText(deviceInfos).toUtf8())) {
        Log::Error("Can not write '" + FilePath() + "': " + file.errorString());
        return false;
    }
    m_DeviceInfos = deviceInfos;
    return true;
}
