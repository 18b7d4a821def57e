#pragma once
#include <initializer_list>
#include <QString>

// Every node lies on one layer. Layers decide what a camera shows and what a ray can hit.

// The number of the layer with this name, which is made when it is first asked for; "Default" is 0.
int LayerId(const QString& name);

class LayerMask {
public:
    static LayerMask All() { return LayerMask(~0u); }
    static LayerMask Only(std::initializer_list<int> layers);
    static LayerMask AllBut(std::initializer_list<int> layers) { return LayerMask(~Only(layers).m_Bits); }

    bool Has(int layer) const { return m_Bits >> layer & 1; }
    bool operator==(const LayerMask&) const = default;

private:
    explicit LayerMask(quint32 bits) : m_Bits(bits) {}
    quint32 m_Bits;
};
