#include "levels/chapters/ChapterMerge.h"

#include "base/assets/AssetUtility.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/TextFormat.h"

#include <algorithm>

using Chapters = std::vector<ChapterInfo>;
using CloudChapters = std::vector<ChapterStars>;

static bool HasNothingToPlay(const CloudChapters& server) {
    return std::ranges::all_of(server, [](const ChapterStars& chapter) { return chapter.levelStarList.empty(); });
}

// ---- Who is newer ----

// What two levels differ in decides; when they don't, the times may.
static int CompareLevels(const LevelInfo& local, const LevelStars& server) {
    const int stars = server.levelStarNumber;
    const bool isPassed = server.success != 0;
    if (stars > local.LevelStarNumber) {
        Log::Info(Format("当服务器关卡{0}解锁星星数量{1}大于本地{2}时，判定服务器是最新数据!", server.levelId, stars,
                         local.LevelStarNumber));
        return -1;
    }
    if (stars < local.LevelStarNumber) {
        Log::Info(Format("当服务器关卡{0}解锁星星数量{1}小于本地{2}时，判定本地是最新数据!", server.levelId, stars,
                         local.LevelStarNumber));
        return 1;
    }
    if (isPassed && !local.Success) {
        Log::Info(Format("当服务器关卡{0}已解锁{1}而本地未解锁{2}时，判定服务器是最新数据!", server.levelId,
                         server.success, local.Success));
        return -1;
    }
    if (!isPassed && local.Success) {
        Log::Info(Format("当服务器关卡{0}未解锁{1}而本地已解锁{2}时，判定本地是最新数据!", server.levelId,
                         server.success, local.Success));
        return 1;
    }
    return 0;
}

// Only the first level that was written later, and the first that was written earlier, is worth a line.
static int CompareTimes(const CloudChapters& server, quint64 localTime) {
    bool isServerLater = false, isLocalLater = false;
    const auto note = [&](bool& isLater, const LevelStars& level, const char* line) {
        if (!std::exchange(isLater, true))
            Log::Info(Format(line, level.levelId / 1000, level.levelId % 1000, level.modifiedTime, localTime));
    };
    for (const ChapterStars& chapter : server) {
        for (const LevelStars& level : chapter.levelStarList) {
            if (level.modifiedTime > localTime)
                note(isServerLater, level, "服务器关卡{0}-{1}数据的修改时间{2}比本地文件最后写入的时间{3}大");
            if (level.modifiedTime < localTime)
                note(isLocalLater, level, "服务器关卡{0}-{1}数据的修改时间{2}比本地文件最后写入的时间{3}小");
        }
    }
    Log::Info(Format("服务器数据最新写入:{0},本地数据最新写入:{1}!", isServerLater, isLocalLater));
    return isServerLater ? -1 : int(isLocalLater);
}

int ChapterMerge::CompareToLocalInfo(const Chapters& local, const CloudChapters& server, quint64 localTime) {
    if (HasNothingToPlay(server)) {
        Log::Info("服务器的章节信息数据为空, 不需要判断修改日期, 直接使用本地数据!");
        return 1;
    }
    if (local.size() < server.size()) {
        Log::Info(
            Format("当服务器章节长度{0}大于本地章节长度{1}时，判定服务器是最新数据!", server.size(), local.size()));
        return -1;
    }
    for (size_t i = 0; i < server.size(); ++i) {
        const ChapterInfo& here = local[i];
        const ChapterStars& there = server[i];
        if (here.ChapterStarNumber > there.chapterStarNumber) {
            Log::Info(Format("当本地章节{0}解锁的星星数量{1}大于服务器解锁的星星数量{2}，则判定本地是最新数据!",
                             here.ChapterID, here.ChapterStarNumber, there.chapterStarNumber));
            return 1;
        }
        if (there.levelStarList.size() > here.LevelInfoList.size()) {
            Log::Info(Format("当服务器章节{0}关卡长度{1}大于本地关卡长度{2}时，判定服务器是最新数据!", here.ChapterID,
                             there.levelStarList.size(), here.LevelInfoList.size()));
            return -1;
        }
        for (size_t j = 0; j < there.levelStarList.size(); ++j) {
            if (const int newer = CompareLevels(here.LevelInfoList[j], there.levelStarList[j])) return newer;
        }
    }
    return CompareTimes(server, localTime);
}

// ---- One out of two ----

static const LevelInfo* FindLevel(const Chapters& chapters, int levelId) {
    for (const ChapterInfo& chapter : chapters) {
        const auto level = std::ranges::find(chapter.LevelInfoList, levelId, &LevelInfo::LevelID);
        if (level != chapter.LevelInfoList.end()) return &*level;
    }
    return nullptr;
}

