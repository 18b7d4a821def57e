/*
 * Counts hovering steps on a stone slab and opens its door when the last mark is lit.
 * OnEmbedCommand starts a timed loop whose steps each light the mark at m_Frequency; the last mark
 * starts the glow and hands the same colours and duration to the door, so that both change
 * together. ResetBlockProperties stops the loop, sets the count back and closes the door.
 */
#include "levels/fortress/FlagstoneBlock.h"

#include "base/timing/TweenUtility.h"
#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "levels/fortress/StoneDoorBlock.h"
#include "levels/tiles/LevelSounds.h"

static constexpr float GlowSeconds = 0.7f;

// Depth first, a parent before its children: A with a child A1, then B, gives A, A1, B. The marks
// light up in this order.
static void AddAllBelow(const Node& node, std::vector<Node*>& list) {
    for (Node* child : node.Children()) {
        list.push_back(child);
        AddAllBelow(*child, list);
    }
}

void FlagstoneBlock::OnEditorInitBlockGroup(BlockGroup*, BlockGroup* endBlock) {
    m_StoneDoorBlock = dynamic_cast<StoneDoorBlock*>(endBlock);
    m_Progresses.clear();
    AddAllBelow(GetNode(), m_Progresses);
}

void FlagstoneBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &FlagstoneBlock::OnEmbedCommand); }

void FlagstoneBlock::Initialize(Node& drone) {
    BlockGroup::Initialize(drone);
    if (m_Progresses.empty() || !m_StoneDoorBlock) {
        Log::Error(GetNode().Name() + "的石板组件中的进度条、石门已丢失!");
    }
}

void FlagstoneBlock::ResetBlockProperties() {
    m_Steps.Kill();
    m_Frequency = 0;
    BlockGroup::ResetBlockProperties();
    InitProgress();
}

void FlagstoneBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    const bool activates = e.MoveCommands == MoveCommandsFunctionName::Hovering &&
                           e.EmbedCommands == LevelEmbedCommandsFunctionName::ActivateStoneGate;
    if (activates && Interactive()) UpdateProgress(e.LevelFunctionData.Loops, e.LevelFunctionData.Duration);
}

void FlagstoneBlock::UpdateProgress(int loops, float seconds) {
    if (m_InteractComplete) return;
    // With loops the duration is split among them: 4 loops in 2 seconds give steps of 0.5. Without
    // them each whole second is a step, so 3.7 seconds give 3 and less than one second gives none.
    const int steps = loops > 0 ? loops : int(seconds);
    const float stepSeconds = loops > 0 ? seconds / float(loops) : 1;
    if (steps <= 0) return;
    // m_Frequency outlives a single hover, so with 5 marks a hover of 2 steps and a later one of 3
    // open the door.
    const Tween tween = TweenUtility::LoopsTweenTo(stepSeconds, steps, [this] { UpdateProgress(m_Frequency++); });
    m_Steps.Play(tween.SetTarget(this, GetNode().Life()));
}

void FlagstoneBlock::UpdateProgress(int index) {
    // A hover may have more steps than there are marks left; the surplus ends here.
    if (index < 0 || index >= int(m_Progresses.size())) return;
    m_Progresses[index]->SetActive(true);
    SoundExtension::PlaySound(LevelSounds::Rune);
    if (index + 1 < int(m_Progresses.size())) return;
    m_InteractComplete = true;
    Glow();
    if (!m_StoneDoorBlock) return Log::Error(GetNode().Name() + "的石头门已丢失!");
    ActivateDoor(true, GlowSeconds);
    SoundExtension::PlaySound(LevelSounds::Door);
}

void FlagstoneBlock::Glow() {
    Look* look = GetNode().Get<Look>();
    if (!look || !look->GetMaterial().HasColor(Material::EmissionColor)) {
        return Log::Error(GetNode().Name() + "的材质丢失或材质中不存在" + Material::EmissionColor + "属性!");
    }
    const auto show = [look](const QColor& color) { look->GetMaterial().SetColor(Material::EmissionColor, color); };
    show(m_EmissionDefaultColor);
    look->GetMaterial().SetShines(true);
    m_EmissionTween = Tween::Value(m_EmissionDefaultColor, m_EmissionIntersityColor, GlowSeconds, show)
                          .SetEase(Ease::InExpo)
                          .SetTarget(this, GetNode().Life());
}

void FlagstoneBlock::InitProgress() {
    for (Node* mark : m_Progresses) mark->SetActive(false);
    // A glow that still runs would write its colour over the default set below.
    m_EmissionTween.Kill();
    Look* look = GetNode().Get<Look>();
    if (look && look->GetMaterial().HasColor(Material::EmissionColor)) {
        look->GetMaterial().SetShines(false);
        look->GetMaterial().SetColor(Material::EmissionColor, m_EmissionDefaultColor);
    }
    if (m_StoneDoorBlock) ActivateDoor(false, 0);
}

void FlagstoneBlock::ActivateDoor(bool activated, float duration) {
    m_StoneDoorBlock->StoneDoorInteractionAnimation(activated, duration, m_EmissionDefaultColor,
                                                    m_EmissionIntersityColor);
}
