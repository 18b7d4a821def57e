/*
 * Checks how the chapters of a tablet and those of the cloud become one without losing stars.
 * Cloud wraps the simulated endpoints, and Tablet does what an application would: Play records a
 * result and returns the request for it, Merge compares, takes over the newer side and returns
 * what the cloud still lacks. Nothing is sent by itself; a test passes requests to Take or drops
 * them, which makes a tablet offline. The tests go from single comparisons over two tablets to
 * random histories of three.
 */
#include "levels/chapters/ChapterMerge.h"

#include "levels/chapters/TestChapters.h"
#include "peers/SimulatedCloudLevels.h"

#include <gtest/gtest.h>
#include <QTemporaryFile>
#include <QUrlQuery>
#include <random>

using Chapters = std::vector<ChapterInfo>;
using CloudChapters = std::vector<ChapterStars>;

namespace {

constexpr const char* Account = "ada@school.example";
// In milliseconds since the epoch. It is the cloud's time at the start and the tablets' in most
// tests, so results made at it count as simultaneous.
constexpr quint64 Lesson = 1'800'000'000'000;

// A cloud that is asked without a network in between.
class Cloud {
public:
    explicit Cloud(bool keepsLastResult = false) {
        m_State.json["accounts"][Account] = {{"uid", "7"}};
        // Read anew at each call, so a test moves the cloud's clock by changing `time`. The lambda
        // keeps `this`, so a Cloud must stay where it was built.
        m_State.now = [this] { return QDateTime::fromMSecsSinceEpoch(qint64(time)); };
        EXPECT_TRUE(m_File.open());
        m_File.write(ToJsonText(TestChapters()).toUtf8());
        // Closed first, so that the text is on the disk when Offer gets the name.
        m_File.close();
        m_Levels.Offer(m_File.fileName());
        m_Levels.keepsLastResult = keepsLastResult;
    }
    CloudChapters Download() { return FromJson<CloudChapters>(Call("/api/game/passLevels", "registrantId=7").data); }
    void Take(const WebRequestPacket<LevelPassResponse>& upload) {
        EXPECT_EQ(Call(upload.address.toStdString(), upload.body).status, 1);
    }

    quint64 time = Lesson;

private:
    SimulatedCloudReply Call(const std::string& path, const QByteArray& form) {
        // The account is filled in directly and takes the place of a login.
        SimulatedCloudCall call{.account = Account};
        for (const auto& [name, value] : QUrlQuery(QString(form)).queryItems(QUrl::FullyDecoded))
            call.fields[name.toStdString()] = value.toStdString();
        return m_Levels.Endpoints()[path](call);
    }

    SimulatedCloudState m_State{{}};
    SimulatedCloudLevels m_Levels{m_State};
    QTemporaryFile m_File;
};

// A tablet, as far as the merge knows it.
struct Tablet {
    // 2003 is chapters[1] and in it LevelInfoList[2].
    LevelInfo& Level(int levelId) { return chapters[levelId / 1000 - 1].LevelInfoList[levelId % 1000 - 1]; }

    // What the cloud would hear of it.
    WebRequestPacket<LevelPassResponse> Play(int levelId, int stars, const QString& program, quint64 now) {
        LevelInfo& level = Level(levelId);
        ChapterInfo& chapter = chapters[levelId / 1000 - 1];
        // A failed run keeps the program of the last successful one but takes Success away.
        if (stars > 0) level.BlockJsonData = program;
        level.Success = stars > 0;
        // Only the gain is added, to the level and to its chapter, so that the sum stays right: 3
        // stars after 2 add one, 1 star after 3 adds none. The request still carries the stars of
        // this run.
        const int better = std::max(0, stars - level.LevelStarNumber);
        level.LevelStarNumber += better;
        chapter.ChapterStarNumber += better;
        time = now;
        return LevelPassRequest("7", chapter.ChapterID, chapter.ChapterStarNumber, levelId, stars, level.BlockJsonData,
                                stars > 0);
    }

    std::vector<WebRequestPacket<LevelPassResponse>> Merge(const CloudChapters& server) {
        // Below zero the cloud is newer, above zero the tablet. At zero nothing is taken over and
        // nothing is sent.
        const int newer = ChapterMerge::CompareToLocalInfo(chapters, server, time);
        if (newer == 0) return {};
        chapters = newer < 0 ? ChapterMerge::SyncLocalChapterInfo(chapters, server)
                             : ChapterMerge::SyncServerChapterInfo(chapters, server);
        // A tablet that took the cloud's side also takes its time, or it would seem as old as
        // before at the next comparison. If the tablet won, it keeps its own.
        if (newer < 0) time = ChapterMerge::NewestTime(server);
        return ChapterMerge::Uploads("7", chapters, server);
    }

