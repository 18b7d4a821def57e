/*
 * Moves a basket through being grabbed, carried and put down, led by the actions that come with
 * hover commands. Grab brings the drone down to the basket and only then marks it as carried; from
 * there OnUpdate places it below the drone in each frame until PutDown lets go above the apron.
 * The carried state is also kept in LevelGameUtility::GrabbingFruitBasket, which the drone's
 * motions read to limit their descent.
 */
#include "levels/farm/FruitBasketBlock.h"

#include "base/entity/Layers.h"
#include "engine/scene/NodeTween.h"
#include "engine/scene/World.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/LevelGameUtility.h"

static constexpr float MoveSeconds = 1;

std::vector<TemplateValue> FruitBasketBlock::TemplateValues() {
    return Join(Block::TemplateValues(), {{"toleranceValue", &m_ToleranceValue}, {"halfHeight", &m_HalfHeight}});
}

// Probes ignore it, so that it hides nothing from the drone.
void FruitBasketBlock::Initialize(Node& drone) {
    Block::Initialize(drone);
    GetNode().SetLayerOfTree(Layers::TargetableObject());
}

void FruitBasketBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &FruitBasketBlock::OnEmbedCommand); }

void FruitBasketBlock::InitializeProperties() {
    Block::InitializeProperties();
    // Ended first, as the end of a running grab would mark the basket as carried again after the
    // reset.
    m_Tween.Kill();
    SetGrabbing(false);
    GetNode().SetActive(true);
}

// Both flags change only together here, so that the drone's lowest height fits what it carries.
void FruitBasketBlock::SetGrabbing(bool grabbing) { m_Grabbing = LevelGameUtility::GrabbingFruitBasket = grabbing; }

void FruitBasketBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    using Action = LevelEmbedCommandsFunctionName;
    if (e.MoveCommands != MoveCommandsFunctionName::Hovering) return;
    const bool isInReach = DroneHeight() >= Position().y() + m_ToleranceValue && Interactive();
    if (e.EmbedCommands == Action::Grabbing && isInReach) Grab();
    if (e.EmbedCommands == Action::PutDown && m_Grabbing) PutDown();
}

// The drone comes down to it. That ends the hover.
void FruitBasketBlock::Grab() {
    Tween::KillAll(m_Drone.Get());
    const QVector3D above = Position() + QVector3D(0, m_HalfHeight, 0);
    m_Tween.Play(NodeTween::MoveTo(*m_Drone, above, MoveSeconds).OnComplete([this] {
        FireInteractiveCompleteEventArgs(false, false);
        // Keeps the basket's turn relative to the drone, so it does not jump when taken. With the
        // drone at 90 degrees and the basket at 30 about the vertical, this is -60, and OnUpdate
        // gets 30 again; when the drone turns to 180, the basket follows to 120.
        m_Turned = m_Drone->Rotation().inverted() * GetNode().Rotation();
        SetGrabbing(true);
        SoundExtension::PlaySound(LevelSounds::Collected);
    }));
}

// Only onto the apron.
void FruitBasketBlock::PutDown() {
    const RayFilter filter{.layers = LayerMask::AllBut({Layers::UI()}), .triggers = false};
    const QVector3D bottom = Position() - QVector3D(0, m_HalfHeight, 0);
    const auto below = GetNode().GetWorld().CastRay({bottom, {0, -1, 0}}, 500, filter);
    if (!below || !below->node->Get<ApronBlock>()) return;
    // Has to come before the tween, or OnUpdate would pull the basket back below the drone in each
    // frame.
    SetGrabbing(false);
    // The ray starts at the bottom of the basket, so its distance is the gap to the apron.
    // Lowering the centre by that much lets the bottom touch it.
    const QVector3D ground = Position() - QVector3D(0, below->distance, 0);
    m_Tween.Play(NodeTween::MoveTo(GetNode(), ground, MoveSeconds).OnComplete([this] { GetNode().SetActive(false); }));
}

void FruitBasketBlock::OnUpdate(float, float) {
    if (!m_Grabbing) return;
    GetNode().SetPosition(m_Drone->Position() - QVector3D(0, m_HalfHeight, 0));
    GetNode().SetRotation(m_Drone->Rotation() * m_Turned);
}
