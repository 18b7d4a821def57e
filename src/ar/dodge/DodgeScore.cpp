#include "ar/dodge/DodgeScore.h"

#include <algorithm>

static constexpr int PointsOfAThing = 10;
static constexpr int RageOfAStar = 3;
static constexpr double ProtectionSeconds = 1;

DodgeScore::Change DodgeScore::Add(const DodgeTouch& touch) {
    Change change = Change::None;
    const auto gain = [&](int things) {
        m_Points += PointsOfAThing * things;
        change = Change::Up;
    };
    if (touch.stars > 0) {
        gain(touch.stars);
        m_Stars += touch.stars;
        m_Rage += RageOfAStar;
        ++m_Combo;
    }
    if (touch.shields > 0) {
        if (m_Shields > 0) {
            gain(touch.shields);
        } else {
            m_Shields += touch.shields;
        }
    }
    if (touch.batteries > 0) {
        if (m_Lives < MostLives) {
            m_Lives += touch.batteries;
        } else {
            gain(touch.batteries);
        }
    }
    if (touch.bombs > 0 || touch.obstacles > 0) {
        change = Change::Down;
        m_Combo = 0;
        if (!m_Protected) {
            const int shields = m_Shields;
            if (shields < 1) {
                Lose(touch.bombs + touch.obstacles);
            } else {
                m_Shields = std::max(0, shields - touch.bombs);
                if (m_Shields >= 1) {
                    m_Shields = std::max(0, m_Shields - touch.obstacles);
                } else {
                    Lose(touch.obstacles);
                }
            }
            m_Protected = true;
        }
    }
    m_Points = std::max(0, m_Points);
    return change;
}

void DodgeScore::Lose(int lives) {
    m_Points -= PointsOfAThing * lives;
    m_Lives -= lives;
}

// The second counts from the last end of a protection, not from the hit: whoever was not hit for a while is protected
// until the next frame only.
void DodgeScore::EndProtection(double now) {
    if (!m_Protected || now - m_ProtectionEnded < ProtectionSeconds) return;
    m_ProtectionEnded = now;
    m_Protected = false;
}
