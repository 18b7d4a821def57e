#pragma once
#include "programming/single/real/RealMachine.h"

// The sensor and accessory blocks of a program on a real drone: answered at once, from what the drone reported last.
class SensorBlocks {
public:
    explicit SensorBlocks(RealMachine& machine);
    void Run(const FunctionData& block);

private:
    QString Measure(const FunctionData& block);
    void Switch(const FunctionData& block);
    void OnLaserHit(const mavlink_plane_ack_extend_t& ack);

    RealMachine& m_Machine;
    bool m_HitByLaser = false;
    const MavlinkListener m_OnPlaneExtendAck;
};
