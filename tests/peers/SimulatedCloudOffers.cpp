#include "peers/SimulatedCloudOffers.h"

#include <algorithm>

SimulatedCloudEndpoints SimulatedCloudOffers::ForEverybody() {
    using Call = const SimulatedCloudCall&;
    return {
        {"/Apps/version", [this](Call call) { return Package(call); }},
        {"/Pc/Firmware2", [this](Call call) { return Package(call); }},
        {"/api/game/notice/list", [this](Call call) { return Notices(call); }},
        {"/api/game/notice/detail", [this](Call call) { return Notice(call); }},
        {"/user/danceTypelist3",
         [this](Call call) -> SimulatedCloudReply {
             const int bookType = call.body["condition"]["bookType"];
             const Json& ownShows = m_State.json["shows"];  // in place of the usual ones
             if (ownShows.empty()) return {.data = {{"dancestep", m_Shows.Catalogue(bookType, call.address)}}};
             Json shows = Json::array();
             for (const Json& show : ownShows)
                 if (show["bookType"] == bookType) shows.push_back(show);
             return {.data = {{"dancestep", shows}}};
         }},
    };
}

SimulatedCloudEndpoints SimulatedCloudOffers::ForUsers() {
    using Call = const SimulatedCloudCall&;
    return {
        {"/sign/game/getScore",
         [this](Call call) -> SimulatedCloudReply {
             return {.data = m_State.Account(call.account)->value("scores", Json::object())};
         }},
        {"/sign/game/addScore",
         [this](Call call) -> SimulatedCloudReply {
             Json& account = *m_State.Account(call.account);
             if (!account.contains("scores")) account["scores"] = Json::object();
             Json& scores = account["scores"];
             for (const auto& [name, score] : call.body.items())
                 scores[name] = std::max(scores.value(name, 0), score.get<int>());
             return {};
         }},
        {"/sign/game/getScoreRank", [this](Call call) { return Ranks(call); }},
    };
}

// By what the application calls the product: 0 and 1 itself, 2 the drones, 7 the base stations.
SimulatedCloudReply SimulatedCloudOffers::Package(const SimulatedCloudCall& call) {
    const Json& packages = m_State.json["packages"];
    if (!packages.contains(call["upobject"])) return {0, "There is nothing newer"};
    return {.data = packages[call["upobject"]]};
}

SimulatedCloudReply SimulatedCloudOffers::Notices(const SimulatedCloudCall& call) {
    Json notices = Json::array();
    for (Json notice : m_State.json["notices"]) {
        const qint64 time = notice["updateTime"];
        if (time < std::stoll(call["beginTime"]) || time > std::stoll(call["endTime"])) continue;
        MarkAsRead(notice, call.account);
        notices.push_back(notice);
    }
    return {.data = notices};
}

SimulatedCloudReply SimulatedCloudOffers::Notice(const SimulatedCloudCall& call) {
    for (Json notice : m_State.json["notices"]) {
        if (notice["noticeId"] != call["noticeId"]) continue;
        if (Json* account = m_State.Account(call.account)) (*account)["readNotices"][call["noticeId"]] = true;
        MarkAsRead(notice, call.account);
        return {.data = notice};
    }
    return {0, "There is no such notice"};
}

void SimulatedCloudOffers::MarkAsRead(Json& notice, const std::string& account) {
    const Json* reader = m_State.Account(account);
    const bool isRead =
        reader && reader->value("readNotices", Json::object()).contains(notice["noticeId"].get<std::string>());
    notice["noticeStat"] = isRead ? 2 : 1;
}

SimulatedCloudReply SimulatedCloudOffers::Ranks(const SimulatedCloudCall& call) {
    const auto score = [](const Json& account, const std::string& name) {
        return account.value("scores", Json::object()).value(name, 0);
    };
    Json ranks;
    for (const char* degree : {"1", "2", "3"}) {
        const std::string name = "score" + call["type"] + '_' + degree;
        const int own = score(*m_State.Account(call.account), name);
        const auto better = std::ranges::count_if(m_State.json["accounts"],
                                                  [&](const Json& other) { return score(other, name) > own; });
        ranks[std::string("rank") + degree] = std::to_string(better + 1);
    }
    return {.data = ranks};
}
