#include "engine/frame/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace {
class SystemClock : public Clock {
public:
    // Goes on while the device sleeps, as the clocks of its peers do.
    double Seconds() const override {
#ifdef CLOCK_BOOTTIME
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
#else
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
#endif
    }
    QDateTime Now() const override { return QDateTime::currentDateTime(); }
};
}  // namespace

Clock& Clock::System() {
    static SystemClock clock;
    return clock;
}

double ManualClock::Seconds() const {
    const std::lock_guard lock(m_Mutex);
    return m_Seconds;
}

QDateTime ManualClock::Now() const {
    const std::lock_guard lock(m_Mutex);
    return m_Now;
}

void ManualClock::Advance(double seconds) {
    const std::lock_guard lock(m_Mutex);
    m_Seconds += seconds;
    m_Now = m_Now.addMSecs(std::llround(seconds * 1000));
}

void ManualClock::SetNow(const QDateTime& now) {
    const std::lock_guard lock(m_Mutex);
    m_Now = now;
}
