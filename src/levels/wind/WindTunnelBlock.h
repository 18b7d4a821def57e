#pragma once
#include "levels/wind/PushingBlock.h"

// A wind tunnel: it lifts the drone to its ceiling.
class WindTunnelBlock : public PushingBlock {
public:
    bool Interactive() const override;
    void OnStart() override;

protected:
    void InteractionAnimation() override;

private:
    void TweenMove();
};
