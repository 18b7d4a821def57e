#pragma once
#include "cloud/packets/DancePackets.h"
#include "link/LocationMode.h"
#include "link/StoreMode.h"

// Where the files of a show lie on this device.
struct DanceStepPaths {
    QString folder;   // that drones and previews read
    QString zip;      // as it was downloaded; empty for shows made on this device
    QString preview;  // a moving picture; empty without one
};

// The shows that a user has on this device, in one file for each store mode and way of positioning.
class DanceCatalogue {
public:
    // Those whose files are here. None, after a log line, when the catalogue can't be read.
    std::vector<DanceStepInfo> Load(const QString& userFolder, StoreMode storeMode, LocationMode locationMode);
    bool OverWrite(const std::vector<DanceStepInfo>& danceStepInfos, const QString& userFolder, StoreMode storeMode,
                   LocationMode locationMode);

    // As last read or written; shows of the cloud also while they are not downloaded.
    const std::vector<DanceStepInfo>& Full() const { return m_Full; }

    // None when a name could lead out of the folder of the user.
    static std::optional<DanceStepPaths> PathsOf(const DanceStepInfo& danceStepInfo, const QString& userFolder);

private:
    std::vector<DanceStepInfo> m_Full;
};
