#pragma once
#include "base/entity/ARGameMode.h"

#include <array>

// The user's best scores in one AR game, by how hard it was. They stand in a file of the user's own and in the
// settings; the better one holds, so that neither a damaged file nor a full disk costs a record.
class ARScores {
public:
    using Scores = std::array<int, 3>;  // easy, hard, hardest

    explicit ARScores(ARGameMode game) : m_Places(PlacesOf(game)) {}
    Scores LoadUserScore() const;
    void SaveUserInfo(const Scores& scores) const;

    // At the end of a run that counts; `difficulty` is 1 to 3. True: it is a new record.
    bool SaveFinalData(int difficulty, int finalScore) const;

private:
    struct Places;
    static const Places& PlacesOf(ARGameMode game);
    QString FilePath() const;
    const Places& m_Places;
};
