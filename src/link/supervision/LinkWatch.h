#pragma once
#include "link/supervision/DroneLinker.h"

// Keeps the links alive and notices when one is dead.
class LinkWatch {
public:
    LinkWatch(const Clock& clock, const LinkConditions& conditions, DroneTables& tables, DroneLinker& linker)
        : m_Clock(clock), m_Conditions(conditions), m_Tables(tables), m_Linker(linker) {}

    // Once a second.
    void RepeatingSendAppHeartBeat() const;
    void CheckNetDeviceOffline();  // drops one silent drone at a time

private:
    double Patience(const NetDevice& device) const;
    bool IsSilent(const std::shared_ptr<NetDevice>& device) const;
    bool IsStuck(const std::shared_ptr<NetDevice>& device) const;

    const Clock& m_Clock;
    const LinkConditions& m_Conditions;
    DroneTables& m_Tables;
    DroneLinker& m_Linker;
};
