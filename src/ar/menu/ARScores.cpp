/*
 * Keeps three best scores per game in two places and merges them on loading. LoadUserScore reads
 * the file, then raises each score to that in the settings if these belong to the current user.
 * SaveUserInfo overwrites both places without comparing, so callers must pass the scores that are
 * to hold. SaveFinalData does the whole round: load, raise one score, save.
 */
#include "ar/menu/ARScores.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"

#include <algorithm>
#include <QDir>

namespace {

// As it stands in the file. Of all this only the scores are read back.
struct UserScoreInfo {
    QString lastFinal_Score_easy, lastFinal_Score_hard, lastFinal_Score_hardest;
    // Set from the scores in SaveUserInfo; the ranks below stay 0.
    bool PassLevel_easy = false, PassLevel_hard = false, PassLevel_hardest = false;
    qint32 rank_easy = 0, rank_hard = 0, rank_hardest = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("lastFinal_Score_easy", &UserScoreInfo::lastFinal_Score_easy),
                          Field("lastFinal_Score_hard", &UserScoreInfo::lastFinal_Score_hard),
                          Field("lastFinal_Score_hardest", &UserScoreInfo::lastFinal_Score_hardest),
                          Field("PassLevel_easy", &UserScoreInfo::PassLevel_easy),
                          Field("PassLevel_hard", &UserScoreInfo::PassLevel_hard),
                          Field("PassLevel_hardest", &UserScoreInfo::PassLevel_hardest),
                          Field("rank_easy", &UserScoreInfo::rank_easy),
                          Field("rank_hard", &UserScoreInfo::rank_hard),
                          Field("rank_hardest", &UserScoreInfo::rank_hardest)};
    }
};

}  // namespace

struct ARScores::Places {
    const char* file;
    // In the order of Scores: easy, hard, hardest.
    std::array<const char*, 3> settings;
    const char* owner;  // setting: the user whose scores the others are
};

const ARScores::Places& ARScores::PlacesOf(ARGameMode game) {
    // Static, because m_Places keeps a reference to one of them for the life of the ARScores.
    static constexpr Places Balloons{"userScore.json",
                                     {"lastFinal_Score_easy", "lastFinal_Score_hard", "lastFinal_Score_hardest"},
                                     "lastFinal_Score_User"};
    static constexpr Places Dodging{
        "userScoreDodgeGame.json",
        {"DodgeGamelastFinal_Score_1", "DodgeGamelastFinal_Score_2", "DodgeGamelastFinal_Score_3"},
        "DodgeGamelastFinal_Score_User"};
    return game == ARGameMode::DodgeGame ? Dodging : Balloons;
}

QString ARScores::FilePath() const { return GameEntry::ExternalData().UserFolder() + '/' + m_Places.file; }

ARScores::Scores ARScores::LoadUserScore() const {
    Scores scores{};
    if (QFile::exists(FilePath())) {
        QString error;
        const auto file = ReadRecordFile<UserScoreInfo>(FilePath(), &error);
        if (!file) Log::Error("The best scores can not be read: " + error);
        // An unreadable file counts as an empty one: its blank texts turn into scores of 0.
        const UserScoreInfo info = file.value_or(UserScoreInfo());
        scores = {info.lastFinal_Score_easy.toInt(), info.lastFinal_Score_hard.toInt(),
                  info.lastFinal_Score_hardest.toInt()};
    }
    const Settings& settings = GameEntry::Setting();
    const QString user = GameEntry::ExternalData().UserId();
    // With no owner stored, the default makes the settings count as this user's; with another
    // owner only the file counts.
    if (settings.GetString(m_Places.owner, user) != user) return scores;
    for (size_t i = 0; i < scores.size(); ++i) {
        // A file with 500 and settings with 620 give 620.
        scores[i] = std::max(scores[i], settings.GetInt(m_Places.settings[i]));
    }
    return scores;
}

void ARScores::SaveUserInfo(const Scores& scores) const {
    Settings& settings = GameEntry::Setting();
    settings.SetString(m_Places.owner, GameEntry::ExternalData().UserId());
    for (size_t i = 0; i < scores.size(); ++i) settings.SetInt(m_Places.settings[i], scores[i]);

    // Scores of 500, 600 and 900 make the levels passed, not passed and passed.
    const auto& [easy, hard, hardest] = scores;
    const UserScoreInfo info{QString::number(easy), QString::number(hard), QString::number(hardest),
                             easy >= 460,           hard >= 620,           hardest >= 840};
    QDir().mkpath(GameEntry::ExternalData().UserFolder());
    // QSaveFile replaces the old file only on commit, so a failed write leaves the former scores
    // in it.
    QSaveFile file(FilePath());
    if (!file.open(QFile::WriteOnly) || !CommitFile(file, ToJsonText(info).toUtf8()))
        Log::Error("The best scores can not be saved: " + file.errorString());
}

bool ARScores::SaveFinalData(int difficulty, int finalScore) const {
    Scores scores = LoadUserScore();
    if (difficulty < 1 || difficulty > int(scores.size())) return false;
    int& best = scores[size_t(difficulty - 1)];
    // Has to be worked out before best is raised; equalling the best is no record.
    const bool isRecord = finalScore > best;
    best = std::max(best, finalScore);
    SaveUserInfo(scores);
    return isRecord;
}
