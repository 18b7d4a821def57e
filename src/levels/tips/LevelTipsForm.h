/*
 * Keeps the state of one open tip: m_Params says whom to tell, m_TipsInfo what to show. Both are
 * set in OnOpen before a page is built, and the page methods read them from there instead of
 * taking arguments.
 */
#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/Tween.h"
#include "levels/tips/LevelTipsParams.h"
#include "levels/tips/TipsInfo.h"

class Label;
class RowList;

// Help, questions and notices of the level puzzles. Opened with LevelTipsParams; a notice goes by itself.
class LevelTipsForm : public UGuiForm {
public:
    static void Show(const LevelTipsParams& params);  // in place of one that is open
    static void CloseOpened();

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

    // Reads a widget that OnInit looks up, so it needs an initialised form.
    bool IsNotice() const { return m_BlackBackgroundPanel->Active(); }

private:
    using Callback = std::function<void(const QString& userData)>;

    void InitLevelTipsForm(int id);
    void ShowWordPage();
    void ShowSpritesPage();
    void ShowNotice();
    void EnableOrDisableButtons();
    void TurnPage(int pages);
    void UpdateLeftAndRightButtonInteractable();
    QString FirstPrompt() const;
    // Takes a pointer to the member, so one method serves all four callbacks.
    void Answer(Callback LevelTipsParams::*callback);

    LevelTipsParams m_Params;
    TipsInfo m_TipsInfo;
    // Counted from 0.
    int m_TipsItemsIndex = 0;  // the page that shows
    Tween m_Slide;
    Sequence m_BlackBgSequence = Sequence::Create();

    // Set in OnInit and null before it.
    Widget* m_SecondaryPanel = nullptr;
    Label* m_TitleText = nullptr;
    Label* m_WordText = nullptr;
    Widget* m_SpritesPanel = nullptr;
    RowList* m_LevelTipsItemParent = nullptr;
    RowList* m_PointsParent = nullptr;
    Widget* m_BlackBackgroundPanel = nullptr;
    Widget* m_BlackBackground = nullptr;
};
