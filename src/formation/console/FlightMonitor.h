#pragma once
#include <QString>
#include <set>

// Warns once of each thing that goes wrong with a drone of the swarm in the air, and again when it comes back.
class FlightMonitor {
public:
    void RefreshAbnormalStatusWhenFlying();  // once a frame
    void Clear() { m_Shown.clear(); }

private:
    std::set<QString> m_Shown;  // warnings, by their texts' keys
};
