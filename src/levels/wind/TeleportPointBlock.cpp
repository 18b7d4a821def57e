/*
 * Takes the drone from the start tile of a pair to its end tile: it shrinks to nothing, is placed
 * at the end and grows again. Loading the map supplies the end tile, Initialize the scale to grow
 * back to, and each command the height and colour that the jump is judged by. InteractionAnimation
 * checks these and hands over to DroneScaleTween. m_Interacting stays set until the sequence
 * completes, and then the remaining steps are flown or the interaction is reported as complete.
 */
#include "levels/wind/TeleportPointBlock.h"

#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "engine/scene/NodeTween.h"
#include "levels/protocol/ColorModeParse.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/LevelGameUtility.h"

using enum InteractionType;

std::vector<TemplateValue> TeleportPointBlock::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_ColorMode = ColorModeParse(ToText(json)); };
    return Join(PushingBlock::TemplateValues(), {{"colorMode", read}});
}

void TeleportPointBlock::OnStart() {
    Look* look = GetNode().Get<Look>();
    if (!look) return;
    look->SetValue("isEnd", InteractionType() == EndPoint);
    if (m_ColorMode != ColorMode::None) look->SetValue("color", LevelGameUtility::GetDroneLight(m_ColorMode));
}

void TeleportPointBlock::OnEditorInitBlockGroup(BlockGroup*, BlockGroup* endBlock) {
    const auto* end = dynamic_cast<TeleportPointBlock*>(endBlock);
    m_EndBlock = end ? &end->GetNode() : nullptr;
}

// The scale is saved before the base call, because that runs InitializeProperties, which may write
// it back to the drone.
void TeleportPointBlock::Initialize(Node& drone) {
    m_DroneOriginLocalScale = drone.LocalScale();
    if (!m_EndBlock) Log::Error(GetNode().Name() + "的传送点组件中的终点已丢失!");
    PushingBlock::Initialize(drone);
}

void TeleportPointBlock::InitializeProperties() {
    if (m_Interacting && m_Drone) m_Drone->SetLocalScale(m_DroneOriginLocalScale);  // it was vanishing
    PushingBlock::InitializeProperties();
    m_CurrentDroneColorMode = ColorMode::None;
}

void TeleportPointBlock::OnCommand(const LevelFunctionData& command) {
    m_PositionBeforeFlipping = command.DronePosition;
    m_CurrentDroneColorMode = ColorModeOrNone(command.ColorMode);
}

// An end tile is never interactive, so a drone that arrives there is not sent back.
bool TeleportPointBlock::Interactive() const {
    return InteractionType() == StartPoint && m_EndBlock && HasReached(Position());
}

void TeleportPointBlock::InteractionAnimation() {
    if (m_ColorMode != m_CurrentDroneColorMode) {
        // A drone of the wrong colour loses the steps that remain and is not moved.
        m_Steps = 0;
        return;
    }
    if (!Interactive()) return;
    m_Interacting = true;
    SoundExtension::PlaySound(LevelSounds::Teleport);
    // The flip has tweens of its own for moving and turning; left running, they would pull at the
    // drone while it jumps.
    LevelGameUtility::DroneFlipMoveTween.Kill();
    LevelGameUtility::DroneFlipRotateTween.Kill();
    DroneScaleTween();
}

// As high as the drone came, unless one point is a storey above the other.
QVector3D TeleportPointBlock::Target() const {
    constexpr float SameHeight = 0.2f;
    const QVector3D end = m_EndBlock->Position();
    const float rise = end.y() - Position().y();
    // A stored height of exactly 0 counts as none, and the present height is taken.
    const float height = m_PositionBeforeFlipping.y() == 0 ? DroneHeight() : m_PositionBeforeFlipping.y();
    // With the end 3 above the start, a drone at height 2 comes out at 5; a rise of 0.1 is ignored
    // and it stays at 2.
    return {end.x(), height + (std::abs(rise) < SameHeight ? 0 : rise), end.z()};
}

void TeleportPointBlock::DroneScaleTween() {
    static constexpr float ScaleSeconds = 0.2f;
    Node& drone = *m_Drone;
    Tween::KillAll(&drone);
    // The target is fixed now, so a later command cannot change it; the rotation of the end tile
    // is read once the drone has vanished.
    const auto appear = [this, target = Target()] { m_Drone->Place(target, m_EndBlock->Rotation()); };
    const Sequence jump = Sequence::Create()
                              .Append(NodeTween::ScaleTo(drone, {}, ScaleSeconds).OnComplete(appear))
                              .Append(NodeTween::ScaleTo(drone, m_DroneOriginLocalScale, ScaleSeconds));
    m_Tween.Play(jump.SetTarget(&drone, drone.Life()).OnComplete([this] {
        m_Interacting = false;
        m_Steps > 0 ? FireDroneMoveStepsEventArgs() : FireInteractiveCompleteEventArgs(false, false);
    }));
}
