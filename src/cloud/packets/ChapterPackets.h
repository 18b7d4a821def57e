#pragma once
#include "cloud/http/WebRequestPacket.h"

// How far the user has come in one level.
struct LevelStars {
    qint32 levelId = 0;
    QString levelAssetName;
    qint32 levelStarNumber = 0;
    QString hiddingBlocksId;
    qint32 minBlocks = 0, diamondsNumber = 0, backpacksNumber = 0, saplingNumber = 0, treeletNumber = 0,
           bigTreeNumber = 0, floreScenceNumber = 0, fruitersNumber = 0, fruitBasketNumber = 0, photoNumber = 0,
           electroGunNumber = 0;
    QString blockJsonData;  // the program that solved it
    qint32 success = 0;
    quint64 updateTime = 0, modifiedTime = 0;  // Unix milliseconds
    qint32 chapterId = 0;
    QString levelType;

    static constexpr auto Fields() {
        return std::tuple{Field("levelId", &LevelStars::levelId),
                          Field("levelAssetName", &LevelStars::levelAssetName),
                          Field("levelStarNumber", &LevelStars::levelStarNumber),
                          Field("hiddingBlocksId", &LevelStars::hiddingBlocksId),
                          Field("minBlocks", &LevelStars::minBlocks),
                          Field("diamondsNumber", &LevelStars::diamondsNumber),
                          Field("backpacksNumber", &LevelStars::backpacksNumber),
                          Field("saplingNumber", &LevelStars::saplingNumber),
                          Field("treeletNumber", &LevelStars::treeletNumber),
                          Field("bigTreeNumber", &LevelStars::bigTreeNumber),
                          Field("floreScenceNumber", &LevelStars::floreScenceNumber),
                          Field("fruitersNumber", &LevelStars::fruitersNumber),
                          Field("fruitBasketNumber", &LevelStars::fruitBasketNumber),
                          Field("photoNumber", &LevelStars::photoNumber),
                          Field("electroGunNumber", &LevelStars::electroGunNumber),
                          Field("blockJsonData", &LevelStars::blockJsonData),
                          Field("success", &LevelStars::success),
                          Field("updateTime", &LevelStars::updateTime),
                          Field("modifiedTime", &LevelStars::modifiedTime),
                          Field("chapterId", &LevelStars::chapterId),
                          Field("levelType", &LevelStars::levelType)};
    }
};

// How far the user has come in one chapter.
struct ChapterStars {
    quint8 chapterId = 0;
    QString chapterName;
    qint32 chapterNum = 0, chapterState = 0;
    quint16 chapterFullNumber = 0, chapterStarNumber = 0;
    quint64 updateTime = 0, modifiedTime = 0;  // Unix milliseconds
    std::vector<LevelStars> levelStarList;

    static constexpr auto Fields() {
        return std::tuple{Field("chapterId", &ChapterStars::chapterId),
                          Field("chapterName", &ChapterStars::chapterName),
                          Field("chapterNum", &ChapterStars::chapterNum),
                          Field("chapterState", &ChapterStars::chapterState),
                          Field("chapterFullNumber", &ChapterStars::chapterFullNumber),
                          Field("chapterStarNumber", &ChapterStars::chapterStarNumber),
                          Field("updateTime", &ChapterStars::updateTime),
                          Field("modifiedTime", &ChapterStars::modifiedTime),
                          Field("levelStarList", &ChapterStars::levelStarList)};
    }
};

struct GetChapterInfosResponse : WebResponsePacket<10028, std::vector<ChapterStars>> {};
inline auto GetChapterInfosRequest(const QString& userId) {
    return PostForm<GetChapterInfosResponse>("/api/game/passLevels", {{"registrantId", userId}});
}

// The result of a run. The answer brings nothing that the application needs.
struct LevelPassResponse : WebResponsePacket<10026> {};
inline auto LevelPassRequest(const QString& userId, int chapterId, int chapterStarNumber, int levelId,
                             int levelStarNumber, const QString& blockJsonData, bool success) {
    return PostForm<LevelPassResponse>("/api/game/pass", {{"registrantId", userId},
                                                          {"chapterId", QString::number(chapterId)},
                                                          {"chapterStarNumber", QString::number(chapterStarNumber)},
                                                          {"levelId", QString::number(levelId)},
                                                          {"levelStarNumber", QString::number(levelStarNumber)},
                                                          {"blockJsonData", blockJsonData},
                                                          {"success", QString::number(int(success))}});
}
