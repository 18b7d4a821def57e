#include "programming/simulation/SimulatedLaser.h"

#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

#include <algorithm>

void SimulatedLaser::SetFrequency(int shotsASecond) {
    m_Frequency = std::max(shotsASecond, 1);
    Fire(Tween::Forever, m_Frequency);
}

void SimulatedLaser::FireLaser(std::function<void()> done) { Fire(1, m_Frequency).OnComplete(std::move(done)); }

void SimulatedLaser::FireLaser(float duration, int shots, int shotsASecond) {
    shotsASecond = std::max(shotsASecond, 1);
    const float shotsInTime = duration * shotsASecond;
    Fire(std::max(shots > shotsInTime ? int(shotsInTime) : shots, 1), shotsASecond);
}

void SimulatedLaser::StopLaser() {
    Tween::KillAll(&m_Beam);
    m_Beam.SetActive(false);
}

void SimulatedLaser::TogglePause() { Tween::TogglePauseAll(&m_Beam); }

Tween SimulatedLaser::Fire(int shots, int shotsASecond) {
    static constexpr float Range = 30;       // metres
    static constexpr float Travel = 0.475f;  // parts of the time from shot to shot
    static constexpr float TailDelay = 0.05f;
    StopLaser();
    m_Beam.SetActive(true);
    Look* bolt = m_Beam.Get<Look>();
    return Tween::Value(0.f, 1.f, 1.f / shotsASecond,
                        [bolt](float time) {
                            bolt->SetValue("head", std::clamp(time / Travel, 0.f, 1.f) * Range);
                            bolt->SetValue("tail", std::clamp((time - TailDelay) / Travel, 0.f, 1.f) * Range);
                        })
        .SetLoops(shots)
        .SetTarget(&m_Beam, m_Beam.Life());
}
