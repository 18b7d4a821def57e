#pragma once
#include "engine/frame/Routine.h"
#include "engine/frame/RoutineScheduler.h"

#include <exception>
#include <map>
#include <optional>
#include <QFuture>

// The machinery behind `co_await` in a routine. Everything that a suspended routine waits for lives in its own frame:
// destroying the frame takes the waits out of the scheduler and ends the routines inside of it.

// Waits until one of the scheduler's counters has grown by some amount.
class RoutineWait {
public:
    RoutineWait(RoutineCounter counter, double amount) : m_Counter(counter), m_Amount(amount) {}
    RoutineWait(const RoutineWait&) = delete;
    ~RoutineWait();

    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle routine);
    void await_resume() const noexcept {}

private:
    friend class RoutineScheduler;
    RoutineCounter m_Counter;
    double m_Amount;
    Routine::Handle m_Routine;
    RoutineScheduler* m_Scheduler = nullptr;  // while it waits there
    std::multimap<double, RoutineWait*>::iterator m_Place;
};

// Runs other routines inside of the one that waits, until the first of them ends.
class RoutineGroup {
public:
    explicit RoutineGroup(std::vector<Routine> routines) : m_Routines(std::move(routines)) {}
    RoutineGroup(const RoutineGroup&) = delete;

    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle parent);
    int await_resume();  // the index of the first; passes its error on

private:
    friend struct Routine::promise_type;
    void OnEnd(Routine::Handle routine) noexcept;

    std::vector<Routine> m_Routines;
    Routine::Handle m_Parent;
    std::optional<int> m_First;
    bool m_IsStarting = true;
};

struct RoutineCall : RoutineGroup {
    using RoutineGroup::RoutineGroup;
    void await_resume() { RoutineGroup::await_resume(); }
};

// Waits for a value that comes from elsewhere, for a limited time or for ever.
template <class T>
struct RoutineAnswer : RoutineGroup {
    RoutineAnswer(std::shared_ptr<std::optional<T>> value, std::optional<double> limit)
        : RoutineGroup(Waits(value.get(), limit)), value(std::move(value)) {}
    std::optional<T> await_resume() {
        RoutineGroup::await_resume();
        return std::move(*value);
    }
    std::shared_ptr<std::optional<T>> value;

private:
    static std::vector<Routine> Waits(const std::optional<T>* value, std::optional<double> limit) {
        std::vector<Routine> waits;
        waits.push_back(Until([value] { return value->has_value(); }));
        if (limit) waits.push_back(RealSeconds(*limit));
        return waits;
    }
};

template <class T>
struct RoutineCertainAnswer : RoutineAnswer<T> {
    using RoutineAnswer<T>::RoutineAnswer;
    T await_resume() { return std::move(*RoutineAnswer<T>::await_resume()); }
};

template <class T>
struct RoutineFuture : RoutineCall {
    explicit RoutineFuture(const QFuture<T>& future) : RoutineCall(Waits(future)), future(future) {}
    T await_resume() {
        RoutineCall::await_resume();
        return future.result();
    }
    QFuture<T> future;

private:
    static std::vector<Routine> Waits(const QFuture<T>& future) {
        std::vector<Routine> waits;
        waits.push_back(Until([&future] { return future.isFinished(); }));
        return waits;
    }
};

struct RoutineRace : RoutineGroup {
    using RoutineGroup::RoutineGroup;
    bool await_resume() { return RoutineGroup::await_resume() == 0; }
};

struct Routine::promise_type {
    struct End {
        bool await_ready() const noexcept { return false; }
        void await_suspend(Handle routine) const noexcept {
            if (RoutineGroup* group = routine.promise().group) group->OnEnd(routine);
        }
        void await_resume() const noexcept {}
    };

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    End final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() noexcept { error = std::current_exception(); }

    RoutineWait await_transform(NextFrame) { return {RoutineCounter::Frames, 1}; }
    RoutineWait await_transform(EndOfFrame) { return {RoutineCounter::FrameEnds, 1}; }
    RoutineWait await_transform(FixedStep) { return {RoutineCounter::FixedSteps, 1}; }
    RoutineWait await_transform(Seconds wait) { return {RoutineCounter::GameSeconds, wait.seconds}; }
    RoutineWait await_transform(RealSeconds wait) { return {RoutineCounter::RealSeconds, wait.seconds}; }
    RoutineCall await_transform(Until wait);
    RoutineCall await_transform(Routine routine);
    template <class T>
    RoutineCertainAnswer<T> await_transform(const Answer<T>& answer) {
        return {answer.m_Value, {}};
    }
    template <class T>
    RoutineAnswer<T> await_transform(const AnswerInTime<T>& answer) {
        return {answer.value, answer.seconds};
    }
    template <class T>
    RoutineFuture<T> await_transform(const QFuture<T>& future) {
        return RoutineFuture<T>(future);
    }
    RoutineRace await_transform(WithTimeout wait);
    RoutineGroup await_transform(FirstOf wait) { return RoutineGroup(std::move(wait.routines)); }

    class RoutineTask* task = nullptr;  // that it runs in
    RoutineGroup* group = nullptr;      // that waits for it
    std::exception_ptr error;
};
