/*
 * Lands the drone on the tile in two steps. The Apron command only sets a flag; the next
 * interaction update in a direction other than Forward spends that flag and starts the descent. A
 * command given out of reach completes at once with two false values, while a landing completes
 * with two true ones when the descent ends.
 */
#include "levels/tiles/ApronBlock.h"

#include "engine/scene/NodeTween.h"
#include "levels/world/LevelGameUtility.h"

void ApronBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &ApronBlock::OnEmbedCommand); }

void ApronBlock::InitializeProperties() {
    Block::InitializeProperties();
    m_Landing.Kill();
    m_LandingCommand = false;
}

void ApronBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    if (e.MoveCommands != MoveCommandsFunctionName::Apron) return;
    if (Interactive()) {
        m_LandingCommand = true;
    } else {
        FireInteractiveCompleteEventArgs(false, false);
    }
}

void ApronBlock::UpdateInteractionPerformance(Direction direction, bool& keepMoving) {
    if (direction == Direction::Forward) return;
    keepMoving = false;
    ApronInteractionAnimation();
}

void ApronBlock::ApronInteractionAnimation() {
    constexpr float HalfHeight = 0.03f, BasketHeight = 0.2f;
    if (!m_LandingCommand || m_InteractComplete) return;
    m_InteractComplete = true;
    m_LandingCommand = false;

    const float height = HalfHeight + (LevelGameUtility::GrabbingFruitBasket ? BasketHeight : 0);
    const QVector3D target = Position() + QVector3D(0, height, 0);
    Tween::KillAll(m_Drone.Get());
    // The time grows with the distance: from twice as far above, the descent takes twice as long.
    const float duration = LevelGameUtility::SecondsAUnit * m_Drone->Position().distanceToPoint(target);
    m_Landing.Play(NodeTween::MoveTo(*m_Drone, target, duration).OnComplete([this] {
        FireInteractiveCompleteEventArgs(true, true);
    }));
}
