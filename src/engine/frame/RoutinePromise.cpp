#include "engine/frame/RoutinePromise.h"

#include "engine/frame/RoutineTask.h"

#include <algorithm>

RoutineWait::~RoutineWait() {
    if (m_Scheduler) m_Scheduler->Get(m_Counter).waits.erase(m_Place);
}

void RoutineWait::await_suspend(Routine::Handle routine) {
    m_Routine = routine;
    routine.promise().task->Scheduler().Wait(*this, m_Counter, m_Amount);
}

void RoutineGroup::await_suspend(Routine::Handle parent) {
    m_Parent = parent;
    RoutineTask& task = *parent.promise().task;
    for (Routine& routine : m_Routines) {
        routine.m_Handle.promise().task = &task;
        routine.m_Handle.promise().group = this;
        task.Run(routine.m_Handle);
        if (m_First || task.IsStopped()) break;
    }
    m_IsStarting = false;
    if (m_First) task.RunNext(parent);
}

void RoutineGroup::OnEnd(Routine::Handle routine) noexcept {
    const auto place = std::ranges::find(m_Routines, routine, &Routine::m_Handle);
    m_First = int(place - m_Routines.begin());
    if (!m_IsStarting) m_Parent.promise().task->RunNext(m_Parent);
}

int RoutineGroup::await_resume() {
    const std::exception_ptr error = m_Routines[*m_First].m_Handle.promise().error;
    m_Routines.clear();
    if (error) std::rethrow_exception(error);
    return *m_First;
}

static std::vector<Routine> List(auto... routines) {
    std::vector<Routine> list;
    (list.push_back(std::move(routines)), ...);
    return list;
}

RoutineCall Routine::promise_type::await_transform(Until wait) { return RoutineCall(List(Routine(std::move(wait)))); }

RoutineCall Routine::promise_type::await_transform(Routine routine) { return RoutineCall(List(std::move(routine))); }

RoutineRace Routine::promise_type::await_transform(WithTimeout wait) {
    return RoutineRace(List(std::move(wait.work), Routine(RealSeconds(wait.seconds))));
}
