#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Material.h"

#include <QVariantMap>

// What a node looks like: a QML file with a Quick 3D Node at its root, and the values of that root's properties. Inside
// the file Quick 3D's axes hold, where -z is ahead.
class Look : public Component {
public:
    explicit Look(const QString& file = {}) : m_File(file) {}
    // The file's name alone, or "file", "colors", "emissionIntensity" and "values".
    void Read(const OrderedJson& values) override;

    const QString& File() const { return m_File; }

    // Texts, fills, clips and whatever else the file has a property for.
    void SetValue(const QString& property, const QVariant& value);
    QVariant Value(const QString& property) const { return m_Values.value(property); }

    // "_EmissionColor" and "FogColor" are the properties emissionColor and fogColor of the file.
    Material& GetMaterial() { return m_Material; }

    // All that the file gets, and a number that differs when any of it has changed.
    QVariantMap Properties() const;
    quint32 Revision() const { return m_Revision + m_Material.Revision(); }

private:
    QString m_File;
    QVariantMap m_Values;
    Material m_Material;
    quint32 m_Revision = 1;  // so that a new look counts as changed
};
