#pragma once
#include "ar/menu/ARScores.h"
#include "engine/ui/FormLogic.h"

class Label;

// Under the chosen AR game: its three difficulties, each with the user's best score and rank.
class DifficultyPanel : public Panel {
public:
    using Ranks = std::array<QString, 3>;

    explicit DifficultyPanel(FormLogic& form);
    void Initialize();
    void UpdateDifficultyPanel(ARGameMode mode, const Widget& gameButton);
    void ShowScores(const ARScores::Scores& scores);
    void ShowRanks(const Ranks& ranks);  // of difficulties that were never passed none shows

    UIEvent<int> onChosen;  // 1 easy, 2 hard, 3 hardest

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    struct Row {
        Widget* button;
        Label* highestScoreText;
        Label* rankText;
        Label* progressText;
    };
    std::array<Row, 3> m_Rows;
    const Widget* m_GameButton = nullptr;
    ARScores::Scores m_Scores{};
};
