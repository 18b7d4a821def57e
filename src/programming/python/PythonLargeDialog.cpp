#include "programming/python/PythonLargeDialog.h"

PythonLargeDialog::PythonLargeDialog(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("m_PythonLargeDialog")) {
    OnClick("m_CancelButton", [this] { CloseDialog(); });
    OnClick("m_ConfirmButton", [this] { CloseDialog(); });
    OnClick("m_RetryButton", [this] {
        CloseDialog();
        onRetry.Invoke();
    });
}

void PythonLargeDialog::RefreshLargeDialog(Status status) {
    Root().Set("status", int(status));
    SetActive(true);
}
