#pragma once
#include "engine/scene/Behaviour.h"

#include <functional>
#include <QString>
#include <vector>

class Animator;

// Plays the states of its node's animator and can call back shortly before one ends.
class AnimatorManager : public Behaviour {
public:
    // `callback` runs `lastTime` seconds before the state ends. Without one, an older one of that layer stays in force.
    void Play(const QString& name, int layer = 0, std::function<void()> callback = {}, float lastTime = 0);
    void CrossFade(const QString& name, float transionTime, int layer = 0, std::function<void()> callback = {},
                   float lastTime = 0);

    void SetLayerWeight(int layer, float weight, float duration = 0);  // falls to 0 after the duration, if there is one
    float GetNormallizeTime(int layer) const;
    bool IsStateName(const QString& name, int layer) const;  // of the current state, or of the one that fades in

    void OnUpdate(float deltaTime) override;

private:
    struct LayerStateInfo {
        QString stateName;
        float lastTime;
        std::function<void()> callback;
    };
    Animator* GetAnimator() const;
    void CallBackAtEnd(const QString& name, int layer, std::function<void()> callback, float lastTime);

    std::vector<LayerStateInfo> m_StateInfos;  // by layer
};
