#pragma once
#include "base/forms/UGuiForm.h"
#include "programming/entry/NewProgramPanel.h"

class ProcedureMenu;

// The way into programming: a new program for one drone or for a team, or the user's projects. Opened with the state of
// the menu.
class LabForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnReturnButtonClickEvent();
    void OnSkillButtonClickEvent();
    void OnConfirmButtonClickEvent();

    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::unique_ptr<NewProgramPanel> m_NewProgramPanel;
};
