/*
 * Keeps the chapters and levels of the current user in memory and mirrors them in a JSON file in
 * the user's folder. InitChapterInfo loads them, corrects the chapter states and starts the sync,
 * provided Initialize has created it before. Results of a run are saved while the caller waits;
 * chapters handed over with a time are written in the background, with m_Writing standing for that
 * work. The file's modification time tells the age of the progress, which is why it is set by hand
 * in places.
 */
#include "levels/chapters/ChapterInfoComponent.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/frame/FrameLoop.h"
#include "engine/frame/Now.h"
#include "levels/chapters/ChapterSync.h"
#include "link/DroneManager.h"
#include "play/Place.h"

#include <algorithm>
#include <QDir>

// The product is cut to a whole number: of 32 stars, 25 are enough.
static constexpr float PartOfStarsToUnlock = 0.8f;

// A file that can't be opened yields an empty text, so InitChapterInfo treats it like one with
// broken contents.
static QByteArray ReadText(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) Log::Error(Format("Can not read '{0}': {1}", path, file.errorString()));
    return file.isOpen() ? file.readAll() : QByteArray();
}

static bool WriteText(const QString& path, const QString& text) {
    QDir().mkpath(QFileInfo(path).path());
    // Waits for the write to end, so the answer tells whether the text was really saved.
    return FileUtility::FileWriteAllTextAsync(path, text).result();
}

static QByteArray ShippedChapters() {
    return AssetFiles::Read("Assets/GameMain/Level/ChapterInfo.json").value_or(QByteArray());
}

// Without a chapter there would be nothing to play, and no way to one.
static ChapterInfos ToChapterInfos(const QByteArray& text) {
    auto infos = FromJsonText<ChapterInfos>(text);
    if (infos.ChapterInfoList.empty()) throw JsonError("there are no chapters");
    return infos;
}

// Which chapters are there at all follows from their place in the list.
static ChapterState StateAt(size_t position, ChapterState current) {
    // Positions count from 0. Only the second chapter keeps a state of its own, and None or
    // CommingSoon turn into Locked there.
    if (position == 2 || position == 3) return ChapterState::CommingSoon;
    if (position != 1) return ChapterState::Unlocked;
    return current == ChapterState::None || current == ChapterState::CommingSoon ? ChapterState::Locked : current;
}

// Goes one step at a time, from CommingSoon over Locked and Unlocking to Unlocked; None and
// Unlocked stay as they are.
static ChapterState UpdateCurrentChapterState(ChapterState state) {
    switch (state) {
        case ChapterState::Locked:
            return ChapterState::Unlocking;
        case ChapterState::CommingSoon:
            return ChapterState::Locked;
        case ChapterState::Unlocking:
            return ChapterState::Unlocked;
        default:
            return state;
    }
}

static void SetLastWriteTime(const QString& path, const QDateTime& time) {
    QFile file(path);
    // The time can only be set on an open file, and Append opens it for writing without emptying
    // it.
    if (file.open(QFile::Append)) file.setFileTime(time, QFile::FileModificationTime);
}

// Constructor and destructor stand here because the header only declares ChapterSync, and the
// unique_ptr needs the whole type to delete it.
ChapterInfoComponent::ChapterInfoComponent() = default;
// A QFuture does not wait when it is destroyed, so a write still under way is awaited here.
ChapterInfoComponent::~ChapterInfoComponent() { m_Writing.waitForFinished(); }

void ChapterInfoComponent::Initialize() { m_Sync = std::make_unique<ChapterSync>(*this); }
void ChapterInfoComponent::Shutdown() { m_Sync.reset(); }

// ---- The file ----

void ChapterInfoComponent::InitChapterInfo() {
    // A write under way may concern the very file that is read next, and must be complete before
    // that.
    m_Writing.waitForFinished();
    m_FullPath = GameEntry::ExternalData().UserFolder() + "/ChapterInfo.json";
    m_IsDamaged = m_ReportsDamage = false;
    try {
        m_ChapterInfos = ToChapterInfos(CheckOrCreateFile());
    } catch (const JsonError& error) {
        Log::Error(Format("初始化章节时,转换Json数据失败,{0}", error.what()));
        m_IsDamaged = m_ReportsDamage = true;
        // Replaces the progress in memory only. The broken file stays where it is until the next
        // save, when SetDamagedFileAside renames it.
        m_ChapterInfos = ToChapterInfos(ShippedChapters());
    }
    ForceChapterStates();
    if (m_Sync) m_Sync->Start();
}

void ChapterInfoComponent::ForceChapterStates() {
    std::vector<ChapterInfo>& chapters = m_ChapterInfos.ChapterInfoList;
    for (size_t i = 0; i < chapters.size(); ++i) chapters[i].ChapterState = int(StateAt(i, chapters[i].State()));
}

