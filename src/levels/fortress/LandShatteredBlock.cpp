/*
 * Breaks the tile on an interaction from a direction other than Forward, unless the current
 * command is a flip aimed at this tile. OnEmbedCommand has to note the command first, as both this
 * exemption and the drone's move are taken from it. After the move and a short delay the run is
 * reported as over; InitializeProperties makes the tile whole again.
 */
#include "levels/fortress/LandShatteredBlock.h"

#include "base/timing/TweenUtility.h"
#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

void LandShatteredBlock::Initialize(Node& drone) {
    m_GroundImpact = GetNode().Find("GroundImpact");
    if (!m_GroundImpact) Log::Error(GetNode().Name() + "的碎裂土块组件中的碎裂特效已丢失!");
    Block::Initialize(drone);
}

void LandShatteredBlock::Listen(EventSubscriptions& events) {
    events.Subscribe(this, &LandShatteredBlock::OnEmbedCommand);
}

void LandShatteredBlock::InitializeProperties() {
    Block::InitializeProperties();
    m_MoveCommands = MoveCommandsFunctionName::None;
    // Also tells a callback that still waits for the drone's move that its run is over.
    m_Interacting = false;
    m_ImpactTween.Kill();
    ShowImpact(false);
}

void LandShatteredBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    m_MoveCommands = e.MoveCommands;
    // For such a flip m_Interacting is set in advance, so that the animation returns early as if
    // it were already running.
    m_Interacting = e.MoveCommands == MoveCommandsFunctionName::Flip &&
                    e.LevelFunctionData.BlockHashCode == LevelGameUtility::BlockHashCode(GetNode());
}

void LandShatteredBlock::UpdateInteractionPerformance(Direction direction, bool& keepMoving) {
    if (direction == Direction::Forward) return;
    keepMoving = true;
    LandShatteredInteractionAnimation();
}

void LandShatteredBlock::LandShatteredInteractionAnimation() {
    static constexpr float BreakSeconds = 0.5f;
    if (!m_Drone || m_Interacting) return;
    m_Interacting = true;
    if (!m_GroundImpact) Log::Error(GetNode().Name() + "的碎裂土块组件中的碎裂特效已丢失!");
    ShowImpact(true);
    SoundExtension::PlaySound(LevelSounds::Broken);
    LevelGameUtility::TweenMoveAndRotate(*m_Drone, m_MoveCommands, [self = Ref(this)] {
        if (!self || !self->m_Interacting) return;  // the level was reset meanwhile
        const auto lost = [self] { self->FireInteractiveCompleteEventArgs(true, false); };
        self->m_ImpactTween =
            TweenUtility::SingleTweenTo(BreakSeconds, lost).SetTarget(self.Get(), self->GetNode().Life());
    });
}

void LandShatteredBlock::ShowImpact(bool shown) {
    if (m_GroundImpact) m_GroundImpact->SetActive(shown);
    if (Look* look = GetNode().Get<Look>()) look->SetValue("broken", shown);
}

int LevelGameUtility::GetLandShatteredBlockHashCode(const Node& drone, Direction direction) {
    // Probes one cell away in the given direction, not below the drone itself. A gap or a tile of
    // another kind gives 0; otherwise it is the code that OnEmbedCommand compares with.
    const auto below = ProbeDown(drone, GetDirection(drone, direction) * HorizontalStep);
    return below && below->node->Get<LandShatteredBlock>() ? BlockHashCode(*below->node) : 0;
}
