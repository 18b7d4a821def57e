#include "programming/single/real/CameraAndLaserBlocks.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "link/command/PlaneCommands.h"
#include "link/DroneManager.h"
#include "programming/protocol/ValueParsers.h"
#include "programming/single/real/FlightCommand.h"

#include <algorithm>

using namespace CommunicationMgr::MavLink;

static bool IsStorageLow() { return GameEntry::DroneMgr().LowMemory(); }
static void TellStorageIsLow() { ShowTip("50113"); }

// The answers to these two come with a text.
static bool IsPhotoOrFilm(uint8_t command) {
    return command == MAV_PLANE_CMD_TAKE_PHOTO || command == MAV_PLANE_CMD_TAKE_VIDEO;
}

CameraAndLaserBlocks::CameraAndLaserBlocks(RealMachine& machine)
    : m_Machine(machine),
      m_OnPlaneAck(machine.Listen<mavlink_plane_ack_t>([this](const auto& ack) { OnPlaneAck(ack); })),
      m_OnPlaneExtendAck(
          machine.Listen<mavlink_plane_ack_extend_t>([this](const auto& ack) { OnPlaneExtendAck(ack); })) {}

void CameraAndLaserBlocks::RunCameraBlock(const FunctionData& block) {
    const uint16_t id = m_Machine.Id();
    const auto goOnWithout = [&] {  // or the drone waits in the air for a picture that never comes
        TellStorageIsLow();
        m_Machine.Done(block);
    };
    switch (MediaFunctionName(block.FuncType)) {
        case MediaFunctionName::CameraAngle: {
            const bool isUp = DirectionParse(block.Direction) == Direction::Up;
            return Send(Plane_Cmd_Pitch(id, isUp ? CAMERA_PITCH_UP : CAMERA_PITCH_DOWN, WholeNumber(block.Angle)),
                        block);
        }
        case MediaFunctionName::CameraReset:
            return Send(Plane_Cmd_Pitch(id, CAMERA_PITCH_AHEAD, 0), block);
        case MediaFunctionName::TakePhoto:
            return IsStorageLow() ? goOnWithout() : Send(Plane_Cmd_TAKE_PHOTO(id), block);
        case MediaFunctionName::Recording:
            if (block.SwitchOn && IsStorageLow()) return goOnWithout();
            m_Machine.switchedOn.recording = block.SwitchOn;
            return Send(block.SwitchOn ? Plane_Cmd_VIDEO_BeginRecord(id) : Plane_Cmd_VIDEO_EndRecord(id), block);
    }
}

void CameraAndLaserBlocks::RunLaserBlock(const FunctionData& block) {
    const uint16_t id = m_Machine.Id();
    const auto name = EmitterFunctionName(block.FuncType);
    m_Machine.switchedOn.laser = name != EmitterFunctionName::StopLaser;
    switch (name) {
        case EmitterFunctionName::SetFrequency:
            return Send(Plane_Cmd_MultiLaser(id, std::clamp(block.Frequency, 1, 14)), block);
        case EmitterFunctionName::FireSingleLaser:
            return Send(Plane_Cmd_SingleLaser(id), block);
        case EmitterFunctionName::StopLaser:
            return Send(Plane_Cmd_StopLaser(id), block);
        case EmitterFunctionName::FireMultiLaser:
            return;
    }
}

void CameraAndLaserBlocks::Send(const mavlink_plane_command_t& command, const FunctionData& block) {
    m_Waiting.push_back({command, block});
    m_Machine.Send(command);
}

void CameraAndLaserBlocks::OnPlaneAck(const mavlink_plane_ack_t& ack) {
    if (IsPhotoOrFilm(ack.cmd)) return;
    Finish([&](const MediaLaserInfo& info) {
        return info.command.cmd == ack.cmd && uint8_t(info.command.token) == ack.token;
    });
}

void CameraAndLaserBlocks::OnPlaneExtendAck(const mavlink_plane_ack_extend_t& ack) {
    static constexpr uint8_t NoStorage = 3;
    if (!IsPhotoOrFilm(ack.cmd)) return;
    if (ack.result == NoStorage) ShowTip("50115");
    Finish([&](const MediaLaserInfo& info) { return info.command.cmd == ack.cmd; });
}

void CameraAndLaserBlocks::Finish(const std::function<bool(const MediaLaserInfo&)>& isAnswered) {
    const auto info = std::ranges::find_if(m_Waiting, isAnswered);
    if (info == m_Waiting.end()) return;
    const FunctionData block = info->block;
    m_Waiting.erase(info);
    m_Machine.Done(block);
}

void CameraAndLaserBlocks::Update() {
    if (!m_Machine.switchedOn.recording || !IsStorageLow()) return;
    TellStorageIsLow();
    m_Machine.Send(Plane_Cmd_VIDEO_EndRecord(m_Machine.Id()));
    m_Machine.switchedOn.recording = false;
}
