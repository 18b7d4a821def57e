#include "engine/frame/SequenceState.h"

#include "engine/frame/FrameTime.h"

#include <algorithm>
#include <ranges>

void SequenceState::Append(const std::shared_ptr<TweenState>& tween) {
    m_LastAppended = settings.duration;
    Insert(m_LastAppended, tween);
}

void SequenceState::Insert(double start, const std::shared_ptr<TweenState>& tween) {
    if (!tween || tween->HasEnded()) return;
    if (HasEnded()) return tween->Kill();
    tween->isInSequence = true;
    tween->settings.isPaused = false;
    if (tween->settings.loops == Tween::Forever) tween->settings.loops = 1;
    m_Steps.insert(std::ranges::upper_bound(m_Steps, start, {}, &Step::start), {start, tween});
    settings.duration = std::max(settings.duration, start + tween->Length());
}

void SequenceState::Show(double part) {
    const double position = part * settings.duration;
    for (size_t i = 0; i < m_Steps.size() && !HasEnded(); ++i) {  // their callbacks may kill the sequence or add to it
        Step& step = m_Steps[i];
        if (step.start > position + FrameTime::Tolerance) break;
        if (step.tween->HasEnded()) continue;
        const std::shared_ptr<TweenState> tween = step.tween;
        tween->Advance(position - step.start - std::exchange(step.played, position - step.start));
    }
}

void SequenceState::ShowStart() {
    for (Step& step : m_Steps | std::views::reverse) {
        step.tween->Rewind();
        step.played = 0;
    }
}

void SequenceState::Kill() {
    TweenState::Kill();
    for (const Step& step : m_Steps) step.tween->Kill();
}

void SequenceState::Release() {
    for (const Step& step : m_Steps) step.tween->Release();
    TweenState::Release();
}
