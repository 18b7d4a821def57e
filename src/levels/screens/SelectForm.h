#pragma once
#include "base/forms/UGuiForm.h"
#include "levels/chapters/ChapterInfos.h"

class ProcedureSelection;

// The levels of a chapter, along a path. Opened with the ProcedureSelection.
class SelectForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;

private:
    void ShowLevels();
    void ShowLevel(const LevelInfo& level, int position, bool isOpen);
    void ShowWay(int position, bool isOpen);
    void ScrollToCurrentLevel();
    void OnLevelButtonClickEvent(int levelId, bool unlocked);

    ProcedureSelection* m_ProcedureSelection = nullptr;
    int m_ChapterId = 0;
};
