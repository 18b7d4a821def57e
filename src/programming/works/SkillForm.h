#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/ui/RecordList.h"
#include "programming/works/cloud/CloudSkills.h"
#include "programming/works/exchange/SkillExchange.h"
#include "programming/works/ModifySkillPanel.h"

class ProcedureMenu;

// The level for which a saved program is wanted: one of the two.
struct ProgramOrSpecialSkillInfo {
    ::ProgramSkillLevel ProgramSkillLevel = {};
    ::SpecialSkillLevel SpecialSkillLevel = {};
};

// The user's projects, here and in the cloud. Opened with the state of the menu, a press opens one in its editor;
// opened with a level, it makes the drone use that program there.
class SkillForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void UpdateSingleAndTeamButtonSprite(SkillFormProgramMode mode);
    void ShowOrHideSkillItems(const SkillLibrary::Records& skillInfos);
    void LoadSkillInfos() { ShowOrHideSkillItems(Library().LoadSkillInfos()); }
    void ShowSkill(Widget& cell, const SkillInfo& skillInfo);

    void OnReturnButtonClickEvent();
    void OnSkillButtonClickEvent(const SkillInfo& skillInfo);
    void OpenInEditor(const SkillInfo& skillInfo);
    SkillLibrary Library() const { return SkillLibrary::OfUser(m_CurrentProgramMode); }

    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::optional<ProgramOrSpecialSkillInfo> m_ProgramOrSpecialSkillInfo;
    SkillFormProgramMode m_CurrentProgramMode = SkillFormProgramMode::SingleProgram;

    Widget* m_ListArea = nullptr;
    std::unique_ptr<RecordList<SkillInfo>> m_SkillScrollView;
    CloudSkills m_CloudSkills;
    std::unique_ptr<ModifySkillPanel> m_ModifySkillPanel;
    std::unique_ptr<SkillExchange> m_SkillExchange;
};
