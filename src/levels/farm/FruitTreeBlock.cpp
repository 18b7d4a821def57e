/*
 * Decides whether a command is the help that a fruit tree wants, shows the tending and counts it.
 * Weeding and deworming are done on a circle that the tree itself flies the drone along; the other
 * actions are done while the drone hovers. OnEmbedCommand picks out the commands meant for this
 * tree or its group, IsHelp checks action, radius, time and supplies, and PlayPropTween leads to
 * BeTended after the given seconds. HasNearestFruitTree goes through the trees of the world to
 * find the one that a command can be about.
 */
#include "levels/farm/FruitTreeBlock.h"

#include "base/timing/TweenUtility.h"
#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "engine/scene/NodeTween.h"
#include "engine/scene/World.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/BezierUtility.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

#include <map>
#include <numbers>
#include <stdexcept>

using namespace LevelGameUtility;
using enum LevelEmbedCommandsFunctionName;

static LevelEmbedCommandsFunctionName ReadAction(const OrderedJson& json) {
    static const std::map<QString, LevelEmbedCommandsFunctionName> names = {{"Weeding", Weeding},
                                                                            {"Deworming", Deworming},
                                                                            {"Irrigating", Irrigating},
                                                                            {"Fertilizing", Fertilizing},
                                                                            {"PickingFruit", PickingFruit}};
    const auto name = names.find(ToText(json));
    // An unknown name in the level's data throws here instead of leaving the tree with a need that
    // was never asked for.
    if (name == names.end()) throw std::invalid_argument(json.dump() + " is nothing that a tree wants");
    return name->second;
}

std::vector<TemplateValue> FruitTreeBlock::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_EmbedCommands = ReadAction(json); };
    return Join(FruitTreeBlockGroup::TemplateValues(), {{"embedCommands", read}});
}

// Derived from the need, so a tree answers to one kind of flight only. Commands of the other kind
// are dropped in OnEmbedCommand and passed over in HasNearestFruitTree.
MoveCommandsFunctionName FruitTreeBlock::MoveCommand() const {
    const bool isCircled = m_EmbedCommands == Weeding || m_EmbedCommands == Deworming;
    return isCircled ? MoveCommandsFunctionName::RotateAroundPoint : MoveCommandsFunctionName::Hovering;
}

void FruitTreeBlock::Initialize(Node& drone) {
    m_Canvas = GetNode().Find("Canvas");
    m_BubbleGroup = GetNode().Find("Canvas/Bubble");
    m_PropGroup = GetNode().Find("Canvas/Prop");
    m_EffectGroup = GetNode().Find("Effect");
    if (!HasParts()) Log::Error(GetNode().Name() + "的果树组件中的气泡、水壶、画布和特效已丢失!");
    FruitTreeBlockGroup::Initialize(drone);
}

void FruitTreeBlock::Listen(EventSubscriptions& events) {
    events.Subscribe(this, &FruitTreeBlock::OnEmbedCommand);
    events.Subscribe(this, &FruitTreeBlock::OnUpdateLevelGameSpeed);
    events.Subscribe(this, &FruitTreeBlock::OnInterruptCommand);
}

void FruitTreeBlock::Shutdown() {
    FruitTreeBlockGroup::Shutdown();
    m_BubbleTween.Kill();
}

void FruitTreeBlock::InitializeProperties() {
    FruitTreeBlockGroup::InitializeProperties();
    // Both are ended before the need is shown: a prop tween left running would call BeTended and
    // mark the reset tree as tended.
    m_PropTween.Kill();
    m_Circle.Kill();
    ShowNeed();
    // The event only tells of changes, so the speed that holds now is set here.
    SetPropSpeed(LevelGameSpeed);
}

// The bubble comes a little later than the island.
void FruitTreeBlock::ShowNeed() {
    static constexpr float BubbleDelay = 0.5f;
    if (Look* look = GetNode().Get<Look>()) look->SetValue("tended", false);
    // A delay left from an earlier call would show the bubble too early after this one.
    m_BubbleTween.Kill();
    if (!HasParts()) return;
    m_Canvas->SetActive(true);
    m_BubbleGroup->SetActive(false);
    m_PropGroup->SetActive(false);
    m_EffectGroup->SetActive(true);
    m_BubbleTween = TweenUtility::SingleTweenTo(BubbleDelay, [this] {
                        m_BubbleGroup->SetActive(true);
                    }).SetTarget(&GetNode(), GetNode().Life());
}

