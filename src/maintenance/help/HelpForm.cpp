#include "maintenance/help/HelpForm.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Localization.h"
#include "engine/ui/RowList.h"

// The films are spoken and written in Chinese or in English.
static std::vector<QString> GuideFilms() {
    const Language language = GameEntry::Localization().CurrentLanguage();
    const bool isChinese = language == Language::ChineseSimplified || language == Language::ChineseTraditional;
    return Deployment().guideFilms[LanguageName(isChinese ? language : Language::English)];
}

void HelpForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Parent = Find<RowList>("m_Parent");
    m_PreviewPanel = std::make_unique<PreviewPanel>(*this, *Find<Widget>("m_PreviewPanel"));
    OnClick("m_ReturnButton", [this] { Close(); });
}

void HelpForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_PreviewPanel->SetActive(false);
    const bool isOnline = GameEntry::Http().NetworkReachable;
    if (!isOnline) ShowTip("30124");
    Root()->Set("online", isOnline);
    ShowFilms(isOnline ? GuideFilms() : std::vector<QString>());
}

void HelpForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_PreviewPanel->Shutdown();
}

void HelpForm::ShowFilms(const std::vector<QString>& urls) {
    m_HelpItems.clear();
    m_Parent->SetCount(int(urls.size()));
    for (size_t i = 0; i < urls.size(); ++i) {
        m_HelpItems.push_back(std::make_unique<HelpItem>(*this, *m_Parent->Row(int(i)), urls[i]));
        m_HelpItems.back()->BackgroundButtonClickEvent.ListenTo(
            [this](const QString& url) { m_PreviewPanel->Initialize(PhotoMode::Aerial, url); });
    }
}