    Chapters chapters = TestChapters().ChapterInfoList;
    // A tablet that has not been played on is older than any result.
    quint64 time = 0;
};

}  // namespace

TEST(ChapterMerge, TheFirstDifferenceDecidesWhoIsNewer) {
    struct Case {
        const char* what;
        std::function<void(Chapters& local, CloudChapters& server)> change;
        int newer;
    };
    const CloudChapters untouched = Cloud().Download();
    // Most cases change one thing. Where two of them disagree, the case shows what is asked first:
    // the number of chapters before the stars, the stars of a chapter before those of its levels,
    // and an earlier level before a later one. Passing and time come into play only when the stars
    // are equal. Without any change the tablet wins, as its time is later than that of the
    // untouched cloud.
    for (const auto& [what, change, newer] : {
             Case{"nothing in the cloud", [](auto&, auto&server) { server.clear(); }, 1},
             {"nothing to play in the cloud", [](auto&, auto&server) { server.assign(9, {}); }, 1},
             {"a new chapter", [](auto&local, auto&) { local.pop_back(); }, -1},
             {"a new chapter, though there are more stars here",
              [](auto&local, auto&) {
                  local.pop_back();
                  local[0].ChapterStarNumber = 1;
              },
              -1},
             {"a new level", [](auto&local, auto&) { local[1].LevelInfoList.pop_back(); }, -1},
             {"more stars in a chapter here, though a level has fewer",
              [](auto&local, auto&server) {
                  local[0].ChapterStarNumber = 1;
                  server[0].levelStarList[0].levelStarNumber = 3;
              },
              1},
             {"more stars there", [](auto&, auto&server) { server[1].levelStarList[2].levelStarNumber = 1; }, -1},
             {"more stars here, before those there",
              [](auto&local, auto&server) {
                  local[0].LevelInfoList[0].LevelStarNumber = 1;
                  server[0].levelStarList[1].levelStarNumber = 3;
              },
              1},
             {"passed there", [](auto&, auto&server) { server[0].levelStarList[0].success = 1; }, -1},
             {"passed here", [](auto&local, auto&) { local[0].LevelInfoList[0].Success = true; }, 1},
             {"written later there", [](auto&, auto&server) { server[0].levelStarList[1].modifiedTime = Lesson + 1; },
              -1},
             {"written later here", [](auto&, auto&) {}, 1},
             {"written at the same time",
              [](auto&, auto&server) {
                  for (ChapterStars& chapter : server)
                      for (LevelStars& level : chapter.levelStarList) level.modifiedTime = Lesson;
              },
              0},
         }) {
        // Fresh copies, since a case changes both sides.
        Chapters local = TestChapters().ChapterInfoList;
        CloudChapters server = untouched;
        change(local, server);
        EXPECT_EQ(ChapterMerge::CompareToLocalInfo(local, server, Lesson), newer) << what;
    }
}

// Two tablets with one account, one of them offline for a lesson.
TEST(ChapterMerge, TheWinnerTakesTheStarsThatOnlyTheOtherHas) {
    for (const bool cloudWins : {true, false}) {
        Cloud cloud;
        Tablet online, offline;
        // The first level decides the winner. If the online tablet has 1001, the cloud is ahead
        // there; if the offline one has it, the tablet is. Level 1003 has one star on both sides
        // and differs only in its program.
        cloud.Take(online.Play(cloudWins ? 1001 : 1002, 3, "online", Lesson));
        cloud.Take(online.Play(1003, 1, "same online", Lesson));
        offline.Play(cloudWins ? 1002 : 1001, 2, "offline", Lesson);
        offline.Play(1003, 1, "same offline", Lesson);
        // Its sum of 3 could otherwise settle the matter before any level is looked at.
        offline.chapters[0].ChapterStarNumber = 0;  // so that the levels decide

        const auto uploads = offline.Merge(cloud.Download());
        // The sum was set to 0 above, so the merge must have counted it anew from the levels: 3 +
        // 2 + 1.
        EXPECT_EQ(offline.chapters[0].ChapterStarNumber, 6);
        EXPECT_EQ(offline.Level(1001).BlockJsonData, cloudWins ? "online" : "offline");
        EXPECT_EQ(offline.Level(1002).BlockJsonData, cloudWins ? "offline" : "online");
        EXPECT_TRUE(offline.Level(1002).Success);
        EXPECT_EQ(offline.Level(1003).BlockJsonData, cloudWins ? "same online" : "same offline");
        // If the cloud wins, it lacks only 1002. If the tablet wins, it sends 1001 and also 1003,
        // where its own program replaces the other one.
        EXPECT_EQ(uploads.size(), cloudWins ? 1U : 2U) << "only what the cloud lacks";
        for (const auto& upload : uploads) cloud.Take(upload);
        online.Merge(cloud.Download());
        EXPECT_EQ(online.chapters[0].ChapterStarNumber, 6);
    }
}

