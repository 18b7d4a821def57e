#pragma once
#include <mutex>
#include <QDateTime>

// Steady time for whatever elapses, wall time for texts and for moments that peers are told. Read from any thread.
class Clock {
public:
    virtual ~Clock() = default;
    virtual double Seconds() const = 0;  // steady; only differences mean something
    virtual QDateTime Now() const = 0;   // local wall time, which the user may set at any moment

    static Clock& System();
};

// A clock that stands still until a test moves it.
class ManualClock : public Clock {
public:
    double Seconds() const override;
    QDateTime Now() const override;
    void Advance(double seconds);  // both times
    void SetNow(const QDateTime& now);

private:
    mutable std::mutex m_Mutex;
    double m_Seconds = 0;
    QDateTime m_Now{QDate(2026, 9, 1), QTime(8, 0)};
};
