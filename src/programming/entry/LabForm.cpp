#include "programming/entry/LabForm.h"

#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "engine/data/Log.h"
#include "play/ProcedureMenu.h"

void LabForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_NewProgramPanel = std::make_unique<NewProgramPanel>(*this);
    m_NewProgramPanel->onConfirmed.ListenTo([this] { OnConfirmButtonClickEvent(); });
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_SkillButton", [this] { OnSkillButtonClickEvent(); });
    OnClick("m_SingleButton", [this] {
        if (Entrance::IsOpen(UIFormId::SingleForm, GameMode::SingleProgramming)) m_NewProgramPanel->Show(false);
    });
    OnClick("m_TeamButton", [this] {
        if (Entrance::IsOpen(UIFormId::TeamForm, GameMode::TeamProgramming)) m_NewProgramPanel->Show(true);
    });
}

void LabForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMenu = UserDataAs<ProcedureMenu*>(userData).value_or(nullptr);
    if (!m_ProcedureMenu) return Log::Warning("ProcedureMenu is invalid when open LabForm.");
    m_NewProgramPanel->SetActive(false);
    Root()->setState("LabForm_In");
}

void LabForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_ProcedureMenu = nullptr;
    Root()->setState({});
}

void LabForm::OnReturnButtonClickEvent() {
    if (!m_ProcedureMenu) return;
    Root()->setState("LabForm_Out");
    m_ProcedureMenu->LeaveLabTable(*this);
}

void LabForm::OnSkillButtonClickEvent() {
    if (!m_ProcedureMenu || !Entrance::IsOpen(UIFormId::SkillForm)) return;
    UIExtension::OpenUIForm(UIFormId::SkillForm, m_ProcedureMenu);
    Close();
}

void LabForm::OnConfirmButtonClickEvent() {
    if (!m_ProcedureMenu) return;
    m_NewProgramPanel->IsForTeam() ? m_ProcedureMenu->OnTeamProgramButtonClickEvent(UIFormId::LabForm)
                                   : m_ProcedureMenu->OnSingleProgramButtonClickEvent(UIFormId::LabForm);
    Close();
}
