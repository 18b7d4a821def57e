#include "link/fleet/Fleet.h"

#include <algorithm>

namespace {

// Finds the value that occurs most often, and twice at least. Of equals, the first to get there wins.
template <class Value>
class Majority {
public:
    void Count(const Value& value) {
        const int count = ++m_Counts[value];
        if (count <= m_BestCount) return;
        m_BestCount = count;
        m_Best = value;
    }
    const Value& Best() const { return m_Best; }

private:
    std::map<Value, int> m_Counts;
    int m_BestCount = 1;
    Value m_Best{};
};

}  // namespace

Fleet::Fleet(const DroneTables::LinkedPlanes& planes) {
    for (const auto& [address, plane] : planes) m_Planes.push_back(plane);
}

Fleet::IdRange Fleet::GetZeroLinkedPlaneAndStartEndId() const {
    if (m_Planes.empty()) return {};
    const auto [first, last] = std::ranges::minmax_element(m_Planes, {}, &LinkedPlane::PlaneID);
    const uint16_t startId = (*first)->PlaneID();
    return {startId == 0 ? *first : nullptr, startId, (*last)->PlaneID()};
}

Fleet::MaxSameValue Fleet::GetMaxSameValue() const {
    if (m_Planes.empty()) return {};
    if (m_Planes.size() == 1) {
        const LinkedPlane& plane = *m_Planes.front();
        return {{}, plane.SystemVersion(), plane.FirmwareVersion(), plane.DanceName()};
    }
    MaxSameValue same;
    std::map<uint16_t, int> ids;
    Majority<uint16_t> system, firmware;
    Majority<QString> dance;
    for (const auto& plane : m_Planes) {
        if (++ids[plane->PlaneID()] == 2) same.samePlaneIDList.push_back(plane->PlaneID());
        system.Count(plane->SystemVersion());
        firmware.Count(plane->FirmwareVersion());
        dance.Count(plane->DanceName());
    }
    same.maxSameSystem = system.Best();
    same.maxSameFirmware = firmware.Best();
    same.maxSameDanceFileID = dance.Best();
    return same;
}

std::vector<Fleet::Position> Fleet::GetAllDronesPosition() const {
    std::vector<Position> positions;
    for (const auto& plane : m_Planes) {
        const mavlink_report_stats_t stats = plane->NetDevice()->t207();
        positions.push_back({plane->PlaneID(), QVector3D(stats.y, stats.z, stats.x) / 100});
    }
    return positions;
}
