#pragma once
#include <QStringList>

// Makes a folder with the files of a zip archive, except those with some extensions (".jpg"). All or nothing: a damaged
// archive, one with an entry that leads out of the folder, and one with more than `largest` bytes leave none. A folder
// that exists counts as extracted.
bool Unzip(const QString& zipFilePath, const QString& folderPath, const QStringList& ignoredExtensions, qint64 largest);
