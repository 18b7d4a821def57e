#pragma once
#include "cloud/packets/ChapterPackets.h"
#include "levels/chapters/ChapterInfos.h"

// The progress of one user, on this device and in the cloud, becomes one. One side wins as a whole, but no star is
// lost: a level in which the other side has more of them takes these, with the program that won them.
namespace ChapterMerge {

// Who is newer: the cloud (-1), this device (1), or neither (0). `localTime` is when the progress here was last
// written, in Unix milliseconds.
int CompareToLocalInfo(const std::vector<ChapterInfo>& local, const std::vector<ChapterStars>& server,
                       quint64 localTime);

// Both give the progress as it is from now on. Chapters and levels are those of the winner, and what they ask for is
// always as the cloud says, except that no level changes to a map that this device doesn't have.
std::vector<ChapterInfo> SyncLocalChapterInfo(const std::vector<ChapterInfo>& local,
                                              const std::vector<ChapterStars>& server);  // the cloud wins
std::vector<ChapterInfo> SyncServerChapterInfo(const std::vector<ChapterInfo>& local,
                                               const std::vector<ChapterStars>& server);  // this device wins

// What the cloud has to be told after that: the levels that it knows, but with another result.
std::vector<WebRequestPacket<LevelPassResponse>> Uploads(const QString& userId, const std::vector<ChapterInfo>& merged,
                                                         const std::vector<ChapterStars>& server);

// When the cloud was last told something, in Unix milliseconds.
quint64 NewestTime(const std::vector<ChapterStars>& server);

}  // namespace ChapterMerge
