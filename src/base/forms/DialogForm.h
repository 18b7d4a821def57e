#pragma once
#include "base/forms/DialogParams.h"
#include "base/forms/UGuiForm.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

// Asks a question with one, two or three buttons; several may lie over each other.
class DialogForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;  // DialogParams
    void OnClose(bool isShutdown, std::any userData) override;

    int DialogMode() const { return m_Params.Mode; }
    bool PauseGame() const { return m_Params.PauseGame; }
    const QString& UserData() const { return m_Params.UserData; }

private:
    void Answer(std::function<void(const QString&)> DialogParams::*callback);
    void OnConfirmButtonClickEvent() { Answer(&DialogParams::OnClickConfirm); }
    void OnCancelButtonClickEvent() { Answer(&DialogParams::OnClickCancel); }
    void OnCloseButtonClickEvent() { Answer(&DialogParams::OnClickClose); }
    void ShowParams();

    Label* m_TitleText = nullptr;
    Label* m_MessageText = nullptr;
    std::vector<Widget*> m_ModeObjects;  // the button row of each mode, each with its own copy of the buttons
    std::vector<Button*> m_ConfirmButtons, m_CancelButtons, m_CloseButtons;
    std::vector<Label*> m_ConfirmTexts, m_CancelTexts, m_CloseTexts;
    DialogParams m_Params{.Mode = 1};
};
