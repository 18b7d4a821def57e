/*
 * Collects a look's file, values and colors and hands them out as one map of properties. Values
 * are kept here and colors in the material; each counts its own changes, and Revision adds the two
 * up.
 */
#include "engine/scene/Look.h"

#include "engine/scene/TemplateValues.h"

// "_EmissionColor" -> "emissionColor"
static QString PropertyName(const QString& colorName) {
    QString name = colorName;
    if (name.startsWith('_')) name.remove(0, 1);
    // Lowers only the first letter, so "FogColor" becomes "fogColor".
    return name.left(1).toLower() + name.mid(1);
}

static QVariant ToVariant(const OrderedJson& json) {
    if (json.is_boolean()) return json.get<bool>();
    if (json.is_number()) return json.get<double>();
    return ToText(json);
}

void Look::Read(const OrderedJson& values) {
    if (values.is_string()) {
        m_File = ToText(values);
        return;
    }
    const auto readColors = [this](const OrderedJson& colors) {
        for (const auto& color : colors.items()) {
            // AddColor is needed here, because SetColor ignores names that the material doesn't
            // have yet.
            m_Material.AddColor(QString::fromStdString(color.key()), ToColor(color.value()));
        }
    };
    const auto readValues = [this](const OrderedJson& json) {
        for (const auto& value : json.items()) SetValue(QString::fromStdString(value.key()), ToVariant(value.value()));
    };
    float emissionIntensity = 1;
    ReadValues(
        values,
        {{"file", &m_File}, {"colors", readColors}, {"emissionIntensity", &emissionIntensity}, {"values", readValues}});
    m_Material.SetEmissionIntensity(emissionIntensity);
}

void Look::SetValue(const QString& property, const QVariant& value) {
    // An equal value leaves the revision alone, so the look doesn't count as changed.
    if (m_Values.value(property) == value) return;
    m_Values[property] = value;
    ++m_Revision;
}

QVariantMap Look::Properties() const {
    QVariantMap properties = m_Values;
    // Colors go in last and win over a value of the same property name.
    for (const auto& [name, color] : m_Material.ShownColors()) properties[PropertyName(name)] = color;
    return properties;
}
