#pragma once
#include "levels/world/Block.h"

class Tween;

// A thing that the drone collects by flying into it, once a run. It never stands in the way.
class CollectibleBlock : public Block {
public:
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction, bool&) override {}
    void OnContactEnter(Collider& other) override;

protected:
    static constexpr float StepSeconds = 0.7f;  // of an animation

    // Returns what runs until the thing is gone.
    virtual Tween CollectionAnimation() = 0;
    virtual void OnCollected() {}  // it is gone

    Tween Swell();
    Tween Shrink();
};
