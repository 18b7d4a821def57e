#pragma once
#include "engine/data/JsonRecord.h"

enum class ChapterState : quint8 {
    None = 0,
    Unlocked = 1,
    Locked = 2,
    CommingSoon = 3,
    Unlocking = 4  // there are stars enough; the user has not opened it yet
};

// What a level asks for, and how far the user has come with it.
struct LevelInfo {
    qint32 LevelID = 0;      // 1001: level 1 of chapter 1
    QString LevelAssetName;  // its map; the first number in it is the id
    qint32 LevelStarNumber = 0;
    QString ActiveBlocksId;  // the blocks that the editor page offers
    qint32 MinBlocks = 0;    // a program of at most so many earns a star
    // To be collected; 0: there are none.
    qint32 DiamondNumber = 0, BackpackNumber = 0, SaplingNumber = 0, TreeletNumber = 0, BigTreeNumber = 0,
           FloreScenceNumber = 0, FruiterNumber = 0, FruitBasketNumber = 0, PhotoNumber = 0, ElectroGunNumber = 0;
    QString BlockJsonData;  // the user's program
    bool Success = false;   // the last result had a star: the next level is open

    bool operator==(const LevelInfo&) const = default;

    static constexpr auto Fields() {
        using L = LevelInfo;
        return std::tuple{Field("LevelID", &L::LevelID),
                          Field("LevelAssetName", &L::LevelAssetName),
                          Field("LevelStarNumber", &L::LevelStarNumber),
                          Field("ActiveBlocksId", &L::ActiveBlocksId),
                          Field("MinBlocks", &L::MinBlocks),
                          Field("DiamondNumber", &L::DiamondNumber),
                          Field("BackpackNumber", &L::BackpackNumber),
                          Field("SaplingNumber", &L::SaplingNumber),
                          Field("TreeletNumber", &L::TreeletNumber),
                          Field("BigTreeNumber", &L::BigTreeNumber),
                          Field("FloreScenceNumber", &L::FloreScenceNumber),
                          Field("FruiterNumber", &L::FruiterNumber),
                          Field("FruitBasketNumber", &L::FruitBasketNumber),
                          Field("PhotoNumber", &L::PhotoNumber),
                          Field("ElectroGunNumber", &L::ElectroGunNumber),
                          Field("BlockJsonData", &L::BlockJsonData),
                          Field("Success", &L::Success)};
    }
};

struct ChapterInfo {
    qint32 ChapterID = 0;  // 1, 2, 3 … in the order of the list
    QString ChapterName;   // key of "title|description"
    qint32 ChapterState = 0;
    qint32 ChapterFullNumber = 0;  // of stars that it can give
    qint32 ChapterStarNumber = 0;
    std::vector<LevelInfo> LevelInfoList;

    ::ChapterState State() const { return ::ChapterState(quint8(ChapterState)); }
    int StarsOfLevels() const {
        int stars = 0;
        for (const LevelInfo& level : LevelInfoList) stars += level.LevelStarNumber;
        return stars;
    }

    bool operator==(const ChapterInfo&) const = default;

    static constexpr auto Fields() {
        using C = ChapterInfo;
        return std::tuple{Field("ChapterID", &C::ChapterID),
                          Field("ChapterName", &C::ChapterName),
                          Field("ChapterState", &C::ChapterState),
                          Field("ChapterFullNumber", &C::ChapterFullNumber),
                          Field("ChapterStarNumber", &C::ChapterStarNumber),
                          Field("LevelInfoList", &C::LevelInfoList)};
    }
};

// The file of a user's progress.
struct ChapterInfos {
    std::vector<ChapterInfo> ChapterInfoList;

    static constexpr auto Fields() { return std::tuple{Field("ChapterInfoList", &ChapterInfos::ChapterInfoList)}; }
};