void FruitTreeBlock::SetPropSpeed(float speed) {
    Look* prop = m_PropGroup ? m_PropGroup->GetInChildren<Look>() : nullptr;
    if (prop) prop->SetValue("speed", speed);
}

void FruitTreeBlock::OnUpdateLevelGameSpeed(const EventSender&, const UpdateLevelGameSpeedEventArgs& e) {
    SetPropSpeed(e.GameSpeed);
}

void FruitTreeBlock::OnInterruptCommand(const EventSender&, const InterruptCommandEventArgs& e) {
    const bool isMeant =
        e.MoveCommands == MoveCommandsFunctionName::RotateAroundPoint && e.BlockHashCode == BlockHashCode(GetNode());
    // Only the circle that names this very tree puts it back to its untended state; a hover is not
    // affected.
    if (isMeant) ResetBlockProperties();
}

// ---- Being tended ----

void FruitTreeBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    const LevelFunctionData& command = e.LevelFunctionData;
    if (e.MoveCommands != MoveCommand() || !m_CenterBlock) return;
    // A command may name the tree or the centre of its group. By the centre's code all trees of
    // the group that want this kind of flight are reached.
    if (command.BlockHashCode != BlockHashCode(GetNode()) && command.BlockHashCode != BlockHashCode(*m_CenterBlock)) {
        return;
    }
    const bool isHelp = IsHelp(e);
    if (e.MoveCommands == MoveCommandsFunctionName::Hovering) {
        // No completion is fired for a hover, whether it helps or not; the tree only plays its
        // prop for as long as the command lasts.
        if (isHelp && !m_InteractComplete) PlayPropTween(command.Duration);
        return;
    }
    // A circle is always flown, or its command would never end.
    if (isHelp && m_InteractComplete) return FireInteractiveCompleteEventArgs(false, false);
    // A circle with the wrong action or radius is still flown, but without the prop, so the tree
    // stays untended. A fitting one hands its seconds on, turns included, as the time that the
    // prop works.
    const float duration = RotateAroundPoint(command.Radius, command.ClockWise);
    if (isHelp) PlayPropTween(duration);
}

bool FruitTreeBlock::IsHelp(const EmbedCommandEventArgs& e) const {
    static constexpr int HoverSeconds = 3;
    if (e.EmbedCommands != m_EmbedCommands) return false;
    if (MoveCommand() == MoveCommandsFunctionName::RotateAroundPoint) {
        // The fraction is cut off, as it is in RotateAroundPoint: a radius of 1.9 counts as 1 and
        // is flown as 1.
        return int(e.LevelFunctionData.Radius) == m_Radius;
    }
    // Any time from 3 up to but not including 4 seconds is accepted, as the fraction is cut off
    // here too.
    if (int(e.LevelFunctionData.Duration) != HoverSeconds) return false;
    // Only irrigating needs drops and only fertilizing needs manure; picking fruit needs neither.
    return (m_EmbedCommands != Irrigating || CurrentDropNumbers > 0) &&
           (m_EmbedCommands != Fertilizing || CurrentManureNumbers > 0);
}

void FruitTreeBlock::PlayPropTween(float duration) {
    // Set at the start, so a second command during the tending does not start it again. It comes
    // before the check for parts, so a tree without them is complete as well.
    m_InteractComplete = true;
    if (!HasParts()) return Log::Error(GetNode().Name() + "的果树组件中的气泡、水壶、画布或特效已丢失!");
    m_PropGroup->SetActive(true);
    m_PropTween.Play(
        TweenUtility::SingleTweenTo(duration, [this] { BeTended(); }).SetTarget(&GetNode(), GetNode().Life()));
}

void FruitTreeBlock::BeTended() {
    m_Canvas->SetActive(false);
    m_EffectGroup->SetActive(false);
    if (Look* look = GetNode().Get<Look>()) look->SetValue("tended", true);
    // Each tree of a group gets here and changes its own look, but only the one at the centre
    // plays the sound and reports the count, which is 9 for MultiFruitTrees.
    if (InteractionType() != InteractionType::CenterPoint) return;  // one counts for all
    SoundExtension::PlaySound(LevelSounds::Grown);
    const int trees = m_FruitTreeBlockGroupType == FruitTreeBlockGroupType::MultiFruitTrees ? 9 : 1;
    using E = UpdateCollectItemsEventArgs;
    // The keys are the five actions that ReadAction accepts. A new action needs an entry here too,
    // or at() throws when the tree has been tended.
    static const std::map<LevelEmbedCommandsFunctionName, int E::*> counters = {{Weeding, &E::SaplingNumber},
                                                                                {Deworming, &E::TreeletNumber},
                                                                                {Irrigating, &E::BigTreeNumber},
                                                                                {Fertilizing, &E::FloreScenceNumber},
                                                                                {PickingFruit, &E::FruiterNumber}};
    FireUpdateCollectItemsEventArgs(counters.at(m_EmbedCommands), trees);
}

