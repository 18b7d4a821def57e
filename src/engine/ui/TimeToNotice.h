#pragma once
#include "engine/frame/Now.h"

// A button has begun to do something else, and the user can't have noticed yet: who taps it, or still holds it, means
// what it did before.
class TimeToNotice {
public:
    void Begin(double seconds = 2) { m_End = SteadySeconds() + seconds; }
    bool IsOver() const { return SteadySeconds() >= m_End; }

private:
    double m_End = 0;
};
