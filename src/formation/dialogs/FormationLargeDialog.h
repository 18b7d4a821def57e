#pragma once
#include "engine/ui/FormLogic.h"
#include "engine/ui/TimeToNotice.h"

class RowList;

enum class DialogStatus { Working, Success, Failure };

struct CheckResult {
    bool success;
    QString text;
};

// What the large dialog shows. Texts are localized already; a button without a text is hidden.
struct FormationLargeDialogInfo {
    DialogStatus Status = DialogStatus::Working;
    QString Title, Message;
    QString CancelButtonText, RetryButtonText, ConfirmButtonText;
    std::function<void()> OnClickCancel, OnClickRetry, OnClickConfirm;  // each may be missing
    double MayCancelFrom = 0;                                           // in steady time
    TimeToNotice TimeToNoticeConfirm;
    std::vector<CheckResult> CheckResultArray;  // a row each; with any, no progress shows
};

// The console's dialog for what takes a while, such as an upload, and for the results of the take-off check.
class FormationLargeDialog : public Panel {
public:
    explicit FormationLargeDialog(FormLogic& form);

    void RefreshLargeDialog(FormationLargeDialogInfo info);  // shows it
    void ShowPlaneId(int planeId);                           // in the progress, until the next showing
    void CloseDialog();

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ShowButton(const char* button, const QString& text) const;
    void ShowCheckResults() const;
    void OnButtonClick(std::function<void()> FormationLargeDialogInfo::*callback);

    FormationLargeDialogInfo m_Info;
    RowList* m_CheckResults;
};