// Every tree of a group leads the drone along the same way. Returns the seconds that it takes.
float FruitTreeBlock::RotateAroundPoint(float radius, bool clockWise) {
    static constexpr float TurnSeconds = 0.3f, DegreesAPoint = 5;
    static constexpr QVector3D WorldUp(0, 1, 0);
    Node& drone = *m_Drone;
    const QQuaternion rotation = drone.Rotation();
    QVector3D centre = m_CenterBlock->Position();
    // Raised to the height of the drone, so the circle stays level and LookAt does not tip the
    // drone up or down.
    centre.setY(DroneHeight());
    const float length = float(int(radius)) * HorizontalStep;
    // The time follows from the circumference: a radius of 2 cells gives 4 pi times HorizontalStep
    // units, at SecondsAUnit each.
    const float duration = 2 * std::numbers::pi_v<float> * length * SecondsAUnit;

    // Holds a Ref and tests it, so a call after the tree is gone does nothing.
    const auto complete = [self = Ref(this)] {
        if (self) self->FireInteractiveCompleteEventArgs(false, false);
    };
    // Ending the prop tween with the flight keeps BeTended from being reached, so a circle that
    // was broken off does not count.
    const auto interrupt = [this] {
        m_Circle.Kill();
        m_PropTween.Kill();
        if (m_PropGroup) m_PropGroup->SetActive(false);
    };
    // The drone turns to the centre before the circle begins; otherwise the first LookAt would
    // make it jump to that direction.
    const QQuaternion toCentre = QQuaternion::fromDirection(centre - drone.Position(), WorldUp);
    const auto path = BezierUtility::CirclePath(drone, WorldUp, centre, length, DegreesAPoint, clockWise);
    const Tween circle = NodeTween::FlyAlong(drone, path, duration).OnUpdate([=, this] {
        m_Drone->LookAt(centre);
        CheckLeftOrRightBlock(*m_Drone, clockWise, interrupt, complete);
    });
    const Sequence flight = Sequence::Create()
                                .Append(NodeTween::TurnTo(drone, toCentre, TurnSeconds))
                                .Append(circle)
                                .Append(NodeTween::TurnTo(drone, rotation, TurnSeconds));
    // The flight has the tree as its target, not the drone, and m_Circle is the handle by which a
    // reset or an interruption ends it.
    m_Circle.Play(flight.SetTarget(this, GetNode().Life()).OnComplete(complete));
    // The turn to the centre and the turn back add 0.6 seconds to the circle.
    return duration + 2 * TurnSeconds;
}

// ---- Which tree is meant ----

static bool InReach(const Node& drone, QVector3D position, float reach) {
    // Takes the drone's height, so only the distance across the ground counts.
    position.setY(drone.Position().y());
    return drone.Position().distanceToPoint(position) <= reach;
}

const Node* LevelGameUtility::HasNearestFruitTree(const Node& drone, int radius, MoveCommandsFunctionName moveCommand) {
    constexpr float NextCells = 0.75f, AroundOrchard = 1.45f;
    const bool circles = moveCommand == MoveCommandsFunctionName::RotateAroundPoint;
    // Distances are not compared: the first untended tree in the order of GetAllInChildren that is
    // within reach decides.
    for (const FruitTreeBlock* tree : drone.GetWorld().Root().GetAllInChildren<FruitTreeBlock>()) {
        const Node* centre = tree->CenterBlock();
        if (!centre || tree->MoveCommand() != moveCommand || tree->InteractComplete()) continue;
        // A circle is measured from the centre of the group and needs the same radius, with a
        // reach of 0.75 for radius 1 and 1.45 for others. A hover is measured from the single tree
        // and ignores the radius.
        const bool isNear = circles ? tree->Radius() == radius &&
                                          InReach(drone, centre->Position(), radius == 1 ? NextCells : AroundOrchard)
                                    : InReach(drone, tree->Position(), NextCells);
        // Also for a hover beside an outer tree the centre is returned, so the caller gets the
        // node that stands for the whole group.
        if (isNear) return centre;
    }
    return nullptr;
}
