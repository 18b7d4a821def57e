#include "ar/dodge/DodgeScore.h"

#include <algorithm>
#include <utility>

static constexpr int PointsOfAThing = 10;
static constexpr int RageOfAStar = 3;
static constexpr double ProtectionSeconds = 1;

DodgeScore::Change DodgeScore::Add(DodgeThing thing) {
    switch (thing) {
        case DodgeThing::Star:
            ++m_Stars;
            ++m_Combo;
            m_Rage += RageOfAStar;
            return Gain();
        case DodgeThing::Shield:
            return std::exchange(m_HasShield, true) ? Gain() : Change::None;
        case DodgeThing::Battery:
            if (m_Lives >= MostLives) return Gain();
            ++m_Lives;
            return Change::None;
        case DodgeThing::Bomb:
        case DodgeThing::Obstacle:
            break;
    }
    m_Combo = 0;
    if (!std::exchange(m_Protected, true)) TakeHit();
    return Change::Down;
}

DodgeScore::Change DodgeScore::Gain() {
    m_Points += PointsOfAThing;
    return Change::Up;
}

void DodgeScore::TakeHit() {
    if (std::exchange(m_HasShield, false)) return;
    m_Points = std::max(0, m_Points - PointsOfAThing);
    --m_Lives;
}

// The second counts from the last end of a protection, not from the hit: whoever was not hit for a while is protected
// until the next frame only.
void DodgeScore::EndProtection(double now) {
    if (!m_Protected || now - m_ProtectionEnded < ProtectionSeconds) return;
    m_ProtectionEnded = now;
    m_Protected = false;
}
