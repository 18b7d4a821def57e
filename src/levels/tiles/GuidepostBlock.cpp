/*
 * Takes a flight command for this post and carries it out in the next OnUpdate. The command must
 * name this block's hash code and the kind of move that the template gave the post; it then stores
 * the target and sets m_Interacting. Both kinds of flight go through StartFlight, which watches
 * the drone's surroundings on the way and reports completion.
 */
#include "levels/tiles/GuidepostBlock.h"

#include "engine/scene/NodeTween.h"
#include "engine/scene/World.h"
#include "levels/world/BezierUtility.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

#include <algorithm>
#include <stdexcept>

using namespace LevelGameUtility;

static MoveCommandsFunctionName ReadMoveCommands(const OrderedJson& json) {
    const QString name = ToText(json);
    if (name == "MoveToPoint") return MoveCommandsFunctionName::MoveToPoint;
    if (name == "MoveByEllipticCurve") return MoveCommandsFunctionName::MoveByEllipticCurve;
    // A template with another name fails here, while it is read, and not later in flight.
    throw std::invalid_argument(json.dump() + " is no command of a guidepost");
}

std::vector<TemplateValue> GuidepostBlock::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_MoveCommands = ReadMoveCommands(json); };
    return Join(Block::TemplateValues(), {{"moveCommands", read}});
}

void GuidepostBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &GuidepostBlock::OnEmbedCommand); }

void GuidepostBlock::InitializeProperties() {
    Block::InitializeProperties();
    m_Flight.Kill();
    m_Interacting = false;
}

void GuidepostBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    // No answer for a command meant for another block: a completion event from here would end a
    // command that this post doesn't carry out.
    if (e.LevelFunctionData.BlockHashCode != BlockHashCode(GetNode())) return;
    const bool activates = e.EmbedCommands == LevelEmbedCommandsFunctionName::ActivateGuidepost;
    if (e.MoveCommands != m_MoveCommands || !activates) return FireInteractiveCompleteEventArgs(false, false);
    m_Interacting = true;
    m_TargetPosition = VectorParse(e.LevelFunctionData.Position);
    m_ClockWise = e.LevelFunctionData.ClockWise;
}

void GuidepostBlock::OnUpdate(float, float) {
    // The exchange clears the flag before the flight starts, so one command gives one flight.
    if (!std::exchange(m_Interacting, false)) return;
    if (m_MoveCommands == MoveCommandsFunctionName::MoveToPoint) {
        MoveToPoint();
    } else {
        MoveByEllipticCurve();
    }
}

// The longest axis sets the time: an offset of (1, -3, 2) takes 3 * SecondsAUnit, as if the three
// moves ran side by side.
static float Duration(const QVector3D& offset) {
    return SecondsAUnit * std::max({std::abs(offset.x()), std::abs(offset.y()), std::abs(offset.z())});
}

void GuidepostBlock::MoveToPoint() {
    const QVector3D& offset = m_TargetPosition;
    QVector3D target = m_Drone->Position() + offset.x() * m_Drone->Right() + offset.y() * m_Drone->Forward() +
                       offset.z() * m_Drone->Up();
    // Only the height is limited. The time below still comes from the whole offset, so a climb cut
    // short here is a slower one.
    target.setY(std::clamp(target.y(), LowestFlight, HighestFlight));
    StartFlight(NodeTween::MoveTo(*m_Drone, target, Duration(offset)));
}

void GuidepostBlock::MoveByEllipticCurve() {
    const auto path = BezierUtility::GetEllipticPath(*m_Drone, m_TargetPosition, m_ClockWise);
    StartFlight(NodeTween::FlyAlong(*m_Drone, path, Duration(m_TargetPosition)));
}

// Whatever the flight comes upon ends it, and the command with it. The drone may still be on its way back to the grid
// when the map is gone.
void GuidepostBlock::StartFlight(const Tween& flight) {
    const auto complete = [self = Ref(this)] {
        if (self) self->FireInteractiveCompleteEventArgs(false, false);
    };
    m_Flight.Play(flight.OnUpdate([this, complete] { CheckDroneAround(*m_Drone, complete); }).OnComplete(complete));
}

GuidepostBlock* LevelGameUtility::HasNearestGuidepost(const Node& drone) {
    const QVector3D position = drone.Position();
    for (GuidepostBlock* guidepost : drone.GetWorld().Root().GetAllInChildren<GuidepostBlock>()) {
        const QVector3D way = position - guidepost->Position();
        // Nearly exact over the ground, generous in height: 0.01 off in both x and z gives 0.014
        // and counts, but a drone 0.3 above the post doesn't. The first match is returned.
        if (QVector2D(way.x(), way.z()).length() <= 0.02f && std::abs(way.y()) <= 0.275f) return guidepost;
    }
    return nullptr;
}
