/*
 * Loads a precomputed flight from the application's assets and checks it before it is flown. Each
 * std::runtime_error on the way is thrown again with the name of the flight, so the caller learns
 * which file failed.
 */
#include "legacy_generator/DanceMat.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/TextFormat.h"
#include "legacy_generator/Constants.h"

#include <stdexcept>

using namespace Modules::Communication;

static QString Text(const Rows& rows) {
    QString text;
    for (const std::vector<double>& row : rows)
        for (const double value : row) text += Format("{0}", value);
    return text;
}

QString DanceMat::ToString() const { return "DanceMat{x=" + Text(x) + ", y=" + Text(y) + ", z=" + Text(z) + "}"; }

DanceMat Modules::Communication::getMatValue(const QString& matName) try {
    const auto file = AssetFiles::Read(Constants::MAT_PATH + matName);
    if (!file) throw std::runtime_error("there is no such file");
    const std::map<std::string, Rows> matrices = ReadMatFile(*file);
    const auto matrix = [&](const char* name) {
        const auto found = matrices.find(name);
        constexpr size_t Drones = 8;
        // More than eight rows are accepted; fewer would let a caller that goes through eight
        // drones read past the end.
        if (found == matrices.end() || found->second.size() < Drones)
            throw std::runtime_error(std::string("it has no matrix for eight drones named ") + name);
        return found->second;
    };
    const DanceMat mat{matrix("x"), matrix("y"), matrix("z")};
    // Callers take the number of frames from x and index y and z with it. The first row stands for
    // its whole matrix here.
    if (mat.x[0].size() != mat.y[0].size() || mat.x[0].size() != mat.z[0].size())
        throw std::runtime_error("its matrices differ in their length");
    return mat;
} catch (const std::runtime_error& error) {
    throw std::runtime_error(Format("The flight '{0}' can't be read: {1}", matName, error.what()).toStdString());
}
