#pragma once
#include <QString>

namespace FolderUtility {
// Where other applications find what lies in the application's data folder; on some devices that is a copy.
QString SharedPath(const QString& path);
// Copies a picture or film from the application's data folder to where the device's gallery looks, and announces it. A
// copy that is there already stays as it is.
void RefreshMedia(const QString& filePath);
}  // namespace FolderUtility