// Returns the text to start from: an older file after its move, the user's own file, or the
// shipped chapters.
QByteArray ChapterInfoComponent::CheckOrCreateFile() {
    const QString userId = GameEntry::ExternalData().UserId();
    Log::Info(Format("读取或创建章节信息文件时需要的用户ID:{0} {1:HH:mm:ss}", userId, WallTime()));
    const QString olderPath = QFileInfo(m_FullPath).path() + "/ChapterInfo.txt";  // of an earlier version
    if (QFile::exists(olderPath) && FileUtility::MoveFile(olderPath, m_FullPath)) return ReadText(m_FullPath);
    const bool isVisitor = userId == "NullValue";
    // Visitors start from the shipped chapters each time. In developer mode an existing file is
    // read for them, but line by line below none is created.
    if (isVisitor && !GameEntry::DroneMgr().DeveloperMode()) return ShippedChapters();
    if (QFile::exists(m_FullPath)) return ReadText(m_FullPath);
    const QByteArray shipped = ShippedChapters();
    // If the file can't be created, play goes on with the shipped chapters in memory.
    if (isVisitor || !WriteText(m_FullPath, shipped)) return shipped;
    // Older than any progress: the time of this file tells how new it is.
    SetLastWriteTime(m_FullPath, QDateTime({2023, 1, 1}, {9, 0}));
    return shipped;
}

QDateTime ChapterInfoComponent::LastWriteTime() const {
    // The time is set only after the text is written, so asking earlier could give the wrong one.
    // The copy refers to the same work and is needed because m_Writing is const here.
    QFuture<void>(m_Writing).waitForFinished();
    return QFileInfo(m_FullPath).lastModified();
}

void ChapterInfoComponent::OverWriteChapterInfos(std::vector<ChapterInfo> chapters, const QDateTime& lastWriteTime) {
    m_ChapterInfos.ChapterInfoList = std::move(chapters);
    ForceChapterStates();
    // If the broken file can't be moved away it is not overwritten, and the new chapters exist in
    // memory only.
    if (!SetDamagedFileAside()) return;
    m_ReportsDamage = m_ReportsDamage && GetAllChapterStarNumber() == 0;  // the cloud had what was lost
    m_Writing = FileUtility::FileWriteAllTextAsync(m_FullPath, ToJsonText(m_ChapterInfos))
                    .then([path = m_FullPath, lastWriteTime](bool isWritten) {
                        // Writing itself stamps the file with the present, so the given time has
                        // to come afterwards. The path is captured by value, which keeps this step
                        // independent of a later change of m_FullPath.
                        if (isWritten) SetLastWriteTime(path, lastWriteTime);
                    });
}

bool ChapterInfoComponent::OverWriteChapterInfos() {
    // The order matters: nothing is written as long as a broken file is still in its place.
    if (SetDamagedFileAside() && WriteText(m_FullPath, ToJsonText(m_ChapterInfos))) return true;
    Log::Warning("覆写章节信息文件内容异常! " + m_FullPath);
    return false;
}

// Somebody may still get the stars out of it.
bool ChapterInfoComponent::SetDamagedFileAside() {
    if (!m_IsDamaged) return true;
    QString aside = m_FullPath + ".broken";
    // Finds a free name, so earlier broken files survive: first .broken, then .broken2, .broken3
    // and so on.
    for (int i = 2; QFile::exists(aside); ++i) aside = Format("{0}.broken{1}", m_FullPath, i);
    m_IsDamaged = QFile::exists(m_FullPath) && !FileUtility::MoveFile(m_FullPath, aside);
    return !m_IsDamaged;
}

// ---- Look-ups ----

const ChapterInfo* ChapterInfoComponent::GetChapterStar(int chapterId) const {
    const auto chapter = std::ranges::find(GetChapterStarList(), chapterId, &ChapterInfo::ChapterID);
    return chapter == GetChapterStarList().end() ? nullptr : &*chapter;
}

const std::vector<LevelInfo>& ChapterInfoComponent::GetLevelStarList(int chapterId) const {
    // Static, so that the reference returned for an unknown chapter stays valid.
    static const std::vector<LevelInfo> None;
    const ChapterInfo* chapter = GetChapterStar(chapterId);
    return chapter ? chapter->LevelInfoList : None;
}

const LevelInfo* ChapterInfoComponent::GetLevelStar(int chapterId, int levelId) const {
    const std::vector<LevelInfo>& levels = GetLevelStarList(chapterId);
    const auto level = std::ranges::find(levels, levelId, &LevelInfo::LevelID);
    // A level without an asset name has no map and counts as missing.
    return level == levels.end() || level->LevelAssetName.isEmpty() ? nullptr : &*level;
}

