#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "programming/works/SkillLibrary.h"

class InputField;

// Renames, copies or deletes one saved program.
class ModifySkillPanel : public Panel {
public:
    explicit ModifySkillPanel(FormLogic& form);
    void Show(const SkillLibrary& library, const SkillInfo& skillInfo);

    UIEvent<> onChanged;

private:
    enum class Page { Choices, Rename, Delete };
    void ShowPage(Page page);
    void OnConfirmButtonClickEvent();
    void Finish(bool success);

    InputField* m_NewNameInputField;
    std::optional<SkillLibrary> m_Library;
    SkillInfo m_SkillInfo;
    Page m_Page = Page::Choices;
    Tween m_TipsTextTween;
};
