#pragma once
#include "shell/startup/StartupScreen.h"

// Lies over the splash and shows how far the download of new resources is.
class UpdateResourceForm : public StartupScreen {
public:
    UpdateResourceForm() : StartupScreen("UpdateResourceForm.qml") {}
    void SetProgress(float progress, const QString& description);  // from 0 to 1
};
