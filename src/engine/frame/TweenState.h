#pragma once
#include "engine/frame/Tween.h"

// What a tween is told through its handles.
struct TweenSettings {
    double duration = 0;  // of one loop
    int loops = 1;
    QEasingCurve ease;
    double timeScale = 1;
    bool isRealTime = false;
    bool isPaused = false;
    const void* target = nullptr;
    std::function<bool()> isTargetAlive;
    std::function<void()> onStart, onUpdate, onStepComplete, onComplete;
};

// What the copies of a tween share.
class TweenState {
public:
    TweenState(double duration, std::function<void(double)> show);
    virtual ~TweenState() = default;

    TweenSettings settings;
    bool isInSequence = false;
    qint64 bornInFrame = 0;

    void Advance(double seconds);
    void Complete();
    virtual void Kill() { m_IsKilled = true; }
    void Rewind();           // for the next loop of its sequence: shows its start and is ready to run again
    virtual void Release();  // forgets its functions, and with them what they hold

    bool HasEnded() const { return m_IsComplete || m_IsKilled; }
    bool IsInCallback() const { return m_IsAdvancing; }
    double Length() const { return settings.duration * settings.loops; }
    double Elapsed() const;

protected:
    virtual void Show(double part);  // of the time of one loop
    virtual void ShowStart() { Show(0); }

private:
    bool IsTargetGone() const { return settings.isTargetAlive && !settings.isTargetAlive(); }
    bool Lives();  // any callback may have killed it or destroyed its target
    void ShowStep(double part);
    void FinishLoop();

    std::function<void(double)> m_Show;
    double m_Time = 0;  // in the present loop
    int m_FinishedLoops = 0;
    bool m_HasStarted = false;
    bool m_IsLoopOver = false;  // and the next not yet on show
    bool m_IsAdvancing = false;
    bool m_IsComplete = false;
    bool m_IsKilled = false;
};
