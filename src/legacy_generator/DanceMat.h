#pragma once
#include "legacy_generator/MatFile.h"

#include <QString>

namespace Modules::Communication {

// The flight of eight drones in formation: a row for each drone, a column for each frame, in metres.
struct DanceMat {
    Rows x, y, z;

    QString ToString() const;
};

// Reads a flight that comes with the application. Throws a std::runtime_error when it can't be flown.
DanceMat getMatValue(const QString& matName);

}  // namespace Modules::Communication
