#include "base/utility/FolderUtility.h"

#include "engine/device/Device.h"

#include <QDir>
#include <QFileInfo>

QString FolderUtility::SharedPath(const QString& path) {
    const Device& device = Device::Current();
    const QString shared = device.SharedMediaFolder();
    return shared.isEmpty() ? path : shared + '/' + QDir(device.DataFolder()).relativeFilePath(path);
}

void FolderUtility::RefreshMedia(const QString& filePath) {
    if (!QFileInfo(filePath).isFile()) return;
    const QString target = SharedPath(filePath);
    if (target != filePath) {
        QDir().mkpath(QFileInfo(target).path());
        QFile::copy(filePath, target);
    }
    Device::Current().AnnounceMedia(target);
}
