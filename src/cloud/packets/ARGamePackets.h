#pragma once
#include "cloud/http/WebRequestPacket.h"

// The best scores of a user: the first digit is the game (1 balloons, 2 dodging), the second how hard it was.
struct UserARScore {
    QString registrantId;
    qint32 score1_1 = 0, score1_2 = 0, score1_3 = 0, score2_1 = 0, score2_2 = 0, score2_3 = 0, score3_1 = 0,
           score3_2 = 0, score3_3 = 0, score4_1 = 0, score4_2 = 0, score4_3 = 0, score5_1 = 0, score5_2 = 0,
           score5_3 = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("registrantId", &UserARScore::registrantId), Field("score1_1", &UserARScore::score1_1),
                          Field("score1_2", &UserARScore::score1_2),         Field("score1_3", &UserARScore::score1_3),
                          Field("score2_1", &UserARScore::score2_1),         Field("score2_2", &UserARScore::score2_2),
                          Field("score2_3", &UserARScore::score2_3),         Field("score3_1", &UserARScore::score3_1),
                          Field("score3_2", &UserARScore::score3_2),         Field("score3_3", &UserARScore::score3_3),
                          Field("score4_1", &UserARScore::score4_1),         Field("score4_2", &UserARScore::score4_2),
                          Field("score4_3", &UserARScore::score4_3),         Field("score5_1", &UserARScore::score5_1),
                          Field("score5_2", &UserARScore::score5_2),         Field("score5_3", &UserARScore::score5_3)};
    }
};

// Where the user stands among all in one game: when it is easy, hard and hardest.
struct UserARScoreRank {
    QString rank1, rank2, rank3;

    static constexpr auto Fields() {
        return std::tuple{Field("rank1", &UserARScoreRank::rank1), Field("rank2", &UserARScoreRank::rank2),
                          Field("rank3", &UserARScoreRank::rank3)};
    }
};

struct GetARGameScoreResponse : WebResponsePacket<10070, UserARScore> {};
inline auto GetARGameScoreRequest() { return GetFrom<GetARGameScoreResponse>("/sign/game/getScore"); }

struct GetARGameHighScoreResponse : WebResponsePacket<10068, UserARScoreRank> {};
inline auto GetARGameHighScoreRequest(int type) {
    return PostForm<GetARGameHighScoreResponse>("/sign/game/getScoreRank", {{"type", QString::number(type)}});
}

struct AddARGameScoreResponse : WebResponsePacket<10066> {};
inline auto AddARGameScoreRequest(int type, int easy, int hard, int hardest) {
    const std::string score = "score" + std::to_string(type);
    return PostJson<AddARGameScoreResponse>("/sign/game/addScore",
                                            {{score + "_1", easy}, {score + "_2", hard}, {score + "_3", hardest}});
}
