#include "programming/works/SkillForm.h"

#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/utility/DateTimeUtility.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "programming/works/OpenedSkill.h"

void SkillForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ListArea = Find<Widget>("m_ListArea");
    m_SkillScrollView = std::make_unique<RecordList<SkillInfo>>(
        *Find<ScrollView>("m_SkillScrollView"),
        [this](Widget& cell, const SkillInfo& skillInfo) { ShowSkill(cell, skillInfo); }, 3, QSizeF(24, 24));
    m_ModifySkillPanel = std::make_unique<ModifySkillPanel>(*this, m_CloudSkills);
    m_ModifySkillPanel->onChanged.ListenTo([this] { LoadSkillInfos(); });
    m_SkillExchange = std::make_unique<SkillExchange>(*this, [this] { return Library(); });
    m_SkillExchange->onModeChanged.ListenTo([this] { m_SkillScrollView->RefreshScrollViewData(); });

    // Both may end when the user looks at projects of another kind by now.
    m_SkillExchange->onImported.ListenTo([this](const SkillLibrary& library) {
        if (library.Mode() == m_CurrentProgramMode) LoadSkillInfos();
    });
    m_CloudSkills.onChanged.ListenTo([this](SkillFormProgramMode mode, const SkillLibrary::Records& skillInfos) {
        if (mode == m_CurrentProgramMode) ShowOrHideSkillItems(skillInfos);
    });

    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_SyncButton", [this] { m_CloudSkills.SyncServerProgramInfos(Library()); });
    const auto showMode = [this](SkillFormProgramMode mode) {
        return [this, mode] {
            if (m_CurrentProgramMode == mode) return;
            GameEntry::Setting().Set(Place::CurrentProgramMode, int(mode));
            UpdateSingleAndTeamButtonSprite(mode);
        };
    };
    OnClick("m_SingleButton", showMode(SkillFormProgramMode::SingleProgram));
    OnClick("m_TeamButton", showMode(SkillFormProgramMode::TeamProgram));
}

void SkillForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    if (auto* const* menu = std::any_cast<ProcedureMenu*>(&userData)) {
        m_ProcedureMenu = *menu;
    } else {
        m_ProgramOrSpecialSkillInfo = UserDataAs<ProgramOrSpecialSkillInfo>(userData);
    }
    FadeInAlpha(0.3f);
    Root()->Set("hasCloud", CloudSkills::HasUser());
    m_SkillExchange->SetActive(m_ProcedureMenu && Device::Current().IsDesktop());
    m_SkillExchange->Reset();
    const bool showsTeams =
        GameEntry::Setting().Get(Place::CurrentProgramMode) == int(SkillFormProgramMode::TeamProgram);
    UpdateSingleAndTeamButtonSprite(showsTeams ? SkillFormProgramMode::TeamProgram
                                               : SkillFormProgramMode::SingleProgram);
}

void SkillForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_ProcedureMenu = nullptr;
    m_ProgramOrSpecialSkillInfo.reset();
    m_CloudSkills.Close();
    m_SkillExchange->Reset();
    m_SkillScrollView->Show({}, true);
}

void SkillForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_SkillScrollView->FitTo(*m_ListArea);
    Root()->Set("isRefreshing", m_CloudSkills.IsRefreshing());
}

// ---- The list ----

void SkillForm::UpdateSingleAndTeamButtonSprite(SkillFormProgramMode mode) {
    m_CurrentProgramMode = mode;
    Root()->Set("showsTeams", mode == SkillFormProgramMode::TeamProgram);
    m_ModifySkillPanel->SetActive(false);
    Find<ScrollView>("m_SkillScrollView")->ScrollToStart();
    LoadSkillInfos();
    m_CloudSkills.GetSkillInfoList(mode);
}

void SkillForm::ShowOrHideSkillItems(const SkillLibrary::Records& skillInfos) {
    m_SkillScrollView->Show(skillInfos);
    Root()->Set("isEmpty", skillInfos.empty());
}

static QString TimeText(qint64 time) {
    return time == 0 || time == SkillInfo::NeverUploaded ? QString() : DateTimeUtility::FormatDateTime(quint64(time));
}

void SkillForm::ShowSkill(Widget& cell, const SkillInfo& skillInfo) {
    cell.Find<Label>("m_NameText")->SetText(skillInfo.ProgramName);
    cell.Find<Label>("m_TimeText")->SetText(TimeText(skillInfo.CreateTime));
    cell.Find<Label>("m_UploadTimeText")->SetText(TimeText(skillInfo.UploadTime));
    cell.Set("isSynchronized", skillInfo.Synchronized);
    cell.Set("blockNumber", skillInfo.BlockNumber);
    cell.Set("locationMode", int(skillInfo.LocationMode));
    cell.Set("level", std::max(int(skillInfo.ProgramSkillLevel), int(skillInfo.SpecialSkillLevel)));
    cell.Find<Button>("m_SkillButton")->onClick.ListenTo([this, skillInfo] { OnSkillButtonClickEvent(skillInfo); });
    auto* settingButton = cell.Find<Button>("m_SettingButton");
    settingButton->SetActive(m_ProcedureMenu && !m_SkillExchange->IsExporting());
    settingButton->onClick.ListenTo([this, skillInfo] { m_ModifySkillPanel->Show(Library(), skillInfo); });
    auto* toggle = cell.Find<Toggle>("m_SkillToggle");
    toggle->SetIsOn(m_SkillExchange->IsTicked(skillInfo));
    toggle->onValueChanged.ListenTo([this, skillInfo](bool isOn) { m_SkillExchange->Tick(skillInfo, isOn); });
}

// ---- Buttons ----

void SkillForm::OnReturnButtonClickEvent() {
    if (m_ProcedureMenu) UIExtension::OpenUIForm(UIFormId::LabForm, m_ProcedureMenu);
    Close();
}

void SkillForm::OnSkillButtonClickEvent(const SkillInfo& skillInfo) {
    if (m_ProcedureMenu) return OpenInEditor(skillInfo);
    if (!m_ProgramOrSpecialSkillInfo) return;
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const auto& [programLevel, specialLevel] = *m_ProgramOrSpecialSkillInfo;
    if (!Library().Bind(skillInfo, plane ? plane->SN() : QString(), programLevel, specialLevel)) {
        return ShowTip("90047");
    }
    Close();
}

void SkillForm::OpenInEditor(const SkillInfo& skillInfo) {
    const bool isForTeam = m_CurrentProgramMode == SkillFormProgramMode::TeamProgram;
    if (!(isForTeam ? Entrance::IsOpen(UIFormId::TeamForm, GameMode::TeamProgramming)
                    : Entrance::IsOpen(UIFormId::SingleForm, GameMode::SingleProgramming))) {
        return;
    }
    if (!OpenedSkill::HandOver(skillInfo)) return ShowTip("90047");
    GameEntry::Setting().Set(Place::LabProgramName, skillInfo.ProgramName);
    GameEntry::Setting().Set(Place::ProgramLocationMode, isForTeam ? skillInfo.LocationMode : LocationMode());
    isForTeam ? m_ProcedureMenu->OnTeamProgramButtonClickEvent(UIFormId::SkillForm)
              : m_ProcedureMenu->OnSingleProgramButtonClickEvent(UIFormId::SkillForm);
    Close();
}
