#pragma once
#include "programming/works/SkillLibrary.h"

#include <QFuture>
#include <QStringList>

// Programs on their way between a library and other folders of this computer. The names are found at once, the copies
// are made on another thread. A file that can't be read or written fails alone.
namespace SkillFiles {

struct Copies {
    int made = 0, failed = 0;
};

// Each under a new name in the form of the library. Those for another kind of programs are left out.
QFuture<Copies> ImportFilesAsync(const QStringList& sourceFiles, const SkillLibrary& library, const QDateTime& now);

// Each under the name that it has in the library, in place of a file that was there.
QFuture<Copies> ExportFilesAsync(const std::vector<SkillInfo>& skillInfos, const SkillLibrary& library,
                                 const QString& exportFolderPath);

}  // namespace SkillFiles
