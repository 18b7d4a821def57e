#pragma once
#include "engine/frame/Clock.h"
#include "programming/works/SkillInfo.h"

#include <functional>

// The programs of one kind that the user has saved: a folder with a file for each, and an index that tells about them.
// The folder is what counts: whoever puts a file there finds it on the screen, and an index that is lost is made anew.
// Operations that change something answer false, after a log line, when that failed, as on a full disk.
class SkillLibrary {
public:
    SkillLibrary(const QString& userFolder, SkillFormProgramMode mode, const Clock& clock);
    static SkillLibrary OfUser(SkillFormProgramMode mode);  // who is logged in

    std::vector<SkillInfo> LoadSkillInfos() const;  // the newest first

    // The program of one record; none when it is damaged or gone.
    std::optional<QString> ReadProgram(const SkillInfo& skillInfo) const;
    // In place of what its file held before. A creation time that another one has is moved on.
    bool SaveProgram(SkillInfo& skillInfo, const QString& program) const;

    // Each one by the name of its file.
    bool Rename(const QString& fileName, const QString& programName) const;
    bool Copy(const QString& fileName) const;
    bool Delete(const QString& fileName) const;

    // Makes a program the one that a drone uses on this level; the one before it is free again.
    bool Bind(const QString& fileName, const QString& SNCode, ProgramSkillLevel programSkillLevel,
              SpecialSkillLevel specialSkillLevel) const;

private:
    using Records = std::vector<SkillInfo>;
    Records ReadIndex() const;
    bool WriteIndex(Records records) const;
    Records AddOrRemoveSkillInfoByProgramFileName(Records records) const;
    bool Change(const QString& fileName, const std::function<bool(Records& records, SkillInfo& changed)>& change) const;
    QString PathOf(const QString& fileName) const { return m_FolderPath + '/' + fileName; }

    const QString m_UserFolder;
    const SkillFormProgramMode m_Mode;
    const QString m_FolderPath, m_IndexPath;
    const Clock& m_Clock;
};
