#pragma once
#include "engine/ui/FormLogic.h"

// Says how an upload goes, and offers another try when it failed.
class PythonLargeDialog : public Panel {
public:
    explicit PythonLargeDialog(FormLogic& form);

    enum class Status { Working, Success, Failure };
    void RefreshLargeDialog(Status status);
    void CloseDialog() { SetActive(false); }

    UIEvent<> onRetry;
};
