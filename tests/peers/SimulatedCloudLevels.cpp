#include "peers/SimulatedCloudLevels.h"

#include <QFile>

namespace {

constexpr double PartOfStarsToUnlock = 0.8;

// What a level asks for, under the names of the application's file and of the cloud.
const std::vector<std::pair<const char*, const char*>> LevelFields = {{"LevelID", "levelId"},
                                                                      {"LevelAssetName", "levelAssetName"},
                                                                      {"ActiveBlocksId", "hiddingBlocksId"},
                                                                      {"MinBlocks", "minBlocks"},
                                                                      {"DiamondNumber", "diamondsNumber"},
                                                                      {"BackpackNumber", "backpacksNumber"},
                                                                      {"SaplingNumber", "saplingNumber"},
                                                                      {"TreeletNumber", "treeletNumber"},
                                                                      {"BigTreeNumber", "bigTreeNumber"},
                                                                      {"FloreScenceNumber", "floreScenceNumber"},
                                                                      {"FruiterNumber", "fruitersNumber"},
                                                                      {"FruitBasketNumber", "fruitBasketNumber"},
                                                                      {"PhotoNumber", "photoNumber"},
                                                                      {"ElectroGunNumber", "electroGunNumber"}};

}  // namespace

SimulatedCloudEndpoints SimulatedCloudLevels::Endpoints() {
    using Call = const SimulatedCloudCall&;
    return {
        {"/api/game/passLevels",
         [this](Call call) -> SimulatedCloudReply {
             if ((*m_State.Account(call.account))["uid"] != call["registrantId"])
                 return {0, "These are the levels of another user"};
             return {.data = ChaptersOf(call.account)};
         }},
        {"/api/game/pass", [this](Call call) { return Keep(call); }},
    };
}

Json SimulatedCloudLevels::ChaptersOf(const std::string& account) const {
    const Json& user = *m_State.Account(account);
    if (user.contains("chapters")) return user["chapters"];  // in place of the usual ones
    const Json results = user.value("levels", Json::object());
    QFile file(m_ChaptersFile);
    if (!file.open(QFile::ReadOnly)) return Json::array();

    Json chapters = Json::array();
    int full = 0, earned = 0;  // in the chapters before
    const Json shippedChapters = Json::parse(file.readAll().toStdString());
    for (const Json& shipped : shippedChapters["ChapterInfoList"]) {
        Json levels = Json::array();
        int stars = 0;
        qint64 modifiedTime = 0;
        for (const Json& shippedLevel : shipped["LevelInfoList"]) {
            Json level;
            for (const auto& [shippedName, name] : LevelFields) level[name] = shippedLevel[shippedName];
            const Json untouched = {{"levelStarNumber", 0}, {"blockJsonData", ""}, {"success", 0}, {"modifiedTime", 0}};
            level.update(results.value(level["levelId"].dump(), untouched));
            level["updateTime"] = level["modifiedTime"];
            stars += level["levelStarNumber"].get<int>();
            modifiedTime = std::max(modifiedTime, level["modifiedTime"].get<qint64>());
            levels.push_back(level);
        }
        const bool isOpen = earned >= int(PartOfStarsToUnlock * full);
        const int chapterFull = shipped["ChapterFullNumber"];
        chapters.push_back({{"chapterId", shipped["ChapterID"]},
                            {"chapterName", shipped["ChapterName"]},
                            {"chapterState", isOpen ? Json(1) : shipped["ChapterState"]},
                            {"chapterFullNumber", chapterFull},
                            {"chapterStarNumber", stars},
                            {"updateTime", modifiedTime},
                            {"modifiedTime", modifiedTime},
                            {"levelStarList", levels}});
        full += chapterFull;
        earned += stars;
    }
    return chapters;
}

SimulatedCloudReply SimulatedCloudLevels::Keep(const SimulatedCloudCall& call) {
    Json& user = *m_State.Account(call.account);
    if (user["uid"] != call["registrantId"]) return {0, "This is the result of another user"};
    const int stars = std::stoi(call["levelStarNumber"]);
    if (!user.contains("levels")) user["levels"] = Json::object();
    Json& kept = user["levels"][call["levelId"]];
    if (!keepsLastResult && !kept.is_null() && kept["levelStarNumber"] > stars) return {};
    kept = {{"levelStarNumber", stars},
            {"blockJsonData", call["blockJsonData"]},
            {"success", std::stoi(call["success"])},
            {"modifiedTime", m_State.now().toMSecsSinceEpoch()}};
    return {};
}
