#include "levels/fortress/TweakCubeBlock.h"

#include "engine/data/Log.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/NodeTween.h"
#include "levels/fortress/DroneLaser.h"
#include "levels/protocol/ColorModeParse.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

static constexpr float AffectedDistance = 0.75f;
static constexpr float ShrinkSeconds = 0.5f;

std::vector<TemplateValue> TweakCubeBlock::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_ColorMode = ColorModeParse(ToText(json)); };
    return Join(Block::TemplateValues(), {{"colorMode", read}});
}

void TweakCubeBlock::OnStart() {
    Look* look = GetNode().GetInChildren<Look>();
    if (look) look->SetValue("color", LevelGameUtility::GetDroneLight(m_ColorMode));
}

void TweakCubeBlock::Initialize(Node& drone) {
    m_TweakCube = GetNode().Find("Cube");
    m_Bomb = GetNode().Find("Bomb");
    m_Exploded = GetNode().Find("Exploded");
    m_Smoke = GetNode().Find("Smoke");
    if (m_TweakCube) m_TweakCubeOriginScale = m_TweakCube->LocalScale();
    if (!m_TweakCube || !m_Bomb || !m_Exploded || !m_Smoke) {
        Log::Error(GetNode().Name() + "的魔方组件中的魔方、炸弹、爆炸特效、烟雾特效已丢失!");
    }
    Block::Initialize(drone);
}

void TweakCubeBlock::Listen(EventSubscriptions& events) { events.Subscribe(this, &TweakCubeBlock::OnEmbedCommand); }

void TweakCubeBlock::InitializeProperties() {
    Block::InitializeProperties();
    m_MoveCommands = MoveCommandsFunctionName::None;
    m_CurrentDroneColorMode = ColorMode::None;
    m_InAffectedDistance = false;
    m_Sequence.Kill();
    m_Unlocking.Kill();
    if (m_TweakCube) m_TweakCube->SetLocalScale(m_TweakCubeOriginScale);
    ShowParts(false, false, false);
    SetInTheWay(true);
}

void TweakCubeBlock::ResetBlockProperties() {
    if (DroneLaser* body = m_Drone ? m_Drone->Get<DroneLaser>() : nullptr) body->ResetInfo();
    Block::ResetBlockProperties();
}

void TweakCubeBlock::OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) {
    m_MoveCommands = e.MoveCommands;
    m_CurrentDroneColorMode = ColorModeOrNone(e.LevelFunctionData.ColorMode);
}

// A cube around the tile, its surface included.
bool TweakCubeBlock::InRange(float radius) const {
    const QVector3D way = m_Drone->Position() - Position();
    return std::abs(way.x()) <= radius && std::abs(way.y()) <= radius && std::abs(way.z()) <= radius;
}

void TweakCubeBlock::OnUpdate(float, float) {
    if (m_InAffectedDistance || !InRange(AffectedDistance)) return;
    m_InAffectedDistance = true;
    using enum ColorMode;
    const bool reacts = m_ColorMode == RedColor || m_ColorMode == YellowColor || m_ColorMode == GreenColor;
    if (reacts) LightTweakCubeAnimation();
}

void TweakCubeBlock::LightTweakCubeAnimation() {
    if (m_ColorMode != m_CurrentDroneColorMode) return BombExploded([this] { LoseDrone(); });
    SoundExtension::PlaySound(LevelSounds::Unlocked);
    if (!m_TweakCube) return SetInTheWay(false);
    m_Unlocking = NodeTween::ScaleTo(*m_TweakCube, {}, ShrinkSeconds).OnComplete([this] { SetInTheWay(false); });
}

void TweakCubeBlock::BombExploded(const std::function<void()>& then) {
    if (!m_TweakCube || !m_Bomb || !m_Exploded || !m_Smoke) {
        Log::Error(GetNode().Name() + "的魔方组件中的魔方、炸弹、爆炸特效、烟雾特效已丢失!");
        return then();
    }
    const auto at = [](float seconds, std::function<void()> act) {
        return Tween::Delay(seconds).OnComplete(std::move(act));
    };
    ShowParts(false, false, true);
    const Sequence sequence = Sequence::Create();
    sequence.Insert(0, NodeTween::ScaleTo(*m_TweakCube, {}, ShrinkSeconds))
        .Insert(0, at(0.7f, [this] { ShowParts(true, false, true); }))
        .Insert(0, at(1.7f,
                      [this, then] {
                          ShowParts(false, true, true);
                          SoundExtension::PlaySound(LevelSounds::Blast);
                          SetInTheWay(false);
                          then();
                      }))
        .Insert(0, at(2, [this] { ShowParts(false, true, false); }));
    m_Sequence.Play(sequence.SetTarget(this, GetNode().Life()));
}

// Who has left in time is safe.
void TweakCubeBlock::LoseDrone() {
    if (!InRange(AffectedDistance)) return;
    LevelGameUtility::TweenMoveAndRotate(*m_Drone, m_MoveCommands, [self = Ref(this)] {
        if (!self || !self->m_InAffectedDistance) return;  // the level was reset meanwhile
        Tween::KillAll(self->m_Drone.Get());
        if (auto* body = self->m_Drone->Get<DroneLaser>()) body->ShowCrash();
        self->FireInteractiveCompleteEventArgs(true, false);
    });
}

void TweakCubeBlock::ShowParts(bool bomb, bool exploded, bool smoke) {
    if (m_Bomb) m_Bomb->SetActive(bomb);
    if (m_Exploded) m_Exploded->SetActive(exploded);
    if (m_Smoke) m_Smoke->SetActive(smoke);
}

void TweakCubeBlock::SetInTheWay(bool inTheWay) {
    if (auto* collider = GetNode().Get<Collider>()) collider->SetEnabled(inTheWay);
}
