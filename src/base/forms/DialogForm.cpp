/*
 * Fills a dialog from DialogParams and runs the callback of the button that was pressed. OnInit
 * gathers and binds the buttons of all rows; OnOpen copies the parameters into m_Params, from
 * which ShowParams, Answer and OnClose work. OnClose ends the pause and empties m_Params, so that
 * nothing of one question is left for the next.
 */
#include "base/forms/DialogForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/Log.h"
#include "link/DroneManager.h"

void DialogForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_TitleText = Find<Label>("m_TitleText");
    m_MessageText = Find<Label>("m_MessageText");
    m_ModeObjects = Root()->FindAll<Widget>("m_ModeObjects");
    m_ConfirmButtons = Root()->FindAll<Button>("m_ConfirmButtons");
    m_CancelButtons = Root()->FindAll<Button>("m_CancelButtons");
    m_CloseButtons = Root()->FindAll<Button>("m_CloseButtons");
    const auto bind = [](const std::vector<Button*>& buttons, std::vector<Label*>& texts, std::function<void()> click) {
        for (Button* button : buttons) {
            button->onClick.ListenTo(click);
            texts.push_back(button->Find<Label>("m_Text"));
        }
    };
    bind(m_ConfirmButtons, m_ConfirmTexts, [this] { OnConfirmButtonClickEvent(); });
    bind(m_CancelButtons, m_CancelTexts, [this] { OnCancelButtonClickEvent(); });
    bind(m_CloseButtons, m_CloseTexts, [this] { OnCloseButtonClickEvent(); });
}

void DialogForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    const auto params = UserDataAs<DialogParams>(userData);
    if (!params) return Log::Warning("DialogParams is invalid.");
    m_Params = *params;
    if (m_Params.PauseGame) GameEntry::Base().PauseGame();
    Root()->Set("inFlight", GameEntry::DroneMgr().PilotInFlight());
    ShowParams();
    FadeInAlpha(0.15f);
}

void DialogForm::OnClose(bool isShutdown, std::any userData) {
    // Has to come before the reset below, which clears PauseGame. A form opened without valid
    // parameters still has the false of the last reset and resumes nothing.
    if (m_Params.PauseGame) GameEntry::Base().ResumeGame();
    m_Params = {.Mode = 1};
    if (!isShutdown) ShowParams();
    UGuiForm::OnClose(isShutdown, userData);
}

// The callback runs before the dialog closes and may open the next one.
void DialogForm::Answer(std::function<void(const QString&)> DialogParams::*callback) {
    // A copy, because the callback may close or reopen this form, which overwrites m_Params while
    // the callback and its UserData are still in use.
    const DialogParams params = m_Params;
    if (params.*callback) (params.*callback)(params.UserData);
    Close();
}

void DialogForm::ShowParams() {
    // Modes count from 1, rows from 0: Mode 2 shows m_ModeObjects[1] and hides the others.
    for (size_t i = 0; i < m_ModeObjects.size(); ++i) m_ModeObjects[i]->SetActive(int(i) + 1 == m_Params.Mode);
    m_TitleText->SetText(m_Params.Title);
    m_MessageText->SetText(m_Params.Message);
    const auto show = [](const std::vector<Label*>& texts, const QString& text, const QString& defaultKey) {
        for (Label* label : texts) {
            label->SetText(text.isEmpty() ? Text(defaultKey) : text);
        }
    };
    show(m_ConfirmTexts, m_Params.ConfirmText, "90002");
    show(m_CancelTexts, m_Params.CancelText, "90001");
    show(m_CloseTexts, m_Params.CloseText, "90003");
}
