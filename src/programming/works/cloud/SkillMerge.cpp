#include "programming/works/cloud/SkillMerge.h"

#include "base/files/FileUtility.h"
#include "base/utility/DateTimeUtility.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "programming/works/SkillFileName.h"

#include <algorithm>
#include <QDir>
#include <QFileInfo>

static QByteArray ReadFile(const QString& path) {
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

std::optional<SkillLibrary::Records> SkillMerge::Run() {
    if (!WritePrograms()) return {};
    return m_Library.Update([this](Records& records) {
        std::vector<qint64> merged;
        for (size_t i = 0; i < m_ProgramInfos.size(); ++i) {
            const ProgramInfo& programInfo = m_ProgramInfos[i];
            // Of one that is stored twice, uploads change the first.
            if (std::ranges::find(merged, programInfo.createTime) != merged.end()) continue;
            merged.push_back(programInfo.createTime);
            Merge(records, programInfo, WrittenProgram(i));
        }
    });
}

bool SkillMerge::WritePrograms() {
    const QString userFolder = QFileInfo(m_Library.FolderPath()).path();
    QDir().mkpath(m_Library.FolderPath());
    m_Written = std::make_unique<QTemporaryDir>(userFolder + "/Sync-XXXXXX");
    for (size_t i = 0; i < m_ProgramInfos.size(); ++i) {
        const QByteArray program = m_ProgramInfos[i].blockJsonData.toUtf8();
        if (program.isEmpty()) continue;
        QFile file(WrittenProgram(i));
        if (file.open(QFile::WriteOnly) && file.write(program) == program.size() && file.flush()) continue;
        Log::Error("A program from the cloud can't be written: " + file.errorString());
        return false;
    }
    return true;
}

void SkillMerge::Merge(Records& records, const ProgramInfo& programInfo, const QString& writtenProgram) const {
    SkillInfo merged = ToSkillInfo(programInfo);
    merged.Synchronized = !merged.BlockJsonFileName.isEmpty() && QFile::exists(writtenProgram);
    const qsizetype index = IndexOf(records, programInfo);
    index < 0 ? Add(records, merged, writtenProgram) : Replace(records, index, merged, writtenProgram);
}

void SkillMerge::Add(Records& records, SkillInfo merged, const QString& writtenProgram) const {
    QString& fileName = merged.BlockJsonFileName;
    if (!fileName.isEmpty() && QFile::exists(PathOf(fileName))) fileName = FreeFileName(merged);  // it is another's
    if (merged.Synchronized && !FileUtility::MoveFile(writtenProgram, PathOf(fileName))) return;
    records.push_back(merged);
}

void SkillMerge::Replace(Records& records, qsizetype index, SkillInfo merged, const QString& writtenProgram) const {
    const SkillInfo local = records[index];
    QString& fileName = merged.BlockJsonFileName;
    if (!merged.Synchronized || QFile::exists(PathOf(fileName))) fileName = local.BlockJsonFileName;
    if (merged.Synchronized) {
        const bool isRenamed = fileName != local.BlockJsonFileName;
        const bool isChangedHere =
            !local.Synchronized && (isRenamed || ReadFile(PathOf(fileName)) != ReadFile(writtenProgram));
        if (isChangedHere && !KeepAsCopy(records, local)) return;
        if (!FileUtility::MoveFile(writtenProgram, PathOf(fileName))) return;
        if (isRenamed) QFile::remove(PathOf(local.BlockJsonFileName));
    }
    records[index] = merged;
}

QString SkillMerge::FreeFileName(const SkillInfo& skillInfo) const {
    QString name;
    QDateTime time = m_Now;
    do {
        name = SkillFileName::Create(skillInfo.ProgramName, skillInfo.LocationMode, time);
        time = time.addMSecs(1);
    } while (QFile::exists(PathOf(name)));
    return name;
}

// An index that was lost and made anew knows a project only by its file, and nothing of the cloud.
qsizetype SkillMerge::IndexOf(const Records& records, const ProgramInfo& programInfo) const {
    auto found = std::ranges::find(records, programInfo.createTime, &SkillInfo::CreateTime);
    if (found == records.end()) {
        found = std::ranges::find(records, programInfo.blockJsonFileName, &SkillInfo::BlockJsonFileName);
        if (found != records.end() && (found->Synchronized || IsInCloud(*found))) found = records.end();
    }
    return found == records.end() ? -1 : found - records.begin();
}

bool SkillMerge::IsInCloud(const SkillInfo& record) const {
    return std::ranges::find(m_ProgramInfos, record.CreateTime, &ProgramInfo::createTime) != m_ProgramInfos.end();
}

SkillInfo SkillMerge::ToSkillInfo(const ProgramInfo& programInfo) const {
    const bool isForTeam = m_Library.Mode() == SkillFormProgramMode::TeamProgram;
    const bool isByBaseStations = programInfo.positionType == int(LocationMode::UWB);
    const LocationMode locationMode = !isForTeam         ? LocationMode()
                                      : isByBaseStations ? LocationMode::UWB
                                                         : LocationMode::QR;
    QString fileName = programInfo.blockJsonFileName;
    if (!fileName.isEmpty() && !IsPlainFileName(fileName)) {
        const QDateTime time = DateTimeUtility::GetDateTime(quint64(programInfo.createTime));
        fileName = SkillFileName::Create(programInfo.programName, locationMode, time);
    }
    return {.SNCode = programInfo.snCode,
            .BlockNumber = programInfo.blockNumber,
            .BlockJsonFileName = fileName,
            .ProgramSkillLevel = ProgramSkillLevel(programInfo.programSkillLevel),
            .SpecialSkillLevel = SpecialSkillLevel(programInfo.specialSkillLevel),
            .ProgramName = programInfo.programName,
            .UploadTime = programInfo.uploadTime,
            .CreateTime = programInfo.createTime,
            .MachineType = MachineType(programInfo.machineType),
            .LocationMode = locationMode,
            .CloudPrograms = FingerprintOf(programInfo.blockJsonData)};
}

bool SkillMerge::KeepAsCopy(Records& records, const SkillInfo& changedHere) const {
    SkillInfo copy = changedHere;
    copy.CreateTime = SkillLibrary::FreeCreateTime(records, m_Now.toMSecsSinceEpoch());
    copy.ProgramSkillLevel = {};
    copy.SpecialSkillLevel = {};
    copy.BlockJsonFileName = FreeFileName(copy);
    if (!FileUtility::MoveFile(PathOf(changedHere.BlockJsonFileName), PathOf(copy.BlockJsonFileName))) return false;
    records.push_back(copy);
    return true;
}
