#include "programming/works/ModifySkillPanel.h"

#include "base/timing/TweenUtility.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "programming/works/cloud/CloudSkills.h"

ModifySkillPanel::ModifySkillPanel(FormLogic& form, CloudSkills& cloudSkills)
    : Panel(form, *form.Root()->Find<Widget>("m_ModifySkillPanel")),
      m_CloudSkills(cloudSkills),
      m_TitleText(Find<Label>("m_TitleText")),
      m_NewNameInputField(Find<InputField>("m_NewNameInputField")),
      m_DeleteServerToggle(Find<Toggle>("m_DeleteServerToggle")) {
    OnClick("m_CloseButton", [this] { m_Page == Page::Choices ? SetActive(false) : ShowPage(Page::Choices); });
    OnClick("m_UploadButton", [this] { OnUploadButtonClickEvent(); });
    OnClick("m_RenameButton", [this] { ShowPage(Page::Rename); });
    OnClick("m_DeleteButton", [this] { ShowPage(Page::Delete); });
    OnClick("m_CopyButton", [this] { Finish(m_Library->Copy(m_SkillInfo)); });
    OnClick("m_CancelButton", [this] { ShowPage(Page::Choices); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void ModifySkillPanel::Show(const SkillLibrary& library, const SkillInfo& skillInfo) {
    m_Library.emplace(library);
    m_SkillInfo = skillInfo;
    ShowPage(Page::Choices);
    SetActive(true);
}

// The cloud's list may come while the panel is open.
void ModifySkillPanel::OnUpdate(float, float) {
    const bool canReachCloud = CloudSkills::HasUser() && CloudSkills::CanBeAsked();
    const bool isInCloud = m_SkillInfo.Synchronized && !m_CloudSkills.ServerProgramInfos(m_Library->Mode()).empty();
    Root().Set("canUpload", canReachCloud && !m_SkillInfo.Synchronized);
    Root().Set("canDeleteInCloud", canReachCloud && isInCloud);
}

void ModifySkillPanel::ShowPage(Page page) {
    m_Page = page;
    m_TipsTextTween.Kill();
    Root().Set("page", int(page));
    if (page == Page::Choices) {
        m_TitleText->SetText(m_SkillInfo.ProgramName);  // "12345" is a name here, not the key of a text
    } else {
        m_TitleText->SetKeyOrText(page == Page::Rename ? "30103" : "30105");
    }
    Root().Set("nameIsMissing", false);
    m_NewNameInputField->SetText({});
    m_DeleteServerToggle->SetIsOn(false);
    if (page == Page::Rename) m_NewNameInputField->ActivateInputField();
}

void ModifySkillPanel::OnUploadButtonClickEvent() {
    SetActive(false);
    m_CloudSkills.Upload(*m_Library, m_SkillInfo);
}

void ModifySkillPanel::OnConfirmButtonClickEvent() {
    const QString& name = m_NewNameInputField->Text();
    if (m_Page == Page::Delete) return Delete();
    if (!name.isEmpty()) return Finish(m_Library->Rename(m_SkillInfo, name));
    constexpr float WarningSeconds = 2;
    Root().Set("nameIsMissing", true);
    m_TipsTextTween.Kill();
    m_TipsTextTween = TweenUtility::SingleTweenTo(WarningSeconds, [this] { Root().Set("nameIsMissing", false); });
}

void ModifySkillPanel::Delete() {
    const bool isDeleted = m_Library->Delete(m_SkillInfo);
    if (isDeleted && m_DeleteServerToggle->IsOn())
        m_CloudSkills.SendDeleteSkillInfoRequest(m_Library->Mode(), m_SkillInfo);
    Finish(isDeleted);
}

void ModifySkillPanel::Finish(bool success) {
    if (!success) ShowTip("90047");
    SetActive(false);
    onChanged.Invoke();
}
