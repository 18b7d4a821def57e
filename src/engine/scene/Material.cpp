/*
 * Stores named colors and raises a revision when something that affects them is set. Stored colors
 * stay as the logic gave them; ShownColors works on a copy, so the emission color comes back when
 * it shines again.
 */
#include "engine/scene/Material.h"

void Material::AddColor(const QString& name, const QColor& color) {
    m_Colors[name] = color;
    ++m_Revision;
}

QColor Material::Color(const QString& name) const {
    const auto color = m_Colors.find(name);
    return color != m_Colors.end() ? color->second : QColor();
}

void Material::SetColor(const QString& name, const QColor& color) {
    if (HasColor(name) && Color(name) != color) AddColor(name, color);
}

void Material::SetShines(bool shines) {
    if (shines == m_Shines) return;
    m_Shines = shines;
    ++m_Revision;
}

void Material::SetEmissionIntensity(float intensity) {
    if (intensity == m_EmissionIntensity) return;
    m_EmissionIntensity = intensity;
    ++m_Revision;
}

std::map<QString, QColor> Material::ShownColors() const {
    std::map<QString, QColor> shown = m_Colors;
    const auto emission = shown.find(EmissionColor);
    if (emission == shown.end()) return shown;
    QColor& color = emission->second;
    // An emission red of 2 at intensity 4 is shown as 0.5, or as 0 while it doesn't shine.
    const float brightness = m_Shines ? 1 / m_EmissionIntensity : 0;
    color = QColor::fromRgbF(color.redF() * brightness, color.greenF() * brightness, color.blueF() * brightness);
    return shown;
}
