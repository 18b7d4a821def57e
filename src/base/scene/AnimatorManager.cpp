/*
 * Starts states of an animator and watches them for their end. Play and CrossFade note a callback
 * for the layer before starting the state; OnUpdate compares the notes with what the animator
 * really plays and calls back once. A layer holds one note at a time, so a new callback replaces
 * the older one.
 */
#include "base/scene/AnimatorManager.h"

#include "base/timing/CoroutineUtility.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Node.h"

#include <utility>

Animator* AnimatorManager::GetAnimator() const { return GetNode().Get<Animator>(); }

void AnimatorManager::CallBackAtEnd(const QString& name, int layer, std::function<void()> callback, float lastTime) {
    if (!callback) return;
    m_StateInfos.resize(GetAnimator()->LayerCount());
    // A layer the animator doesn't have makes at() throw.
    m_StateInfos.at(layer) = {name, lastTime, std::move(callback)};
}

void AnimatorManager::Play(const QString& name, int layer, std::function<void()> callback, float lastTime) {
    if (!GetAnimator() || name.isEmpty()) return;
    CallBackAtEnd(name, layer, std::move(callback), lastTime);
    GetAnimator()->Play(name, layer);
}

void AnimatorManager::CrossFade(const QString& name, float transionTime, int layer, std::function<void()> callback,
                                float lastTime) {
    if (!GetAnimator() || name.isEmpty()) return;
    CallBackAtEnd(name, layer, std::move(callback), lastTime);
    GetAnimator()->CrossFade(name, transionTime, layer);
}

void AnimatorManager::OnUpdate(float) {
    for (int layer = 0; layer < int(m_StateInfos.size()); ++layer) {
        const LayerStateInfo& info = m_StateInfos[layer];
        // During a transition the current state is still the one being left, so the layer has to
        // wait.
        if (info.stateName.isEmpty() || GetAnimator()->NextState(layer)) continue;
        const Animator::StateInfo state = GetAnimator()->CurrentState(layer);
        // The time left in seconds: a state of 2 s at 0.9 has 0.2 s left, which is soon enough for
        // a lastTime of 0.2 or more. If another state plays, the note is kept.
        if (state.name != info.stateName || (1 - state.normalizedTime) * state.length > info.lastTime) continue;
        // Cleared before the call, or a note that the callback makes for this layer would be wiped
        // out.
        const auto callback = std::exchange(m_StateInfos[layer], {}).callback;  // it may ask for the next one
        callback();
    }
}

void AnimatorManager::SetLayerWeight(int layer, float weight, float duration) {
    if (!GetAnimator()) return;
    GetAnimator()->SetLayerWeight(layer, weight);
    // Without a duration the weight stays until it is set again.
    if (duration <= 0) return;
    CoroutineUtility::WaitSeconds(this, duration, [this, layer] { GetAnimator()->SetLayerWeight(layer, 0); });
}

float AnimatorManager::GetNormallizeTime(int layer) const {
    return GetAnimator() ? GetAnimator()->CurrentState(layer).normalizedTime : 0;
}

bool AnimatorManager::IsStateName(const QString& name, int layer) const {
    if (!GetAnimator()) return false;
    const auto next = GetAnimator()->NextState(layer);
    return GetAnimator()->CurrentState(layer).name == name || (next && next->name == name);
}
