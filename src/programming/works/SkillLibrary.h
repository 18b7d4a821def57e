#pragma once
#include "engine/frame/Clock.h"
#include "programming/works/SkillInfo.h"

#include <functional>
#include <mutex>

// The programs of one kind that the user has saved: a folder with a file for each, and an index that tells about them.
// The folder is what counts: whoever puts a file there finds it on the screen, and an index that is lost is made anew.
// Operations that change something answer false, after a log line, when that failed, as on a full disk. Each is one
// step for all threads.
class SkillLibrary {
public:
    SkillLibrary(const QString& userFolder, SkillFormProgramMode mode, const Clock& clock);
    static SkillLibrary OfUser(SkillFormProgramMode mode);  // who is logged in
    SkillFormProgramMode Mode() const { return m_Mode; }
    const QString& FolderPath() const { return m_FolderPath; }

    std::vector<SkillInfo> LoadSkillInfos() const;  // the newest first

    // The program of one record; none when it is damaged or gone.
    std::optional<QString> ReadProgram(const SkillInfo& skillInfo) const;
    // In place of what its file held before. A creation time that another one has is moved on.
    bool SaveProgram(SkillInfo& skillInfo, const QString& program) const;

    // These find the program by its creation time and its file: the index may have changed since it was shown.
    bool Rename(const SkillInfo& skillInfo, const QString& programName) const;
    bool Copy(const SkillInfo& skillInfo) const;
    bool Delete(const SkillInfo& skillInfo) const;
    // Makes a program the one that a drone uses on this level; the one before it is free again.
    bool Bind(const SkillInfo& skillInfo, const QString& SNCode, ProgramSkillLevel programSkillLevel,
              SpecialSkillLevel specialSkillLevel) const;

    // For all other changes: reads the index, changes it and writes it, in one step. Gives the new one.
    using Records = std::vector<SkillInfo>;
    std::optional<Records> Update(const std::function<void(Records& records)>& change) const;
    // Of two records with the same creation time nobody could tell which one the cloud means.
    static qint64 FreeCreateTime(const Records& others, qint64 wanted);

private:
    Records ReadIndex() const;
    bool WriteIndex(Records records) const;
    Records AddOrRemoveSkillInfoByProgramFileName(Records records) const;
    bool Change(const SkillInfo& skillInfo,
                const std::function<bool(Records& records, SkillInfo& changed)>& change) const;
    QString PathOf(const QString& fileName) const { return m_FolderPath + '/' + fileName; }

    std::unique_lock<std::recursive_mutex> Lock() const;  // other kinds of programs can still be changed

    const QString m_UserFolder;
    const SkillFormProgramMode m_Mode;
    const QString m_FolderPath, m_IndexPath;
    const Clock& m_Clock;
};
