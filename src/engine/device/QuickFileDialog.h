#pragma once
#include "engine/device/Device.h"

// Asks the user with the dialog that Qt Quick has for this system: that of Windows or macOS, and elsewhere one of its
// own, in which only a single file can be picked. False, after an empty answer, when it can't be shown.
bool OpenQuickFileDialog(const PickRequest& request, std::function<void(QStringList paths)> done);
