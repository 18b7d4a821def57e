/*
 * Carries a drone that reaches the first or second cell on to the third. The cells start at the
 * tile itself and follow its forward direction. m_Interacting stays set from the catch until the
 * end of the flight, which keeps the base class from starting another.
 */
#include "levels/wind/AirFlowBlock.h"

#include "engine/scene/NodeTween.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

void AirFlowBlock::InitializeProperties() {
    PushingBlock::InitializeProperties();
    for (int i = 0; i < int(m_AffectedBlocks.size()); ++i) {
        m_AffectedBlocks[i] = Position() + GetNode().Forward() * LevelGameUtility::HorizontalStep * i;
    }
}

void AirFlowBlock::InteractionAnimation() {
    if (!Interactive()) return;
    for (const QVector3D& entry : {m_AffectedBlocks[0], m_AffectedBlocks[1]}) {
        if (!HasReached(entry)) continue;
        m_Interacting = true;
        SoundExtension::PlaySound(LevelSounds::Wind);
        LevelGameUtility::TweenMoveAndRotate(*m_Drone, m_MoveCommands, [self = Ref(this), entry] {
            if (self) self->TweenMove(entry);
        });
        return;
    }
}

void AirFlowBlock::TweenMove(const QVector3D& entry) {
    const QVector3D& end = m_AffectedBlocks.back();
    // Only x and z come from the cell; the drone keeps its height.
    const QVector3D target(end.x(), DroneHeight(), end.z());
    // Timed from the cell, not from the drone: the first cell takes twice as long as the second.
    const float duration = LevelGameUtility::SecondsAUnit * entry.distanceToPoint(end);
    m_Tween.Play(NodeTween::MoveTo(*m_Drone, target, duration).OnComplete([this] {
        m_Interacting = false;
        FireDroneMoveStepsEventArgs();
    }));
}
