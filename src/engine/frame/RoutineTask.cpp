#include "engine/frame/RoutineTask.h"

#include "engine/frame/Guarded.h"

RoutineTask::RoutineTask(RoutineScheduler& scheduler, Routine routine)
    : m_Scheduler(scheduler), m_Routine(std::move(routine)) {
    m_Routine.m_Handle.promise().task = this;
}

void RoutineTask::Resume(Routine::Handle routine) {
    m_IsRunning = true;
    Run(routine);
    m_IsRunning = false;
    if (m_IsStopped || m_Routine.m_Handle.done()) End();
}

void RoutineTask::Run(Routine::Handle routine) {
    for (m_Next = routine; m_Next && !m_IsStopped;) std::exchange(m_Next, {}).resume();
}

void RoutineTask::Stop() {
    m_IsStopped = true;
    if (!m_IsRunning) End();
}

void RoutineTask::End() {
    m_IsStopped = true;
    if (const std::exception_ptr error = m_Routine.m_Handle.promise().error) {
        Guarded("a timed sequence", [&] { std::rethrow_exception(error); });
    }
    m_Scheduler.Remove(*this);
}
