#include "base/utility/FolderUtility.h"

#include "engine/device/Device.h"

#include <QDir>
#include <QFileInfo>

void FolderUtility::RefreshMedia(const QString& filePath) {
    Device& device = Device::Current();
    if (!QFileInfo(filePath).isFile()) return;
    QString target = filePath;
    if (const QString shared = device.SharedMediaFolder(); !shared.isEmpty()) {
        target = shared + '/' + QDir(device.DataFolder()).relativeFilePath(filePath);
        QDir().mkpath(QFileInfo(target).path());
        QFile::copy(filePath, target);
    }
    device.AnnounceMedia(target);
}
