#include "cloud/account/TipLine.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/timing/TweenUtility.h"
#include "engine/ui/Label.h"

static constexpr float SecondsToRead = 2;

TipLine::TipLine(const Widget& root)
    : m_TipsText(root.Find<Label>("m_TipsText")), m_PromptImage(root.Find<Widget>("m_PromptImage")) {}

void TipLine::Show(const QString& text) {
    m_TextTween.Kill();
    m_TextTween = TweenUtility::TextFadeOutTweenTo(m_TipsText, m_PromptImage, text, SecondsToRead);
}

void TipLine::Show_L(const QString& key) { Show(Text(key)); }

void TipLine::Clear() {
    m_TextTween.Kill();
    m_TipsText->SetText({});
    m_PromptImage->SetActive(false);
}
