#include "programming/works/exchange/SkillFiles.h"

#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "programming/works/SkillFileName.h"

#include <QFileInfo>
#include <QtConcurrentRun>

using namespace SkillFiles;

struct Copy {
    QString source, target;
};

static bool Make(const Copy& copy) {
    constexpr qint64 PartBytes = 1 << 16;
    QFile source(copy.source);
    QSaveFile target(copy.target);
    if (!source.open(QFile::ReadOnly) || !target.open(QFile::WriteOnly)) return false;
    while (!source.atEnd()) {
        const QByteArray part = source.read(PartBytes);
        if (part.isEmpty() || target.write(part) != part.size()) return false;
    }
    return CommitFile(target);
}

static QFuture<Copies> MakeAll(const std::vector<Copy>& copies, int alreadyFailed) {
    return QtConcurrent::run([copies, alreadyFailed] {
        Copies result{.failed = alreadyFailed};
        for (const Copy& copy : copies) {
            const bool isMade = Make(copy);
            ++(isMade ? result.made : result.failed);
            if (!isMade) Log::Error("A program can't be copied: " + copy.source);
        }
        return result;
    });
}

// ---- Import ----

// What the name of a file tells: "name-2@20240101_093015123.json", "name-…". None when it tells nothing.
static std::optional<QString> ReadName(const QString& path, uint& locationMode) {
    const QString base = QFileInfo(path).completeBaseName();
    const QStringList parts = base.section('@', 0, 0).split('-');
    if (!base.contains('@')) return parts.size() > 1 ? std::optional(parts[0]) : std::nullopt;
    if (parts.size() == 1) return "Manual addition";
    if (parts.size() == 2) {
        const uint mode = parts[1].toUInt();  // 0 when it is no number
        locationMode = mode <= UINT8_MAX ? mode : 0;
    }
    return parts[0];
}

static bool Takes(SkillFormProgramMode mode, uint locationMode) {
    if (mode == SkillFormProgramMode::SingleProgram) return locationMode == 0;
    return mode == SkillFormProgramMode::TeamProgram && locationMode != 0;
}

QFuture<Copies> SkillFiles::ImportFilesAsync(const QStringList& sourceFiles, const SkillLibrary& library,
                                             const QDateTime& now) {
    std::vector<Copy> copies;
    int failed = 0;
    // Files without a location mode of their own have that of the one before.
    uint locationMode = library.Mode() == SkillFormProgramMode::TeamProgram ? uint(LocationMode::QR) : 0;
    QDateTime time = now;
    for (const QString& source : sourceFiles) {
        const std::optional<QString> name = ReadName(source, locationMode);
        if (!name) {
            ++failed;
            Log::Error("The name of this file tells no name of a program: " + source);
        } else if (Takes(library.Mode(), locationMode)) {
            QString target;
            do {  // one that no other file has
                target = library.FolderPath() + '/' + SkillFileName::Create(*name, LocationMode(locationMode), time);
                time = time.addMSecs(1);
            } while (QFile::exists(target));
            copies.push_back({source, target});
        }
    }
    return MakeAll(copies, failed);
}

// ---- Export ----

static QString ExportName(const SkillInfo& skillInfo) {
    const QString& fileName = skillInfo.BlockJsonFileName;
    if (fileName.contains('-')) return fileName;
    const QString name = skillInfo.ProgramName + '-' + fileName;
    return IsPlainFileName(name) ? name : '-' + fileName;
}

QFuture<Copies> SkillFiles::ExportFilesAsync(const std::vector<SkillInfo>& skillInfos, const SkillLibrary& library,
                                             const QString& exportFolderPath) {
    std::vector<Copy> copies;
    for (const SkillInfo& skillInfo : skillInfos) {
        copies.push_back(
            {library.FolderPath() + '/' + skillInfo.BlockJsonFileName, exportFolderPath + '/' + ExportName(skillInfo)});
    }
    return MakeAll(copies, 0);
}
