#include "programming/works/exchange/SkillExchange.h"

#include "base/tips/ShowTip.h"
#include "engine/device/Device.h"
#include "engine/frame/Now.h"

#include <QFileInfo>

SkillExchange::SkillExchange(FormLogic& form, std::function<SkillLibrary()> currentLibrary)
    : Panel(form, *form.Root()->Find<Widget>("m_ExchangeButtons")), m_CurrentLibrary(std::move(currentLibrary)) {
    OnClick("m_ImportButton", [this] { OnImportButtonClickEvent(); });
    OnClick("m_ExportButton", [this] { OnExportButtonClickEvent(); });
}

void SkillExchange::Reset() {
    StopRoutines();
    SetExporting(false);
}

void SkillExchange::SetExporting(bool isExporting) {
    if (isExporting != m_IsExporting) m_TimeToNotice.Begin(1);  // or a double click would mean both things
    m_IsExporting = isExporting;
    m_Ticked.clear();
    Form().Root()->Set("isExporting", isExporting);
    onModeChanged.Invoke();
}

void SkillExchange::Tick(const SkillInfo& skillInfo, bool isOn) {
    if (isOn) {
        m_Ticked[skillInfo.BlockJsonFileName] = skillInfo;
    } else {
        m_Ticked.erase(skillInfo.BlockJsonFileName);
    }
}

// While the user chooses what to export, these two confirm and cancel.
void SkillExchange::OnImportButtonClickEvent() {
    if (!m_TimeToNotice.IsOver()) return;
    if (!m_IsExporting) {
        m_TimeToNotice.Begin(1);  // or a double click would open two dialogs, which take a moment to come
        Start(Import(m_CurrentLibrary()));
        return;
    }
    std::vector<SkillInfo> skillInfos;
    for (const auto& [fileName, skillInfo] : m_Ticked) skillInfos.push_back(skillInfo);
    SetExporting(false);
    if (skillInfos.empty()) return ShowTip("30129");
    Start(Export(m_CurrentLibrary(), std::move(skillInfos)));
}

void SkillExchange::OnExportButtonClickEvent() {
    if (m_TimeToNotice.IsOver()) SetExporting(!m_IsExporting);
}

Routine SkillExchange::Import(SkillLibrary library) {
    const Answer<QStringList> picked;
    Device::Current().Pick(
        {.kind = PickRequest::Kind::Files, .title = {}, .filter = "*.json", .folder = library.FolderPath()}, picked);
    const QStringList files = co_await picked;
    if (files.isEmpty()) {
        ShowTip("30129");
        co_return;
    }
    ShowTip("30131");
    const auto copying = SkillFiles::ImportFilesAsync(files, library, WallTime());
    const SkillFiles::Copies copies = co_await copying;
    if (copies.failed > 0 || copies.made == 0) ShowTip("90047");
    onImported.Invoke(library);
}

Routine SkillExchange::Export(SkillLibrary library, std::vector<SkillInfo> skillInfos) {
    const Answer<QStringList> picked;
    Device::Current().Pick({.kind = PickRequest::Kind::Folder, .title = {}}, picked);
    const QStringList folders = co_await picked;
    if (folders.isEmpty() || !QFileInfo(folders.front()).isDir()) {
        ShowTip("30130");
        co_return;
    }
    ShowTip("30132");
    const auto copying = SkillFiles::ExportFilesAsync(skillInfos, library, folders.front());
    const SkillFiles::Copies copies = co_await copying;
    if (copies.failed > 0) ShowTip("90047");
}
