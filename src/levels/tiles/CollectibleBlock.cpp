/*
 * Runs a pickup: the first contact with the drone sets m_InteractComplete and starts the
 * subclass's animation, and its end switches the node off before OnCollected runs.
 */
#include "levels/tiles/CollectibleBlock.h"

#include "engine/scene/Collider.h"
#include "engine/scene/NodeTween.h"
#include "levels/tiles/LevelSounds.h"

void CollectibleBlock::InitializeProperties() {
    Block::InitializeProperties();
    // An animation still running would switch the node off again when it completes.
    Tween::KillAll(&GetNode());
    GetNode().SetActive(true);
}

void CollectibleBlock::OnContactEnter(Collider& other) {
    if (!m_Drone || m_InteractComplete || &other.GetNode() != m_Drone.Get()) return;
    m_InteractComplete = true;
    SoundExtension::PlaySound(LevelSounds::Collected);
    CollectionAnimation().SetTarget(&GetNode(), GetNode().Life()).OnComplete([this] {
        GetNode().SetActive(false);
        OnCollected();
    });
}

Tween CollectibleBlock::Swell() { return NodeTween::ScaleTo(GetNode(), m_Origin.scale * 1.3f, StepSeconds); }
Tween CollectibleBlock::Shrink() { return NodeTween::ScaleTo(GetNode(), {}, StepSeconds); }
