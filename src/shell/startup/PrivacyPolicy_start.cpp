#include "shell/startup/PrivacyPolicy_start.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"

static void UserAgreementFun() { Device::Current().OpenUrl(Deployment().LegalPage("TOU_CN")); }
static void PrivacyPolicyFun() { Device::Current().OpenUrl(Deployment().LegalPage("PP_CN")); }
static void CancelFun() { Device::Current().Quit(); }

bool PrivacyPolicy_start::HasAgreed() { return GameEntry::Setting().GetString("userAgreement").contains("agree"); }

PrivacyPolicy_start::PrivacyPolicy_start(std::function<void()> agreed)
    : StartupScreen("PrivacyPolicy_start.qml"), m_Agreed(std::move(agreed)) {
    Find<Button>("Button_userAgreement")->onClick.ListenTo(UserAgreementFun);
    Find<Button>("Button_PrivacyPolicy")->onClick.ListenTo(PrivacyPolicyFun);
    Find<Button>("Button_Agreement")->onClick.ListenTo([this] { AgreementFun(); });
    Find<Button>("Button_Cancel")->onClick.ListenTo(CancelFun);
}

void PrivacyPolicy_start::AgreementFun() {
    GameEntry::Setting().SetString("userAgreement", "agree");
    const std::function<void()> agreed = m_Agreed;  // ends this screen
    agreed();
}
