#include "engine/frame/RoutineScheduler.h"

#include "engine/frame/RoutineTask.h"

#include <algorithm>

RoutineScheduler::~RoutineScheduler() {
    while (!m_Tasks.empty()) m_Tasks.back()->Stop();
}

RoutineHandle RoutineScheduler::Add(Routine routine) {
    m_Tasks.push_back(std::make_shared<RoutineTask>(*this, std::move(routine)));
    return RoutineHandle(m_Tasks.back());
}

void RoutineScheduler::Begin(const RoutineHandle& routine) { routine.m_Task.lock()->Begin(); }

void RoutineScheduler::Remove(RoutineTask& task) {
    const auto place = std::ranges::find(m_Tasks, &task, &std::shared_ptr<RoutineTask>::get);
    if (place == m_Tasks.end()) return;
    const auto last = std::move(*place);  // what goes with it may start and stop others
    m_Tasks.erase(place);
}

void RoutineScheduler::SetTime(const FrameTime& time) {
    Get(RoutineCounter::Frames).now = double(time.frame);
    Get(RoutineCounter::GameSeconds).now = time.time;
    Get(RoutineCounter::RealSeconds).now = time.realTime;
}

void RoutineScheduler::Update() {
    ResumeDue(RoutineCounter::Frames);
    ResumeDue(RoutineCounter::GameSeconds);
    ResumeDue(RoutineCounter::RealSeconds);
}

void RoutineScheduler::EndFixedStep() {
    ++Get(RoutineCounter::FixedSteps).now;
    ResumeDue(RoutineCounter::FixedSteps);
}

void RoutineScheduler::EndFrame() {
    ++Get(RoutineCounter::FrameEnds).now;
    ResumeDue(RoutineCounter::FrameEnds);
}

void RoutineScheduler::Wait(RoutineWait& wait, RoutineCounter counter, double amount) {
    if (!(amount > FrameTime::Tolerance)) {  // no time at all is a frame
        counter = RoutineCounter::Frames;
        amount = 1;
    }
    wait.m_Scheduler = this;
    wait.m_Counter = counter;
    wait.m_Place = Get(counter).waits.emplace(Get(counter).now + amount, &wait);
}

void RoutineScheduler::ResumeDue(RoutineCounter counter) {
    auto& [now, waits] = Get(counter);
    while (!waits.empty() && waits.begin()->first <= now + FrameTime::Tolerance) {
        RoutineWait& wait = *waits.begin()->second;
        waits.erase(waits.begin());
        wait.m_Scheduler = nullptr;
        RoutineTask& task = *wait.m_Routine.promise().task;
        if (task.IsRunning()) {
            Wait(wait, RoutineCounter::Frames, 1);  // another part of it runs an event loop of its own
        } else {
            task.Resume(wait.m_Routine);
        }
    }
}
