#pragma once
#include "engine/frame/FrameTime.h"

#include <array>
#include <map>
#include <memory>
#include <vector>

class Routine;
class RoutineHandle;
class RoutineTask;
class RoutineWait;

// What routines can wait for is always one of these reaching a value.
enum class RoutineCounter { Frames, GameSeconds, RealSeconds, FixedSteps, FrameEnds, Count };

// Resumes routines when their time has come. One that waits costs nothing until then.
class RoutineScheduler {
public:
    RoutineScheduler() = default;
    RoutineScheduler(const RoutineScheduler&) = delete;
    ~RoutineScheduler();

    RoutineHandle Add(Routine routine);  // it stands before its first step
    void Begin(const RoutineHandle& routine);

    void SetTime(const FrameTime& time);
    void Update();
    void EndFixedStep();
    void EndFrame();

private:
    friend class RoutineTask;
    friend class RoutineWait;
    struct Counter {
        double now = 0;
        std::multimap<double, RoutineWait*> waits;
    };
    Counter& Get(RoutineCounter counter) { return m_Counters[size_t(counter)]; }
    void Wait(RoutineWait& wait, RoutineCounter counter, double amount);
    void ResumeDue(RoutineCounter counter);
    void Remove(RoutineTask& task);

    std::array<Counter, size_t(RoutineCounter::Count)> m_Counters;
    std::vector<std::shared_ptr<RoutineTask>> m_Tasks;
};
