#include "play/Placement.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <cmath>

static QString ToText(const QVector3D& position) {
    return Format("({0:F2}, {1:F2}, {2:F2})", position.x(), position.y(), position.z());
}

static bool IsVector3Equal(const QVector3D& a, const QVector3D& b) {
    constexpr float Tolerance = 0.21f;
    return std::abs(a.x() - b.x()) <= Tolerance && std::abs(a.z() - b.z()) <= Tolerance;
}

std::set<int> DronesOutOfPlace(const std::vector<Fleet::Position>& drones,
                               const std::map<int, QVector3D>& startPoints) {
    std::set<int> outOfPlace;
    for (const auto& [planeId, position] : drones) {
        const auto found = startPoints.find(planeId);
        const QVector3D* startPoint = found == startPoints.end() ? nullptr : &found->second;
        const QString places = Format("id = {0}:心跳坐标:{1}!=舞步坐标:{2}", planeId, ToText(position),
                                      startPoint ? ToText(*startPoint) : "-");
        if (startPoint && IsVector3Equal(position, *startPoint)) {
            Log::Info("摆放位置 " + places);
        } else {
            Log::Error("摆放位置有误 " + places);
            outOfPlace.insert(planeId);
        }
    }
    return outOfPlace;
}
