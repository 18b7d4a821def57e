/*
 * Applies one of two fixed sets of lights, fog and colors to the named nodes of a scene. Both sets
 * fill in the same fields, so switching back and forth leaves nothing over from the other. Nodes
 * are looked up by name on each call, and a scene that lacks some of them simply goes without that
 * part.
 */
#include "base/scene/SkyboxComponent.h"

#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

namespace {
// The sets below name these fields in this order, as C++ demands; a new field has to be added to
// both, since one left out would silently get its default value.
struct SkyboxProperties {
    float DirectionalLightIntensity;
    float SubDirectionalLightIntensity;
    QColor LightColor;
    bool Fog;
    QColor GroundColor;
    QColor MechaGroundColor;
    QColor BuildingsColor;
};
const SkyboxProperties Day{.DirectionalLightIntensity = 2,
                           .SubDirectionalLightIntensity = 0.5f,
                           .LightColor = QColor::fromRgbF(1, 0.9804f, 0.9294f),
                           .Fog = true,
                           .GroundColor = QColor::fromRgbF(0, 0.2353f, 0.5294f),
                           .MechaGroundColor = QColor::fromRgbF(0.9922f, 0.9373f, 1),
                           .BuildingsColor = QColor::fromRgbF(0.6431f, 0.6431f, 0.6431f)};
const SkyboxProperties Night{.DirectionalLightIntensity = 0.7f,
                             .SubDirectionalLightIntensity = 0.35f,
                             .LightColor = QColor::fromRgbF(0.8902f, 0.9725f, 1),
                             .Fog = false,
                             .GroundColor = QColor::fromRgbF(0.8431f, 0.9137f, 1),
                             .MechaGroundColor = Qt::black,
                             .BuildingsColor = Qt::black};
}  // namespace

static void SetColorBelow(const Node* node, const QString& name, const QColor& color) {
    // Takes the result of Find as it is, so callers needn't check for a missing node.
    if (!node) return;
    for (Look* look : node->GetAllInChildren<Look>(Node::Include::All)) look->GetMaterial().SetColor(name, color);
}

static void SetLight(const Node* light, float intensity, const QColor& color) {
    if (!light) return;
    // A light's node must have a Look itself; one further below isn't searched for.
    light->Get<Look>()->SetValue("intensity", intensity);
    light->Get<Look>()->SetValue("color", color);
}

void SkyboxComponent::SwitchToDayOrNight(bool night) {
    const SkyboxProperties& properties = night ? Night : Day;
    const Node& scene = GetNode();
    if (const Node* sky = scene.Find("Sky")) sky->Get<Look>()->SetValue("night", night);
    // Fog belongs to the day alone.
    if (Node* fog = scene.Find("MechaFog")) fog->SetActive(properties.Fog);
    // Both lights share a color and differ in strength: 2 and 0.5 by day, 0.7 and 0.35 at night.
    SetLight(scene.Find("DirectionalLight"), properties.DirectionalLightIntensity, properties.LightColor);
    SetLight(scene.Find("SubDirectionalLight"), properties.SubDirectionalLightIntensity, properties.LightColor);
    SetColorBelow(scene.Find("Ground"), "_BaseColor", properties.GroundColor);
    SetColorBelow(scene.Find("MechaGround"), "_BaseColor", properties.MechaGroundColor);
    // The buildings take their color under another name than the two grounds.
    SetColorBelow(scene.Find("Buildings"), "_TintColor", properties.BuildingsColor);
}

void SkyboxComponent::ShowOrHideGrid(bool active) {
    // Changes only whether the node is active, not the color it got for day or night;
    // "MechaGround" stays as it is.
    if (Node* grid = GetNode().Find("Ground")) grid->SetActive(active);
}
