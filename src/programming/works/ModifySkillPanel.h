#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "programming/works/SkillLibrary.h"

class CloudSkills;
class InputField;
class Label;
class Toggle;

// Uploads, renames, copies or deletes one saved program.
class ModifySkillPanel : public Panel {
public:
    ModifySkillPanel(FormLogic& form, CloudSkills& cloudSkills);
    void Show(const SkillLibrary& library, const SkillInfo& skillInfo);

    UIEvent<> onChanged;

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    enum class Page { Choices, Rename, Delete };
    void ShowPage(Page page);
    void OnUploadButtonClickEvent();
    void OnConfirmButtonClickEvent();
    void Delete();
    void Finish(bool success);

    CloudSkills& m_CloudSkills;
    Label* m_TitleText;
    InputField* m_NewNameInputField;
    Toggle* m_DeleteServerToggle;
    std::optional<SkillLibrary> m_Library;
    SkillInfo m_SkillInfo;
    Page m_Page = Page::Choices;
    Tween m_TipsTextTween;
};
