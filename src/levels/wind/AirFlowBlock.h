#pragma once
#include "levels/wind/PushingBlock.h"

#include <array>

// An air flow: it blows ahead over two cells and takes the drone along to the third.
class AirFlowBlock : public PushingBlock {
public:
    bool Interactive() const override { return DroneHeight() <= MaxInteractionHeight(); }
    void InitializeProperties() override;

protected:
    void InteractionAnimation() override;

private:
    void TweenMove(const QVector3D& entry);

    std::array<QVector3D, 3> m_AffectedBlocks;  // cells
};
