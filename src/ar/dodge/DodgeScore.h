#pragma once

// What the virtual drone touched. One event carries one thing.
struct DodgeTouch {
    int stars = 0;
    int batteries = 0;
    int shields = 0;
    int bombs = 0;
    int obstacles = 0;
};

// The points and lives of one run.
class DodgeScore {
public:
    static constexpr int MostLives = 3;
    static constexpr int RageOfABoom = 100;

    enum class Change { None, Up, Down };
    Change Add(const DodgeTouch& touch);
    void AddSecond() { ++m_Points, ++m_Rage; }
    void EndProtection(double now);  // once a frame: a hit protects from more for a moment
    void ResetCombo() { m_Combo = 0; }
    void UseRage() { m_Rage = 0; }

    int Points() const { return m_Points; }
    int Stars() const { return m_Stars; }
    int Shields() const { return m_Shields; }
    int Lives() const { return m_Lives; }
    int Combo() const { return m_Combo; }  // stars in a row
    int Rage() const { return m_Rage; }

private:
    void Lose(int lives);

    int m_Points = 0;
    int m_Stars = 0;
    int m_Shields = 0;
    int m_Lives = MostLives;
    int m_Combo = 0;
    int m_Rage = 0;
    bool m_Protected = false;
    double m_ProtectionEnded = 0;  // the last time
};
