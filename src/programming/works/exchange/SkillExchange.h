#pragma once
#include "engine/ui/FormLogic.h"
#include "engine/ui/TimeToNotice.h"
#include "programming/works/exchange/SkillFiles.h"

#include <map>

// The buttons that import programs, and export those that the user ticks in the list.
class SkillExchange : public Panel {
public:
    SkillExchange(FormLogic& form, std::function<SkillLibrary()> currentLibrary);
    void Reset();  // nothing is chosen

    bool IsExporting() const { return m_IsExporting; }
    bool IsTicked(const SkillInfo& skillInfo) const { return m_Ticked.contains(skillInfo.BlockJsonFileName); }
    void Tick(const SkillInfo& skillInfo, bool isOn);

    UIEvent<> onModeChanged;  // the list shows its boxes, or not
    UIEvent<const SkillLibrary&> onImported;

private:
    void OnImportButtonClickEvent();
    void OnExportButtonClickEvent();
    void SetExporting(bool isExporting);
    Routine Import(SkillLibrary library);
    Routine Export(SkillLibrary library, std::vector<SkillInfo> skillInfos);

    const std::function<SkillLibrary()> m_CurrentLibrary;
    bool m_IsExporting = false;
    TimeToNotice m_TimeToNotice;
    std::map<QString, SkillInfo> m_Ticked;  // by their files
};
