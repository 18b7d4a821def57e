#pragma once

// Lets something happen at most five times a second, the first time at once.
class Pace {
public:
    bool IsDue(double elapsed) {
        m_Waited += elapsed;
        if (m_Waited < IntervalSeconds) return false;
        m_Waited = 0;
        return true;
    }
    void Reset() { m_Waited = IntervalSeconds; }

private:
    static constexpr double IntervalSeconds = 0.2;
    double m_Waited = IntervalSeconds;
};
