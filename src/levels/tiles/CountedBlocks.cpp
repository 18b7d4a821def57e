/*
 * Moves a collected thing from its origin to a counter on the screen while it shrinks. Each update
 * of the shrinking tween calls ArcuteMove, which works out the whole arc anew, so a moving camera
 * shifts the end point too.
 */
#include "levels/tiles/CountedBlocks.h"

#include "engine/frame/FrameLoop.h"
#include "engine/frame/Tween.h"
#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "levels/world/LevelGameUtility.h"

#include <algorithm>

static QVector3D TurnAndStretch(const QVector3D& from, const QVector3D& to, float part) {
    const QQuaternion turn = QQuaternion::slerp({}, QQuaternion::rotationTo(from, to), part);
    return turn.rotatedVector(from.normalized()) * Mix(from.length(), to.length(), part);
}

void CountedBlock::InitializeProperties() {
    CollectibleBlock::InitializeProperties();
    m_Delta = 0;
}

void CountedBlock::ArcuteMove(const QPointF& counter) {
    const Camera* camera = GetNode().GetWorld().MainCamera();
    if (!camera) return;
    // Frame time, not tween time, and it must start from 0 in each run. The factor 2 below ends
    // the arc after 0.5 seconds, within the 0.7 of the shrinking.
    m_Delta += FrameLoop::Current().Time().deltaTime;
    const QVector3D start = m_Origin.position;
    const float depth = start.distanceToPoint(camera->GetNode().Position());
    const QVector3D end = camera->ScreenToWorld({float(counter.x()), float(counter.y()), depth});
    // One unit off the midpoint: from the midpoint itself the two arms would be exactly opposite,
    // and the turn between them would have no definite axis.
    const QVector3D centre = (start + end) / 2 - QVector3D(1, 0, 0);
    GetNode().SetPosition(centre + TurnAndStretch(start - centre, end - centre, std::min(2 * m_Delta, 1.f)));
}

Tween DiamondBlock::CollectionAnimation() {
    return Shrink().SetEase(Ease::OutQuad).OnUpdate([this] { ArcuteMove(LevelGameUtility::DiamondWorldPoint); });
}

Tween BackpackBlock::CollectionAnimation() {
    const Tween leave = Shrink().OnUpdate([this] { ArcuteMove(LevelGameUtility::BackpackWorldPoint); });
    return Sequence::Create().Append(Swell()).Append(leave);
}
