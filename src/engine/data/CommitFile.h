#pragma once
#include <QSaveFile>

// Writes the last bytes of a file and puts it in place of the one before, which stays when the disk is full. QSaveFile
// alone doesn't notice when what it still holds in memory finds no room, and replaces a good file by part of a new one.
inline bool CommitFile(QSaveFile& file, const QByteArray& lastBytes = {}) {
    return file.write(lastBytes) == lastBytes.size() && file.flush() && file.commit();
}
