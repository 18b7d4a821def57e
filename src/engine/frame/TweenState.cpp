#include "engine/frame/TweenState.h"

#include "engine/frame/FrameTime.h"
#include "engine/frame/Guarded.h"

#include <algorithm>
#include <cmath>

static void Call(const std::function<void()>& callback) {
    if (callback) Guarded("a callback of a tween", callback);
}

TweenState::TweenState(double duration, std::function<void(double)> show) : m_Show(std::move(show)) {
    settings.duration = std::isfinite(duration) ? std::max(duration, 0.0) : 0;
}

void TweenState::Advance(double seconds) {
    if (m_IsAdvancing || !Lives()) return;  // the former when called from its own callback
    m_Time += seconds;
    m_IsAdvancing = true;
    if (!std::exchange(m_HasStarted, true)) Call(settings.onStart);
    const bool isInstant = settings.duration <= FrameTime::Tolerance;
    while (Lives() && m_Time >= settings.duration - FrameTime::Tolerance) {
        FinishLoop();
        if (isInstant && settings.loops == Tween::Forever) break;  // a loop of no time takes a frame
    }
    // Just at the end of a loop, its end stays on show.
    const bool staysAtEnd = m_IsLoopOver && m_Time <= FrameTime::Tolerance;
    if (Lives() && !isInstant && !staysAtEnd && !settings.isPaused) ShowStep(m_Time / settings.duration);
    m_IsAdvancing = false;
}

bool TweenState::Lives() {
    if (!HasEnded() && IsTargetGone()) Kill();
    return !HasEnded();
}

void TweenState::ShowStep(double part) {
    if (std::exchange(m_IsLoopOver, false)) ShowStart();
    Show(part);
    if (Lives()) Call(settings.onUpdate);
}

void TweenState::FinishLoop() {
    ShowStep(1);
    if (!Lives()) return;
    m_Time -= settings.duration;
    ++m_FinishedLoops;
    m_IsLoopOver = true;
    Call(settings.onStepComplete);
    if (!Lives() || m_FinishedLoops != settings.loops) return;
    m_IsComplete = true;
    Call(settings.onComplete);
}

void TweenState::Show(double part) { Guarded("a tween", m_Show, part < 1 ? settings.ease.valueForProgress(part) : 1); }

void TweenState::Complete() {
    if (HasEnded() || isInSequence) return;
    if (settings.loops == Tween::Forever) settings.loops = m_FinishedLoops + 1;
    m_Time = (settings.loops - m_FinishedLoops) * settings.duration;
    Advance(0);
}

void TweenState::Rewind() {
    if (m_HasStarted && !m_IsKilled && !IsTargetGone()) ShowStart();
    m_Time = 0;
    m_FinishedLoops = 0;
    m_HasStarted = m_IsLoopOver = m_IsComplete = false;
}

void TweenState::Release() {
    settings = {};
    m_Show = {};
}

double TweenState::Elapsed() const { return HasEnded() ? 0 : m_FinishedLoops * settings.duration + m_Time; }
