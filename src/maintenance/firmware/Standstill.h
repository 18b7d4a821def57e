#pragma once
#include "engine/frame/Now.h"

// Notices when a number has stayed the same for too long, such as the bytes that have come.
class Standstill {
public:
    explicit Standstill(double patience) : m_Patience(patience) {}  // seconds

    bool Lasts(double number) {
        const double now = SteadySeconds();
        if (std::exchange(m_Number, number) != number) m_Since = now;
        return now - m_Since >= m_Patience;
    }
    void Restart() { m_Number.reset(); }

private:
    const double m_Patience;
    std::optional<double> m_Number;
    double m_Since = 0;
};
