/*
 * Lets a bed of crops grow once when the drone waters it. A command event only notes the direction
 * and whether there is water; the next OnUpdate uses up that note and checks where the drone is.
 * If it fits, a tween drives "growth" and the progress bar from 0 to 1 through Show, which also
 * switches the effect and the canvas.
 */
#include "levels/farm/CropBlock.h"

#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/protocol/ValueParsers.h"

std::vector<TemplateValue> CropBlock::TemplateValues() {
    return Join(Block::TemplateValues(), {{"keepTime", &m_KeepTime}});
}

bool CropBlock::Interactive() const {
    return DroneHeight() > MinInteractionHeight() && DroneHeight() < MaxInteractionHeight() &&
           Facing(GetNode(), m_Direction);
}

void CropBlock::Initialize(Node& drone) {
    m_Irrigate = GetNode().Find("Irrigate");
    m_Canvas = GetNode().Find("Canvas");
    m_Slider = m_Canvas ? m_Canvas->GetInChildren<Look>() : nullptr;
    if (!HasParts()) Log::Error(GetNode().Name() + "的农作物组件中进度条、画布、灌溉特效已丢失!");
    Block::Initialize(drone);
}

void CropBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &CropBlock::OnEmbedCommand); }

void CropBlock::InitializeProperties() {
    Block::InitializeProperties();
    // Ended before Show(0), or a growth still running would write its progress over the reset bed.
    m_Progress.Kill();
    m_IrrigateCommand = false;
    m_Direction = Direction::Forward;
    Show(0, false);
}

void CropBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    const bool waters = e.MoveCommands == MoveCommandsFunctionName::Hovering ||
                        e.EmbedCommands == LevelEmbedCommandsFunctionName::Irrigating;
    if (!waters) return;
    m_Direction = DirectionParse(e.LevelFunctionData.Direction);
    // Without drops the command is noted as false, which also clears an earlier note.
    m_IrrigateCommand = LevelGameUtility::CurrentDropNumbers > 0;
}

void CropBlock::OnUpdate(float, float) { CropInteractionAnimation(); }

// The command that the drone hovers by ends by its own time.
void CropBlock::CropInteractionAnimation() {
    // The exchange uses the note up even when the drone is in the wrong place, so flying there
    // later does not water the bed without a new command.
    if (m_InteractComplete || !std::exchange(m_IrrigateCommand, false) || !Interactive()) return;
    // Set when the growth begins, not when it ends, so a second command in the meantime cannot
    // start it again.
    m_InteractComplete = true;
    if (!HasParts()) return Log::Error(GetNode().Name() + "的农作物组件中进度条、画布、灌溉特效已丢失!");
    m_Progress = Tween::Value(0.f, 1.f, m_KeepTime, [this](float progress) { Show(progress, true); })
                     .SetTarget(&GetNode(), GetNode().Life())
                     .OnComplete([this] {
                         Show(1, false);
                         SoundExtension::PlaySound(LevelSounds::Grown);
                     });
}

void CropBlock::Show(float progress, bool isIrrigated) {
    if (Look* look = GetNode().Get<Look>()) look->SetValue("growth", progress);
    if (!HasParts()) return;
    m_Irrigate->SetActive(isIrrigated);
    m_Canvas->SetActive(isIrrigated);
    m_Slider->SetValue("progress", progress);
}
