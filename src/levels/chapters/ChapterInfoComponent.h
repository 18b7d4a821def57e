#pragma once
#include "levels/chapters/ChapterInfos.h"

#include <memory>
#include <QDateTime>
#include <QFuture>

class ChapterSync;

// The user's progress through the level puzzles, in one file for each user. What visitors achieve ends with the run.
// Operations that save answer false, after a log line, when that failed, as on a full disk; the file is then as it was.
class ChapterInfoComponent {
public:
    ChapterInfoComponent();
    ~ChapterInfoComponent();
    void Initialize();  // from now on it follows the cloud
    void Shutdown();
    void InitChapterInfo();  // of who is logged in now
    // Whether that could not be read, and begins anew. The user has to be told once.
    bool TakeDamageReport() { return std::exchange(m_ReportsDamage, false); }

    const std::vector<ChapterInfo>& GetChapterStarList() const { return m_ChapterInfos.ChapterInfoList; }
    const std::vector<LevelInfo>& GetLevelStarList(int chapterId) const;  // empty without the chapter
    const ChapterInfo* GetChapterStar(int chapterId) const;               // none when there is no such chapter
    const LevelInfo* GetLevelStar(int chapterId, int levelId) const;      // none when there is no such level
    const LevelInfo* CurrentLevel() const;                                // the same, of the one that is played

    QString GetChapterName(int chapterId) const;  // "title|description"
    ChapterState GetChapterState(int chapterId) const;
    int GetAllChapterStarNumber() const;
    int GetChapterStarNumber(int chapterId) const;
    int GetChapterFullStarNumber(int chapterId) const;
    int GetUnlockChapterNeedStarNumber(int chapterId) const;  // stars that are missing to open a locked chapter

    // Takes the result of a run. A level keeps its best stars; only stars in the last run leave the next level open.
    bool UpdateChapterInfos(int chapterId, int levelId, int levelStarNumber, const QString& blockJsonData);
    bool OverWriteChapterState(int chapterId, ChapterState state);

    // When the progress was last written; invalid while there is no file of it. What the cloud has made of it may be
    // given a time of its own. Nobody waits for the disk then: what gets lost there is still in the cloud.
    QDateTime LastWriteTime() const;
    void OverWriteChapterInfos(std::vector<ChapterInfo> chapters, const QDateTime& lastWriteTime);

private:
    QByteArray CheckOrCreateFile();
    void ForceChapterStates();
    void UpdateAllChaptersState();
    bool OverWriteChapterInfos();
    bool SetDamagedFileAside();

    QString m_FullPath;        // of the file of the user whose progress this is
    bool m_IsDamaged = false;  // that file can't be read
    bool m_ReportsDamage = false;
    ChapterInfos m_ChapterInfos;
    QFuture<void> m_Writing;
    std::unique_ptr<ChapterSync> m_Sync;
};
