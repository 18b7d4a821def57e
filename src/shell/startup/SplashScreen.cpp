#include "shell/startup/SplashScreen.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

SplashScreen::SplashScreen() : StartupScreen("SplashScreen.qml") {
    Find<Button>("m_QuitButton")->onClick.ListenTo([] { Device::Current().Quit(); });
}

void SplashScreen::ShowFailure(const QString& asset) {
    Find<Label>("m_FailureText")->SetText(Text("LoadFailure.Message", asset));
    Find<Widget>("m_Progress")->SetActive(false);
    Find<Widget>("m_Failure")->SetActive(true);
}
