#pragma once
#include "engine/frame/Mix.h"

#include <functional>
#include <memory>
#include <optional>
#include <QEasingCurve>
#include <QObject>
#include <type_traits>
#include <vector>

struct TweenSettings;
class TweenState;

using Ease = QEasingCurve::Type;  // Linear, InSine, OutQuad, InOutCubic …

// A change over time, run by the frame loop from the moment it is made; at constant speed unless it has an ease. This
// is a light handle: copies mean the same tween, and calls on one that has ended do nothing. A tween always ends
// exactly on its target, the latest in the next frame if its duration is not a positive number; one that is killed
// completes nothing.
//
//     Tween::Value(0.f, 1.f, 0.3f, [this](float alpha) { m_Panel->SetAlpha(alpha); })
//         .SetEase(Ease::OutQuad)
//         .SetTarget(m_Panel);
class Tween {
public:
    static constexpr int Forever = -1;

    Tween() = default;

    // T: whatever can be mixed, such as float, double, QPointF, QSizeF, QVector3D, QColor or QQuaternion, which turns
    // the shortest way.
    template <class T>
    static Tween Value(T from, std::type_identity_t<T> to, float duration,
                       std::type_identity_t<std::function<void(const T&)>> apply);
    // Starts from what `read` gives when the tween begins to run.
    template <class T>
    static Tween To(std::type_identity_t<std::function<T()>> read,
                    std::type_identity_t<std::function<void(const T&)>> apply, T to, float duration);
    // From there through all points in turn, in straight lines and at constant speed.
    static Tween Path(std::function<QVector3D()> read, std::function<void(const QVector3D&)> apply,
                      std::vector<QVector3D> points, float duration);
    static Tween Delay(float duration);

    Tween SetEase(Ease ease) const;
    Tween SetLoops(int loops) const;                // in all, each from the start; 0 counts as 1
    Tween SetRealTime(bool realTime = true) const;  // also runs while the game is paused
    Tween SetTimeScale(float scale) const;
    Tween SetTarget(const QObject* target) const;  // ends silently when the target is destroyed
    Tween SetTarget(const void* target, std::weak_ptr<const void> life) const;

    Tween OnStart(std::function<void()> callback) const;
    Tween OnUpdate(std::function<void()> callback) const;
    Tween OnStepComplete(std::function<void()> callback) const;  // at the end of every loop
    Tween OnComplete(std::function<void()> callback) const;

    void Pause() const;
    void Play() const;
    void TogglePause() const;
    void Kill() const;
    void Complete() const;  // jumps to the end, with its callbacks; one without an end to that of its loop
    bool IsActive() const;
    bool IsPlaying() const;  // active and not paused
    float Elapsed() const;   // seconds since it started, all loops together; 0 when it has ended

    // Every tween with this target. Tweens inside of a sequence belong to the sequence and go on.
    static void KillAll(const QObject* target);
    static void KillAll(const void* target);
    static void TogglePauseAll(const QObject* target);
    static void TogglePauseAll(const void* target);

protected:
    friend class Sequence;
    explicit Tween(std::shared_ptr<TweenState> state) : m_State(std::move(state)) {}
    // `show` is given the part of the way that is done.
    static Tween Run(float duration, std::function<void(double)> show);
    template <class T>
    Tween With(T TweenSettings::*setting, T value) const;

    std::shared_ptr<TweenState> m_State;
};

// Several tweens as one, which has loops, a time scale, a target and callbacks of its own. A tween that joins a
// sequence is run by it alone: its own time scale and pause mean nothing any more, and one without an end plays once.
class Sequence : public Tween {
public:
    static Sequence Create();
    Sequence Append(const Tween& tween) const;  // after all before it
    Sequence Join(const Tween& tween) const;    // together with the last appended one
    Sequence Insert(float atSeconds, const Tween& tween) const;
    Sequence AppendInterval(float seconds) const;

private:
    using Tween::Tween;
    class SequenceState& Steps() const;
};

template <class T>
Tween Tween::Value(T from, std::type_identity_t<T> to, float duration,
                   std::type_identity_t<std::function<void(const T&)>> apply) {
    return Run(duration, [from = std::move(from), to = std::move(to), apply = std::move(apply)](double part) {
        apply(Between(from, to, part));
    });
}

template <class T>
Tween Tween::To(std::type_identity_t<std::function<T()>> read,
                std::type_identity_t<std::function<void(const T&)>> apply, T to, float duration) {
    return Run(duration, [read = std::move(read), apply = std::move(apply), to = std::move(to),
                          from = std::optional<T>()](double part) mutable {
        if (!from) from = read();
        apply(Between(*from, to, part));
    });
}
