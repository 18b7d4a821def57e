#pragma once
#include <concepts>
#include <coroutine>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

// A timed sequence: a coroutine on the main thread that waits without blocking.
//
//     Routine LoginForm::ShowTip(QString text) {
//         m_TipText->SetText(text);
//         co_await Seconds(2);
//         m_TipText->SetText({});
//     }
//     ...
//     Start(ShowTip(text));
//
// It runs at once up to its first wait. It belongs to whoever starts it and ends, where it stands and with no callback,
// when that owner is hidden, closed or destroyed. RunFree is for the few that must outlive their screen, such as
// commands that leave a drone in a safe state. An error that it doesn't catch is logged and ends it.
//
// Pass arguments by value: the coroutine outlives the call. A lambda that is a routine takes parameters in place of
// captures, which would die with it.
//
// GCC 12 destroys some temporaries within a `co_await` expression twice: lambdas that capture more than references and
// plain values, aggregates written as `Name{...}`, and what `?:` yields. Give such a thing a name in the line before.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    // A single wait where a routine is asked for: WithTimeout(5, Until(...)).
    Routine(struct Seconds wait);
    Routine(struct RealSeconds wait);
    Routine(struct Until wait);

    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, {})) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

private:
    friend class RoutineTask;
    friend class RoutineGroup;
    explicit Routine(Handle handle) : m_Handle(handle) {}
    Handle m_Handle;
};

// What a routine can wait for. It may also wait for another routine: co_await Inner();
struct NextFrame {};
struct EndOfFrame {};
struct FixedStep {};
struct Seconds {  // game time: stands still while the game is paused
    explicit Seconds(double seconds) : seconds(seconds) {}
    double seconds;
};
struct RealSeconds {
    explicit RealSeconds(double seconds) : seconds(seconds) {}
    double seconds;
};
struct Until {  // tested at once, then once a frame
    template <std::predicate Condition>
    explicit Until(Condition&& condition) : condition(std::forward<Condition>(condition)) {
        static_assert(std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
                      "Capture by reference: what a routine holds lives for as long as it waits.");
    }
    std::function<bool()> condition;
};

template <class T>
struct AnswerInTime {
    AnswerInTime(std::shared_ptr<std::optional<T>> value, double seconds) : value(std::move(value)), seconds(seconds) {}
    std::shared_ptr<std::optional<T>> value;
    double seconds;
};

// A value that a callback brings later, if ever; it may come when nobody waits any more:
//
//     const Answer<HttpReply> answer;
//     GameEntry::WebRequest().Send({.url = url}, answer);
//     const HttpReply reply = co_await answer;
//     const std::optional<HttpReply> inTime = co_await answer.Within(5);
//
// A routine can wait for a QFuture in the same way.
template <class T>
class Answer {
public:
    void operator()(T value) const { *m_Value = std::move(value); }
    bool HasCome() const { return m_Value->has_value(); }

    AnswerInTime<T> Within(double realSeconds) const { return AnswerInTime<T>(m_Value, realSeconds); }

private:
    friend struct Routine::promise_type;
    std::shared_ptr<std::optional<T>> m_Value = std::make_shared<std::optional<T>>();
};

// co_await WithTimeout(seconds, Work()): true when the work ended in time; otherwise it is ended where it stands. The
// time is real. Work that gets ready in the very frame of the time-out has made it.
struct WithTimeout {
    WithTimeout(double seconds, Routine work) : seconds(seconds), work(std::move(work)) {}
    double seconds;
    Routine work;
};

// co_await FirstOf(A(), B()): the index of the first to end; the others are ended where they stand.
struct FirstOf {
    template <std::convertible_to<Routine>... Others>
    explicit FirstOf(Routine first, Others... others) {
        routines.push_back(std::move(first));
        (routines.push_back(std::move(others)), ...);
    }
    std::vector<Routine> routines;
};

// Refers to a started routine; stopping one that has ended does nothing.
class RoutineHandle {
public:
    RoutineHandle() = default;
    void Stop();
    bool IsRunning() const;

private:
    friend class RoutineScheduler;
    explicit RoutineHandle(std::weak_ptr<class RoutineTask> task) : m_Task(std::move(task)) {}
    std::weak_ptr<RoutineTask> m_Task;
};

// Base of forms, panels and components: what they start ends with them.
class RoutineOwner {
public:
    RoutineOwner() = default;
    RoutineOwner(const RoutineOwner&) = delete;
    virtual ~RoutineOwner() { StopRoutines(); }
    RoutineHandle Start(Routine routine);  // an inactive owner starts nothing and returns an empty handle
    void StopRoutines();                   // also from within one of them, which then ends at its next wait
    virtual bool IsActiveAndEnabled() const { return true; }

private:
    std::vector<RoutineHandle> m_Routines;
};

RoutineHandle RunFree(Routine routine);

#include "engine/frame/RoutinePromise.h"
