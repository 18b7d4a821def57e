#pragma once
#include "levels/chapters/ChapterInfos.h"

// Chapters of three levels, with nine stars each: enough to see how progress works.
inline ChapterInfos TestChapters(int count = 3) {
    ChapterInfos infos;
    for (int id = 1; id <= count; ++id) {
        ChapterInfo chapter{.ChapterID = id, .ChapterName = QString("Chapter.%1").arg(id), .ChapterFullNumber = 9};
        for (int level = id * 1000 + 1; level <= id * 1000 + 3; ++level) {
            chapter.LevelInfoList.push_back(
                {.LevelID = level, .LevelAssetName = QString("Level%1").arg(level), .MinBlocks = 3});
        }
        infos.ChapterInfoList.push_back(chapter);
    }
    return infos;
}
