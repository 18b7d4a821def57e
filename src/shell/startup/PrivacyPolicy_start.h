#pragma once
#include "shell/startup/StartupScreen.h"

#include <functional>

// The very first screen: asks once whether the user agrees to the user agreement and the privacy policy.
class PrivacyPolicy_start : public StartupScreen {
public:
    explicit PrivacyPolicy_start(std::function<void()> agreed);
    static bool HasAgreed();

private:
    void AgreementFun();
    std::function<void()> m_Agreed;
};
