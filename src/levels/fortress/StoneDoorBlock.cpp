/*
 * Opens and closes a door of stone and wind through its collider and its colours. Editor setup
 * splits the looks into the body and the wind parts and records each wind tint. Opening fades the
 * tints out while the body starts to shine; closing writes the recorded tints back. A material
 * that lacks the needed colour is logged and skipped.
 */
#include "levels/fortress/StoneDoorBlock.h"

#include "engine/data/Log.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"

static const QString TintColor = "_TintColor";

void StoneDoorBlock::OnEditorInitBlockGroup(BlockGroup*, BlockGroup*) {
    m_MeshRenderer = GetNode().GetInChildren<Look>();
    m_ParticleSystemRenderers.clear();
    for (Look* look : GetNode().GetAllInChildren<Look>(Node::Include::All)) {
        if (look == m_MeshRenderer) continue;
        const Material& material = look->GetMaterial();
        const QColor none(0, 0, 0, 0);
        // The tint has to be read before a fade has changed it, as InitWindWall restores this
        // value. Transparent black stands for a material without one.
        m_ParticleSystemRenderers.push_back({look, material.HasColor(TintColor) ? material.Color(TintColor) : none});
    }
}

void StoneDoorBlock::Initialize(Node& drone) {
    BlockGroup::Initialize(drone);
    if (!m_MeshRenderer || m_ParticleSystemRenderers.empty()) {
        Log::Error(GetNode().Name() + "的石门组件中的网格组件、特效网格组件、特效颜色已丢失!");
    }
}

void StoneDoorBlock::InitializeProperties() {
    BlockGroup::InitializeProperties();
    SetActivated(false);
}

void StoneDoorBlock::SetActivated(bool activated) {
    m_Activated = activated;
    if (auto* collider = GetNode().Get<Collider>()) collider->SetEnabled(!activated);
}

void StoneDoorBlock::StoneDoorInteractionAnimation(bool activated, float duration, const QColor& defaultColor,
                                                   const QColor& emissionColor) {
    // The collider changes at once, so it is off before the fade has ended. Closing has no fade
    // and ignores the duration.
    SetActivated(activated);
    activated ? HideWindWall(duration, emissionColor) : InitWindWall(defaultColor);
}

Material* StoneDoorBlock::Body() const {
    if (!m_MeshRenderer) return nullptr;
    if (m_MeshRenderer->GetMaterial().HasColor(Material::EmissionColor)) return &m_MeshRenderer->GetMaterial();
    Log::Error(GetNode().Name() + "自身材质中不存在" + Material::EmissionColor + "属性!");
    return nullptr;
}

Material* StoneDoorBlock::Wind(size_t i) const {
    Material& material = m_ParticleSystemRenderers[i].look->GetMaterial();
    if (material.HasColor(TintColor)) return &material;
    Log::Error(GetNode().Name() + "中的特效材质不存在" + TintColor + "属性!");
    return nullptr;
}

static Tween ColorTo(Material& material, const QString& name, const QColor& color, float duration) {
    // Starts from the colour the material has now, so there is no jump. The material is held by
    // reference and has to outlive the tween.
    return Tween::Value(material.Color(name), color, duration,
                        [&material, name](const QColor& shown) { material.SetColor(name, shown); });
}

void StoneDoorBlock::HideWindWall(float duration, const QColor& emissionColor) {
    m_ParticleColorSequence.Kill();
    const Sequence fade = Sequence::Create();
    m_ParticleColorSequence = fade.SetTarget(this, GetNode().Life());
    for (size_t i = 0; i < m_ParticleSystemRenderers.size(); ++i) {
        QColor gone = m_ParticleSystemRenderers[i].tint;
        // Just the alpha goes to 0, so the wind keeps its hue while it vanishes.
        gone.setAlphaF(0);
        if (Material* wind = Wind(i)) fade.Insert(0, ColorTo(*wind, TintColor, gone, duration));
    }
    Material* body = Body();
    if (!body) return;
    body->SetShines(true);
    fade.Insert(0, ColorTo(*body, Material::EmissionColor, emissionColor, duration).SetEase(Ease::InExpo));
}

void StoneDoorBlock::InitWindWall(const QColor& defaultColor) {
    // Otherwise a fade that still runs would overwrite the colours restored here.
    m_ParticleColorSequence.Kill();
    for (size_t i = 0; i < m_ParticleSystemRenderers.size(); ++i) {
        if (Material* wind = Wind(i)) wind->SetColor(TintColor, m_ParticleSystemRenderers[i].tint);
    }
    Material* body = Body();
    if (!body) return;
    body->SetShines(false);
    body->SetColor(Material::EmissionColor, defaultColor);
}
