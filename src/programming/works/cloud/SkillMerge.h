#pragma once
#include "programming/works/cloud/SkillPackets.h"
#include "programming/works/SkillLibrary.h"

#include <memory>
#include <QTemporaryDir>

// Projects of the cloud on their way into a library. The cloud's version wins, but nothing is lost: what was changed
// here since the last upload stays as a copy, and nothing is deleted.
//
// The programs are written beside the library first, which takes a while. Then they take their places together with the
// index, in one step.
class SkillMerge {
public:
    SkillMerge(const SkillLibrary& library, std::vector<ProgramInfo> programInfos, const QDateTime& now)
        : m_Library(library), m_ProgramInfos(std::move(programInfos)), m_Now(now) {}

    // On any thread. Gives the library's projects afterwards; none, and nothing has changed, when the disk is full.
    std::optional<SkillLibrary::Records> Run();

private:
    using Records = SkillLibrary::Records;
    bool WritePrograms();
    void Merge(Records& records, const ProgramInfo& programInfo, const QString& writtenProgram) const;
    void Add(Records& records, SkillInfo merged, const QString& writtenProgram) const;
    void Replace(Records& records, qsizetype index, SkillInfo merged, const QString& writtenProgram) const;
    QString FreeFileName(const SkillInfo& skillInfo) const;
    qsizetype IndexOf(const Records& records, const ProgramInfo& programInfo) const;
    bool IsInCloud(const SkillInfo& record) const;
    SkillInfo ToSkillInfo(const ProgramInfo& programInfo) const;
    bool KeepAsCopy(Records& records, const SkillInfo& changedHere) const;
    QString PathOf(const QString& fileName) const { return m_Library.FolderPath() + '/' + fileName; }
    QString WrittenProgram(size_t index) const { return m_Written->filePath(QString::number(index)); }

    const SkillLibrary m_Library;
    const std::vector<ProgramInfo> m_ProgramInfos;
    const QDateTime m_Now;
    std::unique_ptr<QTemporaryDir> m_Written;
};
