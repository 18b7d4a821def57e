/*
 * Hands out layer numbers by first use and builds bit masks from them. A number is an index into
 * one shared list that only grows, and stops at the mask's 32 bits.
 */
#include "engine/scene/Layers.h"

#include "engine/data/Log.h"

#include <QStringList>

int LayerId(const QString& name) {
    static QStringList names{"Default"};
    const int id = int(names.indexOf(name));
    if (id >= 0) return id;
    if (names.size() == 32) {
        Log::Error("More than 32 layers: \"" + name + "\" is taken for \"Default\".");
        return 0;
    }
    names.append(name);
    return int(names.size()) - 1;
}

LayerMask LayerMask::Only(std::initializer_list<int> layers) {
    quint32 bits = 0;
    // Layers 0 and 3 give 1 | 8 = 9.
    for (const int layer : layers) bits |= 1u << layer;
    return LayerMask(bits);
}
