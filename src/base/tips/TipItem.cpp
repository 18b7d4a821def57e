#include "base/tips/TipItem.h"

#include "base/tips/ShowMessageMgr.h"

static constexpr float SlideSeconds = 0.2f;
static constexpr float TextWidth = 336;

TipItem::TipItem(Widget& root) : m_Root(root), m_TipText(root.Find<Label>("m_TipText")) {}

static Tween SlideTo(Widget& strip, qreal x) {
    const auto apply = [&strip](double value) { strip.SetAnchoredPosition({value, strip.AnchoredPosition().y()}); };
    return Tween::Value<double>(strip.AnchoredPosition().x(), x, SlideSeconds, apply).SetTarget(&strip);
}

void TipItem::Initialize(const TipInfo& tipInfo) {
    m_TipItemInfo = tipInfo;
    m_Root.Set("level", int(tipInfo.Level));
    m_TipText->SetText(tipInfo.Content);
    m_FadeOutTween.Kill();
    if (!ShowMessageMgr::UseSpecialTips()) return;
    m_FadeInTween.Kill();
    m_FadeInTween = SlideTo(m_Root, 0).SetEase(Ease::OutCirc);
    m_TipText->SetFontSize(35);
    m_TipText->SetSmallestSize(24);
    m_TipText->SetLargestSize(40);
    m_TipText->SetBestFit(m_TipText->TextWidth() > TextWidth);
}

void TipItem::EndSlideIn() {
    if (!m_FadeInTween.IsActive()) return;
    m_FadeInTween.Kill();
    m_Root.SetAnchoredPosition({0, m_Root.AnchoredPosition().y()});
}

void TipItem::OnUpdateTipItem() {
    if (m_FadeOutTween.IsActive()) return;
    if (!m_TipItemInfo.Condition || m_TipItemInfo.Condition()) Shutdown();
}

void TipItem::Shutdown() {
    if (!ShowMessageMgr::UseSpecialTips()) return Release();
    m_FadeOutTween = SlideTo(m_Root, HiddenX).SetEase(Ease::OutQuad).OnComplete([this] { Release(); });
}

void TipItem::Release() {
    m_Root.SetActive(false);
    m_TipItemInfo = {};
}
