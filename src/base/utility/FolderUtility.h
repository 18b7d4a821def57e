#pragma once
#include <QString>

namespace FolderUtility {
// Copies a picture or film from the application's data folder to where the device's gallery looks, and announces it. A
// copy that is there already stays as it is.
void RefreshMedia(const QString& filePath);
}  // namespace FolderUtility
