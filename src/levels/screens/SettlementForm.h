#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/Tween.h"

class Button;
class LevelForm;

// The result of a run: its stars, which stand in `Place::Settlement`, and where to go from here. Opened with the
// LevelForm.
class SettlementForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowResult();
    void PlayStars();
    void PlayButtons();
    void StoreResult();
    int NextLevelId() const;  // 0 behind the last level of the chapter

    void OnReturnButtonClickEvent();
    void OnReplayButtonClickEvent();
    void OnNextButtonClickEvent();

    struct Result {
        int chapterId, levelId, stars;
        QString program;
    };
    std::optional<Result> m_Unsaved;
    LevelForm* m_LevelForm = nullptr;  // while the screen is open
    int m_CurrentChapterId = 0;
    int m_CurrentLevelId = 0;
    int m_Stars = 0;
    std::vector<Button*> m_Buttons;
    Tween m_StarSequence;
    std::vector<Tween> m_ButtonSequences;
};
