#include "maintenance/help/SupportForm.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Localization.h"
#include "engine/device/Device.h"

static QString IntroductionPage() {
    const std::map<QString, QString> pages = Deployment().introductionPages;
    auto page = pages.find(LanguageName(GameEntry::Localization().CurrentLanguage()));
    if (page == pages.end()) page = pages.find(LanguageName(Language::ChineseSimplified));
    return page == pages.end() ? QString() : page->second;
}

static void OpenPage(const QString& address) { Device::Current().OpenUrl(address); }

void SupportForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_FeedbackPanel = std::make_unique<FeedbackPanel>(*this, *Find<Widget>("m_FeedbackPanel"));
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_IntroductionButton", [] { OpenPage(IntroductionPage()); });
    OnClick("m_FeedbackButton", [] { ShowTip("20055"); });
    OnClick("m_ServiceButton", [] { OpenPage(Deployment().makerWebsite + "/contact.html"); });
    OnClick("m_ProductSupportButton", [] { OpenPage(Deployment().makerWebsite + "/service_support/"); });
}

void SupportForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_FeedbackPanel->SetActive(false);
}
