#include "engine/frame/TweenScheduler.h"

#include "engine/frame/TweenState.h"

#include <algorithm>

static bool IsOver(const std::shared_ptr<TweenState>& tween) { return tween->HasEnded() || tween->isInSequence; }

// A callback that waits in an event loop of its own, for a dialog, still needs its tween.
static bool CanGo(const std::shared_ptr<TweenState>& tween) { return IsOver(tween) && !tween->IsInCallback(); }

TweenScheduler::~TweenScheduler() {
    for (const auto& tween : m_Tweens) tween->Kill();
    RemoveEnded();
}

void TweenScheduler::Add(std::shared_ptr<TweenState> tween) { m_Tweens.push_back(std::move(tween)); }

void TweenScheduler::Update(const FrameTime& time) {
    const size_t count = m_Tweens.size();  // those that are made meanwhile begin in the next frame
    for (size_t i = 0; i < count; ++i) {
        TweenState& tween = *m_Tweens[i];
        if (IsOver(m_Tweens[i]) || tween.settings.isPaused) continue;
        const double passed = tween.settings.isRealTime ? time.realDeltaTime : time.deltaTime;
        tween.Advance(tween.bornInFrame == time.frame ? 0 : passed * tween.settings.timeScale);
    }
    RemoveEnded();
}

void TweenScheduler::ForEach(const void* target, const std::function<void(TweenState&)>& action) {
    for (const auto& tween : m_Tweens) {
        if (tween->settings.target == target && !IsOver(tween)) action(*tween);
    }
}

void TweenScheduler::RemoveEnded() {
    if (std::ranges::none_of(m_Tweens, CanGo)) return;
    const auto over = std::ranges::stable_partition(m_Tweens, std::not_fn(CanGo));
    const std::vector ended(over.begin(), over.end());
    m_Tweens.erase(over.begin(), over.end());
    for (const auto& tween : ended) {
        if (!tween->isInSequence) tween->Release();  // what it held may make and kill tweens as it goes
    }
}
