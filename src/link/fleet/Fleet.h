#pragma once
#include "link/device/DroneTables.h"

#include <QVector3D>

// What the linked drones have in common, as they were when it was made.
class Fleet {
public:
    explicit Fleet(const DroneTables::LinkedPlanes& planes);

    struct IdRange {
        std::shared_ptr<LinkedPlane> zeroPlane;  // the drone numbered 0, if there is one
        uint16_t startId = 0, endId = 0;
    };
    IdRange GetZeroLinkedPlaneAndStartEndId() const;

    // What most drones carry. With two drones and more, a value counts only if at least two have it.
    struct MaxSameValue {
        std::vector<uint16_t> samePlaneIDList;  // numbers that several drones have
        uint16_t maxSameSystem = 0, maxSameFirmware = 0;
        QString maxSameDanceFileID;
    };
    MaxSameValue GetMaxSameValue() const;

    struct Position {
        int planeId;
        QVector3D position;  // metres, y up
    };
    std::vector<Position> GetAllDronesPosition() const;

private:
    std::vector<std::shared_ptr<LinkedPlane>> m_Planes;
};
