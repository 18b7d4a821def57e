/*
 * Carries the drone to the middle of the tile and then straight up to the ceiling, after which it
 * flies the rest of its steps. m_Interacting covers both motions, from InteractionAnimation until
 * the lift in TweenMove has ended.
 */
#include "levels/wind/WindTunnelBlock.h"

#include "engine/scene/Look.h"
#include "engine/scene/NodeTween.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

void WindTunnelBlock::OnStart() {
    if (Look* look = GetNode().Get<Look>()) look->SetValue("ceiling", MaxInteractionHeight() - Position().y());
}

// A drone that hangs below the ceiling by a rounding error has been lifted.
bool WindTunnelBlock::Interactive() const {
    // With the ceiling at 3, a drone at 2.9995 is not lifted again, but one at 2.99 is.
    constexpr float Tolerance = 0.001f;
    return DroneHeight() < MaxInteractionHeight() - Tolerance && HasReached(Position());
}

void WindTunnelBlock::InteractionAnimation() {
    if (!Interactive()) return;
    m_Interacting = true;
    SoundExtension::PlaySound(LevelSounds::Wind);
    // The callback may outlive the tile, so it holds a Ref and does nothing once that is empty.
    LevelGameUtility::TweenMoveAndRotate(*m_Drone, m_MoveCommands, [self = Ref(this)] {
        if (self) self->TweenMove();
    });
}

void WindTunnelBlock::TweenMove() {
    const QVector3D target(Position().x(), MaxInteractionHeight(), Position().z());
    // The time grows with the distance, so the drone rises at the same speed from any height.
    const float duration = LevelGameUtility::SecondsAUnit * (target.y() - DroneHeight());
    m_Tween.Play(NodeTween::MoveTo(*m_Drone, target, duration).OnComplete([this] {
        m_Interacting = false;
        FireDroneMoveStepsEventArgs();
    }));
}
