#pragma once
#include "engine/scene/AnimatedPose.h"
#include "engine/scene/Behaviour.h"

#include <optional>

// Plays clips on the nodes below its own: one state at a time in each layer, and each layer over the ones before it as
// far as its weight goes. The first state of a layer plays from the start.
class Animator : public Behaviour {
public:
    struct State {
        QString name;
        AnimationClip clip;
    };
    struct StateInfo {
        QString name;
        float length;          // seconds
        float normalizedTime;  // in lengths of the clip; goes on beyond 1
    };

    // "layers": [{ "weight": 1, "states": { "Hover": { "clip": {…} } } }]
    void Read(const OrderedJson& values) override;
    void AddLayer(std::vector<State> states, float weight = 1);  // at least one state
    int LayerCount() const { return int(m_Layers.size()); }

    // An unknown state is logged and changes nothing.
    void Play(const QString& state, int layer = 0);                       // from its start; shows at once
    void CrossFade(const QString& state, float duration, int layer = 0);  // duration in lengths of the current state
    StateInfo CurrentState(int layer = 0) const;
    std::optional<StateInfo> NextState(int layer = 0) const;  // while one state fades into another

    float LayerWeight(int layer) const { return m_Layers.at(layer).weight; }
    void SetLayerWeight(int layer, float weight) { m_Layers.at(layer).weight = weight; }

    void OnUpdate(float deltaTime) override;

private:
    struct Playing {
        size_t state = 0;
        float time = 0;
    };
    struct Layer {
        std::vector<State> states;
        float weight;
        Playing current;
        std::optional<Playing> next;
        float fadeTime = 0;
        float fadeDuration = 0;
    };
    std::optional<size_t> FindState(const Layer& layer, const QString& name) const;
    static StateInfo InfoOf(const Layer& layer, const Playing& playing);
    void Apply();

    std::vector<Layer> m_Layers;
    AnimatedPose m_Pose;
};
