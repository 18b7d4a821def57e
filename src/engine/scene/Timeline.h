#pragma once
#include "engine/scene/AnimatedPose.h"
#include "engine/scene/Behaviour.h"

// Plays one clip when told to, such as a door that opens, and keeps its last pose until it is stopped.
class Timeline : public Behaviour {
public:
    explicit Timeline(AnimationClip clip = {}) : m_Clip(std::move(clip)) {}
    void Read(const OrderedJson& values) override { m_Clip = AnimationClip::FromJson(values); }

    void Play();  // from the start
    void Stop();  // puts everything back to how it stood before
    bool Playing() const { return m_Playing; }

    void OnUpdate(float deltaTime) override;

private:
    AnimationClip m_Clip;
    AnimatedPose m_Pose;
    float m_Time = 0;
    bool m_Playing = false;
};
