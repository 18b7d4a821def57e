#include "engine/frame/FrameLoop.h"

#include "engine/frame/Guarded.h"
#include "engine/frame/Now.h"

#include <algorithm>
#include <cassert>
#include <cmath>

static std::vector<FrameLoop*> s_Loops;

FrameLoop::FrameLoop(Clock& clock) : m_Clock(clock), m_LastSeconds(clock.Seconds()) {
    s_Loops.push_back(this);
    m_Timer.setSingleShot(true);
    m_Timer.setTimerType(Qt::PreciseTimer);
    m_Timer.callOnTimeout([this] {
        ScheduleNextFrame();
        Step();
    });
}

FrameLoop::~FrameLoop() { std::erase(s_Loops, this); }

FrameLoop& FrameLoop::Current() {
    assert(!s_Loops.empty());
    return *s_Loops.back();
}

void FrameLoop::Start() {
    if (m_Timer.isActive()) return;
    m_NextBeat = Clock::System().Seconds();
    m_LastSeconds = m_Clock.Seconds();
    ScheduleNextFrame();
}

void FrameLoop::Stop() { m_Timer.stop(); }

void FrameLoop::SetRate(int framesPerSecond) { m_Rate = std::clamp(framesPerSecond, 30, 90); }

// The timer counts whole milliseconds. Each wait is measured up to the next beat, so that their rounding doesn't add
// up.
void FrameLoop::ScheduleNextFrame() {
    const double now = Clock::System().Seconds();
    m_NextBeat = std::max(m_NextBeat + 1.0 / m_Rate, now);
    m_Timer.start(int(std::lround((m_NextBeat - now) * 1000)));
}

void FrameLoop::Step() {
    if (std::exchange(m_IsStepping, true)) return;  // work of this frame runs an event loop of its own
    AdvanceTime();
    RunPosted();
    for (int i = 0; i < int(FrameStage::Count); ++i) {
        const auto stage = FrameStage(i);
        if (stage == FrameStage::FixedStep) {
            RunFixedSteps();
            continue;
        }
        if (stage == FrameStage::Routines) m_Routines.Update();
        if (stage == FrameStage::Tweens) m_Tweens.Update(m_Time);
        if (stage == FrameStage::EndOfFrame) m_Routines.EndFrame();
        Run(stage, m_Time);
    }
    m_IsStepping = false;
}

void FrameLoop::AdvanceTime() {
    const double now = m_Clock.Seconds();
    const double elapsed = now - std::exchange(m_LastSeconds, now);
    const double gameElapsed = IsGamePaused() ? 0 : std::min(elapsed, LongestDeltaTime) * m_GameSpeed;
    ++m_Time.frame;
    m_Time.realTime += elapsed;
    m_Time.realDeltaTime = float(elapsed);
    m_Time.time += gameElapsed;
    m_Time.deltaTime = float(gameElapsed);
    m_Routines.SetTime(m_Time);
}

void FrameLoop::Post(std::function<void()> work) {
    const std::lock_guard lock(m_PostedMutex);
    m_Posted.push_back(std::move(work));
}

void FrameLoop::RunPosted() {
    std::vector<std::function<void()>> posted;
    {
        const std::lock_guard lock(m_PostedMutex);
        posted.swap(m_Posted);
    }
    for (const auto& work : posted) Guarded("posted work", work);
}

FrameLoop::Connection FrameLoop::Add(FrameStage stage, Work work) {
    auto shared = std::make_shared<Work>(std::move(work));
    m_Stages[size_t(stage)].push_back(shared);
    return Connection(std::move(shared));
}

void FrameLoop::Run(FrameStage stage, const FrameTime& time) {
    auto& works = m_Stages[size_t(stage)];
    std::erase_if(works, [](const auto& work) { return work.expired(); });
    const size_t count = works.size();
    for (size_t i = 0; i < count; ++i) {
        if (const auto work = works[i].lock()) Guarded("the work of a frame stage", *work, time);
    }
}

void FrameLoop::RunFixedSteps() {
    while ((m_FixedSteps + 1) * double(FixedDeltaTime) <= m_Time.time + FrameTime::Tolerance) {
        FrameTime step = m_Time;
        step.time = ++m_FixedSteps * double(FixedDeltaTime);
        step.deltaTime = FixedDeltaTime;
        Run(FrameStage::FixedStep, step);
        m_Routines.EndFixedStep();
    }
}

void FrameLoop::ResumeGame() {
    if (m_Pauses > 0) --m_Pauses;
}

double SteadySeconds() { return FrameLoop::Current().GetClock().Seconds(); }
QDateTime WallTime() { return FrameLoop::Current().GetClock().Now(); }
