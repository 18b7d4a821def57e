/*
 * Holds what tiles that push the drone share: the last command, its direction and the steps left
 * over. Commands set this state, UpdateInteractionPerformance calls the subclass's
 * InteractionAnimation while no push is running, and FireDroneMoveStepsEventArgs hands the
 * remaining steps on.
 */
#include "levels/wind/PushingBlock.h"

#include "programming/protocol/ValueParsers.h"

#include <algorithm>

void PushingBlock::Listen(EventSubscriptions& events) {
    events.Subscribe(this, &PushingBlock::OnUpdateLevelSteps);
    events.Subscribe(this, &PushingBlock::OnEmbedCommand);
}

void PushingBlock::InitializeProperties() {
    BlockGroup::InitializeProperties();
    m_Tween.Kill();
    m_MoveCommands = MoveCommandsFunctionName::None;
    m_Direction = Direction::Forward;
    m_Steps = 0;
    m_Interacting = false;
    m_DroneBefore.reset();
}

// Kept for HasReached, which checks the way flown since then.
void PushingBlock::OnUpdate(float, float) { m_DroneBefore = m_Drone->Position(); }

// Only moves over the grid go on behind the tile.
void PushingBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    m_MoveCommands = e.MoveCommands;
    m_Direction = DirectionParse(e.LevelFunctionData.Direction);
    if (m_MoveCommands != MoveCommandsFunctionName::HorizontalMovement) m_Steps = 0;
    OnCommand(e.LevelFunctionData);
}

void PushingBlock::UpdateInteractionPerformance(Direction direction, bool& keepMoving) {
    if (direction == Direction::Forward) return;
    keepMoving = true;
    if (m_Drone && !m_Interacting) InteractionAnimation();
}

// Measures the cell's distance to the way, not just to the drone, so a fast drone can't skip a
// cell between two frames. From (0, 0) to (1, 0), a cell at (0.5, 0.03) is 0.03 away and counts.
// Without movement, part is 0 and the plain distance decides.
bool PushingBlock::HasReached(const QVector3D& cell) const {
    static constexpr float Tolerance = 0.05f;
    const QVector2D drone(m_Drone->Position().x(), m_Drone->Position().z());
    const QVector3D before = m_DroneBefore.value_or(m_Drone->Position());
    const QVector2D way = drone - QVector2D(before.x(), before.z());
    const QVector2D toCell = drone - QVector2D(cell.x(), cell.z());
    const float length = way.lengthSquared();
    const float part = length > 0 ? std::clamp(QVector2D::dotProduct(toCell, way) / length, 0.f, 1.f) : 0;
    return (toCell - way * part).length() <= Tolerance;
}

void PushingBlock::FireDroneMoveStepsEventArgs() {
    // Emptied as it is read, so the same steps aren't sent twice.
    const int steps = std::exchange(m_Steps, 0);
    GameEntry::Event().Fire(this, std::make_unique<DroneMoveStepsEventArgs>(steps, false, m_Direction));
}
