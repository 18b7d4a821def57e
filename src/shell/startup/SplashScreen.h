#pragma once
#include "shell/startup/StartupScreen.h"

// Covers the screen from the start until the login or the menu is there.
class SplashScreen : public StartupScreen {
public:
    SplashScreen();
    void ShowFailure(const QString& asset);  // something that the application can't do without
};
