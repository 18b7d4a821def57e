#include "engine/frame/Clock.h"

#include <chrono>
#include <cmath>

namespace {
class SystemClock : public Clock {
public:
    double Seconds() const override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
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
