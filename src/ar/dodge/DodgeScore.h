#pragma once

// What the virtual drone may touch.
enum class DodgeThing { Star, Battery, Shield, Bomb, Obstacle };

// The points and lives of one run.
class DodgeScore {
public:
    static constexpr int MostLives = 3;
    static constexpr int RageOfABoom = 100;

    enum class Change { None, Up, Down };
    Change Add(DodgeThing thing);
    void AddSecond() { ++m_Points, ++m_Rage; }
    void EndProtection(double now);  // once a frame: a hit protects from more for a moment
    void ResetCombo() { m_Combo = 0; }
    void UseRage() { m_Rage = 0; }

    int Points() const { return m_Points; }
    int Stars() const { return m_Stars; }
    bool HasShield() const { return m_HasShield; }
    int Lives() const { return m_Lives; }
    int Combo() const { return m_Combo; }  // stars in a row
    int Rage() const { return m_Rage; }

private:
    Change Gain();
    void TakeHit();

    int m_Points = 0;
    int m_Stars = 0;
    bool m_HasShield = false;
    int m_Lives = MostLives;
    int m_Combo = 0;
    int m_Rage = 0;
    bool m_Protected = false;
    double m_ProtectionEnded = 0;  // the last time
};
