#pragma once
#include "engine/frame/EventPool.h"

#include <QString>

// Tells the screen that asked for a show of its team program how that went.
struct GenerateDanceStepsEventArgs : EventArgs<GenerateDanceStepsEventArgs> {
    GenerateDanceStepsEventArgs(bool success, const QString& failureTips)
        : GenerateSuccess(success), FailureTips(failureTips) {}
    bool GenerateSuccess;
    QString FailureTips;  // empty on success
};
