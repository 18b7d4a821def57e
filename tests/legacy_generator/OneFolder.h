#pragma once
#include "legacy_generator/DanceFolder.h"
#include "legacy_generator/GroupDance.h"

#include <QDir>

namespace Modules::Communication {

// Writes a group's show below `root` and brings its files together in one folder, as the readers of shows want them.
// Empty when it can't be written.
inline QString WriteInOneFolder(const GroupDance& group, const QString& root) {
    const std::vector<DanceGeneratedUtils> drones(group.Drones().begin(), group.Drones().end());
    if (!createDanceFile(drones, root + '/')) return {};
    const QString folder = root + "/detail/1";
    for (const QString& name : QDir(folder + "/Dancesteps").entryList(QDir::Files)) {
        if (!QFile::copy(folder + "/Dancesteps/" + name, folder + '/' + name)) return {};
    }
    return folder;
}

}  // namespace Modules::Communication
