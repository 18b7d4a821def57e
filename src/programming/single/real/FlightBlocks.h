#pragma once
#include "programming/single/real/QRLanding.h"

#include <list>

// The flight and light blocks of a program on a real drone. Each is answered when the drone says that it is done.
class FlightBlocks {
public:
    explicit FlightBlocks(RealMachine& machine);
    void Run(const FunctionData& block);
    void Update();  // once a frame

private:
    // A command that the drone has not done yet.
    struct FormationInfo {
        mavlink_formation_cmd_t command;
        FunctionData block;
        std::optional<double> sendAgainAt;  // the drone has refused it
    };
    void Send(const mavlink_formation_cmd_t& command, const FunctionData& block);
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack);
    void SendRefusedAgain();

    RealMachine& m_Machine;
    QRLanding m_QRLanding;
    std::list<FormationInfo> m_Waiting;
    const MavlinkListener m_OnFormationAck;
};
