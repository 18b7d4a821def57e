#pragma once
#include "engine/frame/Routine.h"

// One started routine, with all those that it waits for.
class RoutineTask {
public:
    RoutineTask(RoutineScheduler& scheduler, Routine routine);

    void Begin() { Resume(m_Routine.m_Handle); }
    void Resume(Routine::Handle routine);  // from outside; the task may be gone afterwards
    void Stop();                           // its frames go at once or, while it runs, when it next waits

    // From inside, while the task runs.
    void Run(Routine::Handle routine);  // until it waits or ends
    void RunNext(Routine::Handle routine) { m_Next = routine; }

    RoutineScheduler& Scheduler() const { return m_Scheduler; }
    bool IsRunning() const { return m_IsRunning; }
    bool IsStopped() const { return m_IsStopped; }

private:
    void End();

    RoutineScheduler& m_Scheduler;
    Routine m_Routine;
    Routine::Handle m_Next;
    bool m_IsRunning = false;
    bool m_IsStopped = false;
};