static LevelInfo ToLevelInfo(const LevelStars& stars) {
    return {.LevelID = stars.levelId,
            .LevelAssetName = stars.levelAssetName,
            .LevelStarNumber = stars.levelStarNumber,
            .ActiveBlocksId = stars.hiddingBlocksId,
            .MinBlocks = stars.minBlocks,
            .DiamondNumber = stars.diamondsNumber,
            .BackpackNumber = stars.backpacksNumber,
            .SaplingNumber = stars.saplingNumber,
            .TreeletNumber = stars.treeletNumber,
            .BigTreeNumber = stars.bigTreeNumber,
            .FloreScenceNumber = stars.floreScenceNumber,
            .FruiterNumber = stars.fruitersNumber,
            .FruitBasketNumber = stars.fruitBasketNumber,
            .PhotoNumber = stars.photoNumber,
            .ElectroGunNumber = stars.electroGunNumber,
            .BlockJsonData = stars.blockJsonData,
            .Success = stars.success != 0};
}

static Chapters ToChapterInfos(const CloudChapters& server) {
    Chapters chapters;
    for (const ChapterStars& stars : server) {
        chapters.push_back({.ChapterID = stars.chapterId,
                            .ChapterName = stars.chapterName,
                            .ChapterState = stars.chapterState,
                            .ChapterFullNumber = stars.chapterFullNumber});
        for (const LevelStars& level : stars.levelStarList) chapters.back().LevelInfoList.push_back(ToLevelInfo(level));
    }
    return chapters;
}

static bool HasMap(const QString& name) {
    return IsPlainFileName(name) && !AssetFiles::FilePath(AssetUtility::GetLevelMapTemplateAsset(name)).isEmpty();
}

static void TakeResult(LevelInfo& level, const LevelInfo& from) {
    level.LevelStarNumber = from.LevelStarNumber;
    level.BlockJsonData = from.BlockJsonData;
    level.Success = from.Success;
}

static LevelInfo MergeLevel(const LevelInfo& local, const LevelInfo& server, bool serverWins) {
    const LevelInfo& winner = serverWins ? server : local;
    const LevelInfo& loser = serverWins ? local : server;
    LevelInfo merged = HasMap(server.LevelAssetName) ? server : local;
    TakeResult(merged, winner);
    if (loser.LevelStarNumber > winner.LevelStarNumber) {
        TakeResult(merged, loser);
        merged.Success = true;
    }
    return merged;
}

Chapters ChapterMerge::SyncLocalChapterInfo(const Chapters& local, const CloudChapters& server) {
    Chapters merged = ToChapterInfos(server);
    for (ChapterInfo& chapter : merged) {
        for (LevelInfo& level : chapter.LevelInfoList) {
            if (const LevelInfo* here = FindLevel(local, level.LevelID)) level = MergeLevel(*here, level, true);
        }
        chapter.ChapterStarNumber = chapter.StarsOfLevels();
    }
    return merged;
}

Chapters ChapterMerge::SyncServerChapterInfo(const Chapters& local, const CloudChapters& server) {
    if (HasNothingToPlay(server)) return local;
    if (local.size() != server.size())
        Log::Warning(Format("闯关信息：本地章节数量{0}和服务器章节数量{1}不符!", local.size(), server.size()));
    const Chapters inCloud = ToChapterInfos(server);
    Chapters merged = local;
    for (ChapterInfo& chapter : merged) {
        const auto there = std::ranges::find(inCloud, chapter.ChapterID, &ChapterInfo::ChapterID);
        if (there == inCloud.end()) continue;
        chapter.ChapterName = there->ChapterName;
        chapter.ChapterFullNumber = there->ChapterFullNumber;
        if (chapter.LevelInfoList.size() != there->LevelInfoList.size()) {
            Log::Warning(Format("闯关信息：本地关卡数量{0}和服务器关卡数量{1}不符!", chapter.LevelInfoList.size(),
                                there->LevelInfoList.size()));
        }
        for (LevelInfo& level : chapter.LevelInfoList) {
            if (const LevelInfo* known = FindLevel(inCloud, level.LevelID)) level = MergeLevel(level, *known, false);
        }
        chapter.ChapterStarNumber = chapter.StarsOfLevels();
    }
    return merged;
}

std::vector<WebRequestPacket<LevelPassResponse>> ChapterMerge::Uploads(const QString& userId, const Chapters& merged,
                                                                       const CloudChapters& server) {
    std::vector<WebRequestPacket<LevelPassResponse>> uploads;
    const Chapters inCloud = ToChapterInfos(server);
    for (const ChapterInfo& chapter : merged) {
        for (const LevelInfo& level : chapter.LevelInfoList) {
            const LevelInfo* known = FindLevel(inCloud, level.LevelID);
            const auto result = [](const LevelInfo& of) {
                return std::tie(of.LevelStarNumber, of.BlockJsonData, of.Success);
            };
            if (!known || result(level) == result(*known)) continue;
            uploads.push_back(LevelPassRequest(userId, chapter.ChapterID, chapter.ChapterStarNumber, level.LevelID,
                                               level.LevelStarNumber, level.BlockJsonData, level.Success));
        }
    }
    return uploads;
}

quint64 ChapterMerge::NewestTime(const CloudChapters& server) {
    quint64 newest = 0;
    for (const ChapterStars& chapter : server) {
        newest = std::max({newest, chapter.updateTime, chapter.modifiedTime});
        for (const LevelStars& level : chapter.levelStarList)
            newest = std::max({newest, level.updateTime, level.modifiedTime});
    }
    return newest;
}