// Three tablets, whose clocks are wrong by up to an hour, on a network that loses a part of what they send.
TEST(ChapterMerge, NoHistoryLosesAStar) {
    // The seed determines the whole history, so one named in a failure can be replayed. Odd seeds
    // use a cloud that keeps the last result.
    for (unsigned seed = 0; seed < 300; ++seed) {
        std::mt19937 random(seed);
        const auto below = [&random](unsigned limit) { return int(random() % limit); };
        Cloud cloud(seed % 2 == 1);
        std::array<Tablet, 3> tablets;
        std::map<int, int> best;
        const auto merge = [&](Tablet& tablet, bool isGoodNetwork) {
            for (const auto& upload : tablet.Merge(cloud.Download()))
                if (isGoodNetwork || below(4) > 0) cloud.Take(upload);
        };
        for (int step = 0; step < 40; ++step) {
            const int who = below(3);
            cloud.time += 60'000;
            if (below(4) == 0) {
                merge(tablets[who], false);
                continue;
            }
            const int levelId = 1000 * (1 + below(3)) + 1 + below(3), stars = below(4);
            // Tablet 0 is half an hour slow, 1 is right and 2 is half an hour fast. The whole
            // history lasts 40 minutes, so a result of tablet 2 looks newer than any of tablet 0,
            // whatever the real order.
            const quint64 now = cloud.time + 1'800'000 * who - 1'800'000;
            const auto upload = tablets[who].Play(levelId, stars, QString("program %1").arg(step), now);
            // The expected outcome, kept apart from the merge. A level with nothing but failures
            // gets an entry of 0 and is checked too.
            best[levelId] = std::max(best[levelId], stars);
            if (below(2) == 0) cloud.Take(upload);  // otherwise it is offline
        }
        // Two rounds, because the first tablet merges before the others have sent theirs. After
        // the first round the cloud has everything, and the second brings it to all three.
        for (int round = 0; round < 2; ++round)
            for (Tablet& tablet : tablets) merge(tablet, true);

        // It has no history, so what it shows can only come from the cloud.
        Tablet another;
        another.Merge(cloud.Download());
        for (const auto& [levelId, stars] : best) {
            for (Tablet& tablet : tablets) {
                ASSERT_EQ(tablet.Level(levelId).LevelStarNumber, stars) << "level " << levelId << ", seed " << seed;
            }
            ASSERT_EQ(another.Level(levelId).LevelStarNumber, stars) << "level " << levelId << ", seed " << seed;
            // Programs are recorded only with stars, so a level has one exactly when its best is
            // above zero.
            ASSERT_EQ(another.Level(levelId).BlockJsonData.isEmpty(), stars == 0);
        }
    }
}

// A newer application may have other maps.
TEST(ChapterMerge, ALevelKeepsItsMapWhenTheCloudNamesOneThatIsNotHere) {
    Cloud cloud;
    Tablet tablet;
    tablet.Play(1001, 1, "program", Lesson);
    for (const char* name : {"Level1001New", "../../settings", ""}) {
        // The chapter's own count in the cloud stays as downloaded, so the star from Play makes
        // the tablet the newer side in both rounds. The better result must still come over: 1
        // against 0 stays 1, and 1 against 3 becomes 3.
        for (const int starsInCloud : {0, 3}) {
            CloudChapters server = cloud.Download();
            LevelStars& level = server[0].levelStarList[0];
            level.levelAssetName = name;
            level.levelStarNumber = starsInCloud;
            // The number of blocks belongs to the map, so it is refused together with the unknown
            // name and stays 3. Level 1002 keeps a name that is known here, and takes its 5.
            level.minBlocks = 99;
            server[0].levelStarList[1].minBlocks = 5;
            // A copy, so that no round starts with the stars of the one before.
            Tablet merged = tablet;
            merged.Merge(server);
            EXPECT_EQ(merged.Level(1001).LevelAssetName, "Level1001") << name;
            EXPECT_EQ(merged.Level(1001).MinBlocks, 3);
            EXPECT_EQ(merged.Level(1001).LevelStarNumber, std::max(1, starsInCloud));
            EXPECT_EQ(merged.Level(1002).MinBlocks, 5);
        }
    }
}
