#include "engine/frame/Tween.h"

#include "engine/frame/FrameLoop.h"
#include "engine/frame/Polyline.h"
#include "engine/frame/SequenceState.h"

#include <algorithm>
#include <QPointer>

template <class State>
static std::shared_ptr<State> Register(std::shared_ptr<State> state) {
    FrameLoop& loop = FrameLoop::Current();
    state->bornInFrame = loop.Time().frame;
    loop.Tweens().Add(state);
    return state;
}

Tween Tween::Run(float duration, std::function<void(double)> show) {
    return Tween(Register(std::make_shared<TweenState>(duration, std::move(show))));
}

Tween Tween::Path(std::function<QVector3D()> read, std::function<void(const QVector3D&)> apply,
                  std::vector<QVector3D> points, float duration) {
    return Run(duration, [read = std::move(read), apply = std::move(apply), points = std::move(points),
                          line = std::optional<Polyline>()](double part) mutable {
        if (!line) {
            points.insert(points.begin(), read());
            line.emplace(std::move(points));
        }
        apply(line->At(part));
    });
}

Tween Tween::Delay(float duration) {
    return Run(duration, [](double) {});
}

template <class T>
Tween Tween::With(T TweenSettings::*setting, T value) const {
    if (IsActive()) m_State->settings.*setting = std::move(value);
    return *this;
}

Tween Tween::SetEase(Ease ease) const { return With(&TweenSettings::ease, QEasingCurve(ease)); }
Tween Tween::SetLoops(int loops) const {
    return With(&TweenSettings::loops, loops == Forever ? Forever : std::max(1, loops));
}
Tween Tween::SetRealTime(bool realTime) const { return With(&TweenSettings::isRealTime, realTime); }
Tween Tween::SetTimeScale(float scale) const { return With(&TweenSettings::timeScale, std::max(0.0, double(scale))); }

Tween Tween::SetTarget(const QObject* target) const {
    With<std::function<bool()>>(&TweenSettings::isTargetAlive,
                                [pointer = QPointer(target)] { return !pointer.isNull(); });
    return With<const void*>(&TweenSettings::target, target);
}

Tween Tween::SetTarget(const void* target, std::weak_ptr<const void> life) const {
    With<std::function<bool()>>(&TweenSettings::isTargetAlive, [life = std::move(life)] { return !life.expired(); });
    return With(&TweenSettings::target, target);
}

Tween Tween::OnStart(std::function<void()> callback) const {
    return With(&TweenSettings::onStart, std::move(callback));
}
Tween Tween::OnUpdate(std::function<void()> callback) const {
    return With(&TweenSettings::onUpdate, std::move(callback));
}
Tween Tween::OnStepComplete(std::function<void()> callback) const {
    return With(&TweenSettings::onStepComplete, std::move(callback));
}
Tween Tween::OnComplete(std::function<void()> callback) const {
    return With(&TweenSettings::onComplete, std::move(callback));
}

void Tween::Pause() const { With(&TweenSettings::isPaused, true); }
void Tween::Play() const { With(&TweenSettings::isPaused, false); }
void Tween::TogglePause() const { IsPlaying() ? Pause() : Play(); }

void Tween::Kill() const {
    if (m_State) m_State->Kill();
}

void Tween::Complete() const {
    if (m_State) m_State->Complete();
}

bool Tween::IsActive() const { return m_State && !m_State->HasEnded(); }
bool Tween::IsPlaying() const { return IsActive() && !m_State->settings.isPaused; }
float Tween::Elapsed() const { return m_State ? float(m_State->Elapsed()) : 0; }

void Tween::KillAll(const QObject* target) { KillAll(static_cast<const void*>(target)); }
void Tween::KillAll(const void* target) {
    FrameLoop::Current().Tweens().ForEach(target, [](TweenState& tween) { tween.Kill(); });
}

void Tween::TogglePauseAll(const QObject* target) { TogglePauseAll(static_cast<const void*>(target)); }
void Tween::TogglePauseAll(const void* target) {
    FrameLoop::Current().Tweens().ForEach(
        target, [](TweenState& tween) { tween.settings.isPaused = !tween.settings.isPaused; });
}

Sequence Sequence::Create() { return Sequence(Register(std::make_shared<SequenceState>())); }

SequenceState& Sequence::Steps() const { return static_cast<SequenceState&>(*m_State); }

Sequence Sequence::Append(const Tween& tween) const {
    if (m_State) Steps().Append(tween.m_State);
    return *this;
}

Sequence Sequence::Join(const Tween& tween) const {
    if (m_State) Steps().Join(tween.m_State);
    return *this;
}

Sequence Sequence::Insert(float atSeconds, const Tween& tween) const {
    if (m_State) Steps().Insert(std::max(0.0, double(atSeconds)), tween.m_State);
    return *this;
}

Sequence Sequence::AppendInterval(float seconds) const { return Append(Delay(seconds)); }
