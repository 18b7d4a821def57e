#pragma once
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Clock.h"

// The log for errors that anyone on the network can cause: one line a second at most, so that nobody fills it.
class StrangerLog {
public:
    explicit StrangerLog(const Clock& clock) : m_Clock(clock) {}

    template <class... Arguments>
    void Error(const QString& format, const Arguments&... arguments) {
        if (m_Clock.Seconds() < m_NextTime) return;
        m_NextTime = m_Clock.Seconds() + 1;
        Log::Error(Format(format, arguments...));
    }

private:
    const Clock& m_Clock;
    double m_NextTime = -1e9;
};
