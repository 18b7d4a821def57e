#include "base/tips/ShowMessageMgr.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/tips/TipsForm.h"
#include "engine/data/Log.h"
#include "engine/frame/FrameLoop.h"
#include "link/DroneManager.h"

#include <algorithm>
#include <ranges>

void ShowMessageMgr::ShowTip(const QString& content, std::function<bool()> func, TipsLevel tipsLevel) {
    if (content.isEmpty()) return;
    const std::lock_guard lock(m_Mutex);
    const auto newestFirst = std::views::reverse(m_TipInfoQueue);
    const auto newest = std::ranges::find(newestFirst, tipsLevel, &TipInfo::Level);
    if (newest != newestFirst.end() && newest->Content == content) return;
    m_TipInfoQueue.push_back({content, tipsLevel, std::move(func)});
}

void ShowMessageMgr::ShowBlackTip(const QString& content, float duration) {
    const Clock& clock = GameEntry::Base().GetClock();
    const double end = clock.Seconds() + duration;
    ShowTip(
        content, [&clock, end] { return clock.Seconds() >= end; }, TipsLevel::Black);
}

void ShowMessageMgr::ShowBlackTip_L(const QString& id, float duration) { ShowBlackTip(Text(id), duration); }

void ShowMessageMgr::DequeueTips() {
    auto* form = static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm));
    if (!form || !form->Visible()) return;
    TipInfo tip;
    {
        const std::lock_guard lock(m_Mutex);
        if (m_TipInfoQueue.empty()) return;
        tip = std::move(m_TipInfoQueue.front());
        m_TipInfoQueue.pop_front();
    }
    if (form->NewestContent(tip.Level) == tip.Content) return;
    static constexpr const char* LevelNames[] = {"", "Black", "Yellow", "Red"};
    Log::Info(Format("{0}|{1}", tip.Content, LevelNames[int(tip.Level)]));
    form->ShowTips(tip);
}

bool ShowMessageMgr::UseSpecialTips() { return GameEntry::DroneMgr().CurrentAppMode() == AppMode::Program; }

void ShowTip(const QString& key, float seconds) { GameEntry::ShowMessageMgr().ShowBlackTip_L(key, seconds); }
