#pragma once
#include <map>
#include <QColor>
#include <QString>

// The colors of a look that logic changes, under the logic's own names for them.
class Material {
public:
    static constexpr char EmissionColor[] = "_EmissionColor";  // shows only while it shines

    void AddColor(const QString& name, const QColor& color);
    bool HasColor(const QString& name) const { return m_Colors.contains(name); }
    QColor Color(const QString& name) const;                  // invalid when there is none
    void SetColor(const QString& name, const QColor& color);  // does nothing when there is none

    bool Shines() const { return m_Shines; }
    void SetShines(bool shines);

    // How many times brighter than a screen's white the logic gives its emission color.
    void SetEmissionIntensity(float intensity);

    // As a look shows them: the emission color is black while it doesn't shine, and its intensity is divided out.
    std::map<QString, QColor> ShownColors() const;
    quint32 Revision() const { return m_Revision; }  // differs when those have changed

private:
    std::map<QString, QColor> m_Colors;
    bool m_Shines = false;
    float m_EmissionIntensity = 1;
    quint32 m_Revision = 0;
};
