#include "engine/frame/Routine.h"

#include "engine/frame/FrameLoop.h"
#include "engine/frame/RoutineTask.h"

static Routine WaitFor(auto wait) { co_await std::move(wait); }

static Routine WaitUntil(std::function<bool()> condition) {
    while (!condition()) co_await NextFrame();
}

Routine::Routine(Seconds wait) : Routine(WaitFor(wait)) {}
Routine::Routine(RealSeconds wait) : Routine(WaitFor(wait)) {}
Routine::Routine(Until wait) : Routine(WaitUntil(std::move(wait.condition))) {}

Routine& Routine::operator=(Routine&& other) noexcept {
    std::swap(m_Handle, other.m_Handle);
    return *this;
}

Routine::~Routine() {
    if (m_Handle) m_Handle.destroy();
}

void RoutineHandle::Stop() {
    if (const auto task = m_Task.lock()) task->Stop();
}

bool RoutineHandle::IsRunning() const {
    const auto task = m_Task.lock();
    return task && !task->IsStopped();
}

RoutineHandle RoutineOwner::Start(Routine routine) {
    if (!IsActiveAndEnabled()) return {};
    std::erase_if(m_Routines, [](const RoutineHandle& ended) { return !ended.IsRunning(); });
    RoutineScheduler& scheduler = FrameLoop::Current().Routines();
    const RoutineHandle handle = scheduler.Add(std::move(routine));
    m_Routines.push_back(handle);
    scheduler.Begin(handle);  // may stop it, and even destroy this owner
    return handle;
}

void RoutineOwner::StopRoutines() {
    for (RoutineHandle& routine : std::exchange(m_Routines, {})) routine.Stop();
}

RoutineHandle RunFree(Routine routine) {
    RoutineScheduler& scheduler = FrameLoop::Current().Routines();
    const RoutineHandle handle = scheduler.Add(std::move(routine));
    scheduler.Begin(handle);
    return handle;
}