const LevelInfo* ChapterInfoComponent::CurrentLevel() const {
    const Settings& settings = GameEntry::Setting();
    return GetLevelStar(settings.Get(Place::CurrentChapterId), settings.Get(Place::CurrentLevelId));
}

QString ChapterInfoComponent::GetChapterName(int chapterId) const {
    const ChapterInfo* chapter = GetChapterStar(chapterId);
    return chapter && !chapter->ChapterName.isEmpty() ? Text(chapter->ChapterName) : QString();
}

ChapterState ChapterInfoComponent::GetChapterState(int chapterId) const {
    const ChapterInfo* chapter = GetChapterStar(chapterId);
    return chapter ? chapter->State() : ChapterState::None;
}

int ChapterInfoComponent::GetAllChapterStarNumber() const {
    int stars = 0;
    // Adds up the stored totals, whereas GetChapterStarNumber counts the levels;
    // UpdateChapterInfos raises both by the same amount.
    for (const ChapterInfo& chapter : GetChapterStarList()) stars += chapter.ChapterStarNumber;
    return stars;
}

int ChapterInfoComponent::GetChapterStarNumber(int chapterId) const {
    const ChapterInfo* chapter = GetChapterStar(chapterId);
    return chapter ? chapter->StarsOfLevels() : 0;
}

int ChapterInfoComponent::GetChapterFullStarNumber(int chapterId) const {
    const ChapterInfo* chapter = GetChapterStar(chapterId);
    return chapter ? chapter->ChapterFullNumber : 0;
}

// ---- The way from chapter to chapter ----

int ChapterInfoComponent::GetUnlockChapterNeedStarNumber(int chapterId) const {
    constexpr int OutOfReach = 60;
    // Unknown chapters end here as well, since their state is None.
    if (GetChapterState(chapterId) != ChapterState::Locked) return OutOfReach;
    int full = 0, earned = 0;
    for (const ChapterInfo& chapter : GetChapterStarList()) {
        if (chapter.ChapterID == chapterId) break;
        full += chapter.ChapterFullNumber;
        earned += chapter.StarsOfLevels();
    }
    // With 32 stars to be had before this chapter and 20 earned, 25 - 20 = 5 are missing.
    return std::max(0, int(PartOfStarsToUnlock * float(full)) - earned);
}

// A chapter opens once most stars of those before it are there. Only the first two can: the others are still to come.
void ChapterInfoComponent::UpdateAllChaptersState() {
    std::vector<ChapterInfo>& chapters = m_ChapterInfos.ChapterInfoList;
    int full = 0, earned = 0;
    for (size_t i = 0; i < std::min<size_t>(2, chapters.size()); ++i) {
        // Both sums hold only the chapters before this one, as they grow after the test. For the
        // first chapter it is 0 >= 0, which is true.
        const bool isReached = earned >= int(PartOfStarsToUnlock * float(full));
        if (isReached) chapters[i].ChapterState = int(UpdateCurrentChapterState(chapters[i].State()));
        full += chapters[i].ChapterFullNumber;
        earned += chapters[i].StarsOfLevels();
    }
}

bool ChapterInfoComponent::UpdateChapterInfos(int chapterId, int levelId, int levelStarNumber,
                                              const QString& blockJsonData) {
    if (!GetLevelStar(chapterId, levelId)) return true;  // there is nothing to remember it by
    // Can't miss, because GetLevelStar has just found both the chapter and the level.
    ChapterInfo& chapter = *std::ranges::find(m_ChapterInfos.ChapterInfoList, chapterId, &ChapterInfo::ChapterID);
    LevelInfo& level = *std::ranges::find(chapter.LevelInfoList, levelId, &LevelInfo::LevelID);
    UpdateAllChaptersState();
    level.BlockJsonData = blockJsonData;
    // Follows the last run and may fall back to false, unlike the stars.
    level.Success = levelStarNumber > 0;
    // With 2 stars so far, a run with 3 adds one to level and chapter, and a run with 1 adds
    // nothing.
    const int better = std::max(0, levelStarNumber - level.LevelStarNumber);
    level.LevelStarNumber += better;
    chapter.ChapterStarNumber += better;
    return OverWriteChapterInfos();
}

bool ChapterInfoComponent::OverWriteChapterState(int chapterId, ChapterState state) {
    // Nothing to save in these cases, which counts as success. front() needs at least one chapter;
    // ToChapterInfos refuses a text without any.
    if (chapterId == GetChapterStarList().front().ChapterID || !GetChapterStar(chapterId)) return true;  // always open
    std::ranges::find(m_ChapterInfos.ChapterInfoList, chapterId, &ChapterInfo::ChapterID)->ChapterState = int(state);
    return OverWriteChapterInfos();
}
