#include "formation/dialogs/FormationLargeDialog.h"

#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"

FormationLargeDialog::FormationLargeDialog(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_LargeDialog")), m_CheckResults(Find<RowList>("m_CheckResultsParent")) {
    OnClick("m_CancelButton", [this] { OnButtonClick(&FormationLargeDialogInfo::OnClickCancel); });
    OnClick("m_RetryButton", [this] { OnButtonClick(&FormationLargeDialogInfo::OnClickRetry); });
    OnClick("m_ConfirmButton", [this] { OnButtonClick(&FormationLargeDialogInfo::OnClickConfirm); });
}

void FormationLargeDialog::RefreshLargeDialog(FormationLargeDialogInfo info) {
    m_Info = std::move(info);
    Root().Set("title", m_Info.Title);
    Root().Set("message", m_Info.Message);
    Root().Set("status", int(m_Info.Status));
    Root().Set("planeId", "");
    ShowButton("m_CancelButton", m_Info.CancelButtonText);
    ShowButton("m_RetryButton", m_Info.RetryButtonText);
    ShowButton("m_ConfirmButton", m_Info.ConfirmButtonText);
    ShowCheckResults();
    OnUpdate(0, 0);
    SetActive(true);
}

void FormationLargeDialog::ShowButton(const char* button, const QString& text) const {
    Find<Button>(button)->Set("text", text);
    Find<Button>(button)->SetActive(!text.isEmpty());
}

void FormationLargeDialog::ShowCheckResults() const {
    m_CheckResults->SetCount(int(m_Info.CheckResultArray.size()));
    for (int i = 0; const auto& [success, text] : m_Info.CheckResultArray) {
        Widget& row = *m_CheckResults->Row(i++);
        row.Set("success", success);
        row.Find<Label>("m_Text")->SetText(text);
    }
}

void FormationLargeDialog::ShowPlaneId(int planeId) { Root().Set("planeId", QString::number(planeId)); }

void FormationLargeDialog::CloseDialog() {
    SetActive(false);
    m_Info = {};
}

void FormationLargeDialog::OnUpdate(float, float) {
    const bool canCancel = SteadySeconds() >= m_Info.MayCancelFrom;
    Find<Button>("m_CancelButton")->SetInteractable(canCancel);
    Find<Button>("m_ConfirmButton")->SetInteractable(m_Info.TimeToNoticeConfirm.IsOver());
}

// Closed first: the callback may show it again, with what comes next.
void FormationLargeDialog::OnButtonClick(std::function<void()> FormationLargeDialogInfo::*callback) {
    const std::function<void()> run = std::move(m_Info.*callback);
    CloseDialog();
    if (run) run();
}
