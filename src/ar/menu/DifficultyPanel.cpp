/*
 * Fills three rows of widgets, one for each difficulty, and reports a click as the row's index
 * plus 1. ShowScores keeps the scores because ShowRanks needs them, so it has to be called first.
 * UpdateDifficultyPanel sets the game button before it shows the panel, as OnUpdate reads the
 * button's position.
 */
#include "ar/menu/DifficultyPanel.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

DifficultyPanel::DifficultyPanel(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("m_DifficultyPanel")) {
    static constexpr std::array Names{"Easy", "Hard", "Hardest"};
    for (size_t i = 0; i < m_Rows.size(); ++i) {
        // For the first row, name("Button") gives m_EasyModeButton.
        const auto name = [&](const char* part) { return QString("m_%1Mode%2").arg(Names[i], part); };
        m_Rows[i] = {Find<Widget>(name("Button")), Find<Label>(name("HighestScoreText")), Find<Label>(name("RankText")),
                     Find<Label>(name("ProgressText"))};
        OnClick(name("Button"), [this, i] { onChosen.Invoke(int(i) + 1); });
    }
}

void DifficultyPanel::Initialize() {
    SetActive(false);
    ShowScores({});
    ShowRanks({});
}

void DifficultyPanel::UpdateDifficultyPanel(ARGameMode mode, const Widget& gameButton) {
    m_GameButton = &gameButton;
    Root().Set("game", int(mode));
    SetActive(true);
}

void DifficultyPanel::ShowScores(const ARScores::Scores& scores) {
    m_Scores = scores;
    for (size_t i = 0; i < m_Rows.size(); ++i) {
        const bool isPassed = scores[i] > 0;
        m_Rows[i].highestScoreText->SetText(QString::number(scores[i]));
        m_Rows[i].progressText->SetKeyOrText(isPassed ? "22011" : "22012");
        m_Rows[i].button->Set("passed", isPassed);
    }
}

void DifficultyPanel::ShowRanks(const Ranks& ranks) {
    for (size_t i = 0; i < m_Rows.size(); ++i) {
        m_Rows[i].rankText->SetText(m_Scores[i] > 0 ? ranks[i] : QString());
    }
}

// The cards move with the width of the window.
void DifficultyPanel::OnUpdate(float, float) {
    // The middle of the button's top edge, in the coordinates of the root's parent: for a button
    // 200 wide, the point at 100.
    Root().Set("gameCentre", m_GameButton->mapToItem(Root().parentItem(), {m_GameButton->width() / 2, 0}).x());
}
