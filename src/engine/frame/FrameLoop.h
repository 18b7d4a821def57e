#pragma once
#include "engine/frame/Clock.h"
#include "engine/frame/FrameTime.h"
#include "engine/frame/RoutineScheduler.h"
#include "engine/frame/TweenScheduler.h"

#include <array>
#include <functional>
#include <memory>
#include <mutex>
#include <QTimer>
#include <vector>

// What a frame does, in this order.
enum class FrameStage {
    Input,
    ApplicationState,
    Forms,
    Entities,
    Events,
    Components,
    WebRequests,
    FixedStep,  // as often as the game time that has passed asks for
    Routines,
    Tweens,
    Contacts,
    LateUpdate,
    EndOfFrame,
    Count
};

// The application's pulse: runs every stage once a frame, driven by a timer so that it also beats while the window
// is hidden or nothing repaints. Tests call Step with a clock of their own.
class FrameLoop {
public:
    static constexpr float FixedDeltaTime = 0.02f;
    // After a longer hang (a debugger, a phone that slept) game time goes on as if only this much had passed.
    static constexpr double LongestDeltaTime = 0.1;

    explicit FrameLoop(Clock& clock = Clock::System());
    ~FrameLoop();
    FrameLoop(const FrameLoop&) = delete;
    static FrameLoop& Current();  // the loop of this process; in tests the newest that lives

    void Start();
    void Stop();
    void Step();

    void SetRate(int framesPerSecond);  // 30 to 90
    int Rate() const { return m_Rate; }

    // Work of one stage; it ends with the returned connection. Within a stage, first come, first served; what is added
    // while its stage runs begins in the next frame.
    using Work = std::function<void(const FrameTime&)>;
    class Connection;
    [[nodiscard]] Connection Add(FrameStage stage, Work work);

    // From any thread: runs on the main thread at the start of the next frame.
    void Post(std::function<void()> work);

    void SetGameSpeed(float speed) { m_GameSpeed = speed; }
    float GameSpeed() const { return m_GameSpeed; }
    void PauseGame() { ++m_Pauses; }  // until resumed as often
    void ResumeGame();
    bool IsGamePaused() const { return m_Pauses > 0; }

    const FrameTime& Time() const { return m_Time; }
    Clock& GetClock() const { return m_Clock; }
    RoutineScheduler& Routines() { return m_Routines; }
    TweenScheduler& Tweens() { return m_Tweens; }

private:
    void AdvanceTime();
    void RunPosted();
    void Run(FrameStage stage, const FrameTime& time);
    void RunFixedSteps();
    void ScheduleNextFrame();

    Clock& m_Clock;
    QTimer m_Timer;
    int m_Rate = 60;
    double m_NextBeat = 0;
    bool m_IsStepping = false;

    FrameTime m_Time;
    double m_LastSeconds;
    qint64 m_FixedSteps = 0;
    float m_GameSpeed = 1;
    int m_Pauses = 0;

    std::array<std::vector<std::weak_ptr<Work>>, size_t(FrameStage::Count)> m_Stages;
    std::mutex m_PostedMutex;
    std::vector<std::function<void()>> m_Posted;
    RoutineScheduler m_Routines;
    TweenScheduler m_Tweens;
};

// Keeps one piece of frame work running for as long as it lives.
class FrameLoop::Connection {
public:
    Connection() = default;
    Connection(Connection&&) = default;
    Connection& operator=(Connection&&) = default;
    void Disconnect() { m_Work.reset(); }

private:
    friend class FrameLoop;
    explicit Connection(std::shared_ptr<Work> work) : m_Work(std::move(work)) {}
    std::shared_ptr<Work> m_Work;
};
