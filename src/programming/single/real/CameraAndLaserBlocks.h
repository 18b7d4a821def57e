#pragma once
#include "programming/single/real/RealMachine.h"

#include <list>

// The camera and laser blocks of a program on a real drone.
class CameraAndLaserBlocks {
public:
    explicit CameraAndLaserBlocks(RealMachine& machine);
    void RunCameraBlock(const FunctionData& block);
    void RunLaserBlock(const FunctionData& block);
    void Update();  // once a frame

private:
    // A command that the drone has not answered yet.
    struct MediaLaserInfo {
        mavlink_plane_command_t command;
        FunctionData block;
    };
    void Send(const mavlink_plane_command_t& command, const FunctionData& block);
    void OnPlaneAck(const mavlink_plane_ack_t& ack);
    void OnPlaneExtendAck(const mavlink_plane_ack_extend_t& ack);
    void Finish(const std::function<bool(const MediaLaserInfo&)>& isAnswered);

    RealMachine& m_Machine;
    std::list<MediaLaserInfo> m_Waiting;
    const MavlinkListener m_OnPlaneAck, m_OnPlaneExtendAck;
};
