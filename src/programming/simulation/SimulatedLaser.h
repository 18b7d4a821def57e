#pragma once
#include "engine/frame/Tween.h"

class Node;

// The laser of a simulated drone: bolts of light that fly out ahead, one after the other.
class SimulatedLaser {
public:
    explicit SimulatedLaser(Node& beam) : m_Beam(beam) {}

    void SetFrequency(int shotsASecond);                          // fires from now on, and single shots take this pace
    void FireLaser(std::function<void()> done);                   // once; ends all others
    void FireLaser(float duration, int shots, int shotsASecond);  // beside a motion that takes this long
    void StopLaser();
    void TogglePause();

private:
    Tween Fire(int shots, int shotsASecond);

    Node& m_Beam;
    int m_Frequency = 1;
};
