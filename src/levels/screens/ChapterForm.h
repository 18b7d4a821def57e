#pragma once
#include "base/forms/UGuiForm.h"
#include "levels/chapters/ChapterInfos.h"

class ProcedureSelection;

// The chapters of the level puzzles, a card for each. Opened with the ProcedureSelection.
class ChapterForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;

private:
    void ShowChapters();
    static void ShowChapter(Widget& card, const ChapterInfo& chapter);
    void OnChapterButtonClickEvent(int chapterId);
    void Unlock(int chapterId);

    ProcedureSelection* m_ProcedureSelection = nullptr;
};
