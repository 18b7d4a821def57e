#pragma once
#include "engine/frame/Published.h"
#include "link/AppMode.h"

#include <atomic>
#include <QString>

// What the threads of the link need to know of the rest of the application; the main thread publishes it every frame.
struct LinkConditions {
    std::atomic<AppMode> appMode = AppMode::Other;
    std::atomic<bool> unvalidProcedureOrScene = true;  // no drone may be linked by itself now
    std::atomic<bool> isBatchUpgrading = false;
    std::atomic<bool> developerMode = false;
    Published<QString> forcedFirmwareVersion;
};
