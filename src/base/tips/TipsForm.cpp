#include "base/tips/TipsForm.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/Backdrop.h"
#include "engine/ui/WidgetTemplate.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

#include <algorithm>
#include <ranges>

static constexpr qreal StripStep = 135;
static constexpr int VibrationMilliseconds = 230;
static constexpr size_t MostInformation = 3;  // more would cover the middle of the screen

void TipsForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_NormalTipsParent = Find<QQuickItem>("m_NormalTipsParent");
    m_ImportantTipsParent = Find<Widget>("m_ImportantTipsParent");
    m_SpecialTipsParent = Find<Widget>("m_SpecialTipsParent");
    m_SpecialImportantTipsParent = Find<Widget>("m_SpecialImportantTipsParent");
    m_TipItemTemplate = Find<WidgetTemplate>("m_TipItemTemplate");
}

void TipsForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    if (const auto tip = UserDataAs<TipInfo>(userData)) ShowTips(*tip);
}

void TipsForm::OnUpdate(float, float) {
    const AppMode mode = GameEntry::DroneMgr().CurrentAppMode();
    Root()->Set("inFlight", mode == AppMode::Aerial || mode == AppMode::Battle);
    const bool isAsked = Backdrop::IsAnyShown();
    Root()->Set("isAsked", isAsked);
    const UGuiForm* team = UIExtension::GetUIForm(UIFormId::TeamForm);
    Root()->Set("onlyBar", team && !team->IsCovered() && !isAsked);
    Root()->Set("besidePage", UIExtension::HasUIForm(UIFormId::LevelForm) && !isAsked);
    RefreshSpecialTipsAnchoredPosition3D();
    for (auto& [parent, strips] : m_Strips) {
        for (const auto& strip : strips) {
            if (strip->Root().Active()) strip->OnUpdateTipItem();
        }
    }
}

void TipsForm::ShowTips(const TipInfo& tipInfo) {
    if (tipInfo.Level < TipsLevel::Black || tipInfo.Level > TipsLevel::Red) return;
    QQuickItem* parent = Parent(tipInfo.Level);
    TipItem& strip = TakeStrip(parent);
    PlaceStrip(strip, tipInfo.Level, m_Strips[parent]);
    strip.Initialize(tipInfo);
    const bool isWarning = tipInfo.Level != TipsLevel::Black;
    if (isWarning && GameEntry::Setting().Get(Choice::Vibrate)) Device::Current().Vibrate(VibrationMilliseconds);
}

QString TipsForm::NewestContent(TipsLevel level) const {
    const auto strips = m_Strips.find(Parent(level));
    if (strips == m_Strips.end()) return {};
    for (const auto& strip : std::views::reverse(strips->second)) {
        if (strip->Root().Active()) return strip->TipItemInfo().Content;
    }
    return {};
}

QQuickItem* TipsForm::Parent(TipsLevel level) const {
    const bool isWarning = level != TipsLevel::Black;
    if (ShowMessageMgr::UseSpecialTips()) return isWarning ? m_SpecialImportantTipsParent : m_SpecialTipsParent;
    return isWarning ? m_ImportantTipsParent : m_NormalTipsParent;
}

TipItem& TipsForm::TakeStrip(QQuickItem* parent) {
    Strips& strips = m_Strips[parent];
    auto free = std::ranges::find_if(strips, [](const auto& strip) { return !strip->Root().Active(); });
    if (parent == m_NormalTipsParent && strips.size() == MostInformation && free == strips.end()) free = strips.begin();
    if (free == strips.end()) {
        strips.push_back(std::make_unique<TipItem>(*m_TipItemTemplate->Instantiate(*parent)));
    } else {
        std::rotate(free, free + 1, strips.end());  // the newest is the last
    }
    Widget& root = strips.back()->Root();
    root.SetActive(true);
    root.SetAsLastSibling();
    return *strips.back();
}

void TipsForm::PlaceStrip(TipItem& strip, TipsLevel level, const Strips& strips) {
    const bool isWarning = level != TipsLevel::Black;
    const bool isSpecial = ShowMessageMgr::UseSpecialTips();
    if (!isWarning && !isSpecial) return;

    const qreal step = isSpecial && isWarning ? -StripStep : StripStep;
    for (const auto& other : strips) {
        if (other.get() == &strip || !other->Root().Active()) continue;
        other->EndSlideIn();
        other->Root().SetAnchoredPosition(other->Root().AnchoredPosition() + QPointF(0, step));
    }
    if (isSpecial) {
        strip.Root().SetAnchoredPosition({TipItem::HiddenX, -step / 2});
        strip.Root().SetSizeDelta({380, 125});
    } else {
        strip.Root().Stretch();  // also when its parent makes room for a dialog
    }
}

// Keeps the tips at the side clear of the video.
void TipsForm::RefreshSpecialTipsAnchoredPosition3D() {
    if (!ShowMessageMgr::UseSpecialTips()) return;
    const qreal x = UIExtension::IsOpenAndVisible(UIFormId::VideoForm) ? -670 : -190;
    for (Widget* parent : {m_SpecialTipsParent, m_SpecialImportantTipsParent}) {
        parent->SetAnchoredPosition({x, parent->AnchoredPosition().y()});
    }
}
