/*
 * Lights up, fades and darkens the looks below a node through their materials' emission color. The
 * parts are gathered afresh for each call, so looks added later are included. Switching on sets
 * the intensity and the shine but no color, which the caller or the tween must supply.
 */
#include "base/scene/EmissionComponent.h"

#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

// The logic's colors are this much brighter than white on a screen; looks get them divided by it again.
static constexpr float Intensity = 1 << 10;

static QColor GlowColor(const QColor& color) {
    // Goes beyond the usual range of 0 to 1: white becomes 1024 in each channel, while black stays
    // black.
    return QColor::fromRgbF(color.redF() * Intensity, color.greenF() * Intensity, color.blueF() * Intensity);
}

static void SwitchOn(Material& material) {
    material.SetEmissionIntensity(Intensity);
    material.SetShines(true);
}

static void SwitchOff(Material& material) {
    material.SetColor(Material::EmissionColor, Qt::black);
    material.SetShines(false);
}

std::vector<Look*> EmissionComponent::GlowingParts() const {
    std::vector<Look*> parts = GetNode().GetAllInChildren<Look>(Node::Include::All);
    std::erase_if(parts, [](Look* look) { return !look->GetMaterial().HasColor(Material::EmissionColor); });
    return parts;
}

void EmissionComponent::ShowOrHideEmission(bool active, const QColor& color) {
    for (Look* part : GlowingParts()) {
        Material& material = part->GetMaterial();
        if (!active) {
            SwitchOff(material);
            continue;
        }
        SwitchOn(material);
        material.SetColor(Material::EmissionColor, GlowColor(color));
    }
}

Tween EmissionComponent::EmissionTween(const QColor& color, float duration) {
    const std::vector<Look*> parts = GlowingParts();
    if (parts.empty()) return {};
    const Sequence together = Sequence::Create();
    for (Look* part : parts) {
        Material& material = part->GetMaterial();
        // The color isn't touched here, so the tween starts from the present one; after SwitchOff
        // that is black.
        SwitchOn(material);
        // Both lambdas keep a reference to the part's material, so the tween is tied to the life
        // of that part.
        together.Join(Tween::To<QColor>([&material] { return material.Color(Material::EmissionColor); },
                                        [&material](const QColor& c) { material.SetColor(Material::EmissionColor, c); },
                                        GlowColor(color), duration)
                          .SetTarget(part, part->Life()));
    }
    // This target is what TogglePauseAll and KillAll look for below.
    return together.SetTarget(this, Life());
}

void EmissionComponent::TogglePauseOrKillEmissionTween(bool kill) {
    if (!kill) return Tween::TogglePauseAll(this);
    // Has to come before switching off, or a running tween would go on writing its color over the
    // black.
    Tween::KillAll(this);
    ShowOrHideEmission(false, Qt::black);
}

void EmissionComponent::ShowOrHideSphere(bool active) {
    Node* sphere = GetNode().Find("WarningSphere");
    // Nothing to do without a sphere or when it is already in the wanted state.
    if (!sphere || sphere->Active() == active) return;
    sphere->SetActive(active);
    sphere->Get<Look>()->GetMaterial().SetColor("FogColor", active ? Qt::red : Qt::transparent);
}
