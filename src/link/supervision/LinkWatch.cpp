#include "link/supervision/LinkWatch.h"

#include "link/LinkConditions.h"

namespace {

constexpr double MaxLinkTime = 15;    // seconds for a drone to take the link, and again to report
constexpr double MaxTimeIfTaken = 5;  // to a drone that has somebody by now, who may still be this application

}  // namespace

void LinkWatch::RepeatingSendAppHeartBeat() const {
    const mavlink_app_heartbeat_t heartbeat{.user_mode = static_cast<uint8_t>(m_Conditions.appMode.load())};
    for (const auto& [address, plane] : m_Tables.UdpPlaneDict())
        plane->UDP_SendML(heartbeat, LocalNetwork::PORT_SEND, false);
}

// A battle bears with silence, but a drone that has let go of its link goes to whoever links it first.
double LinkWatch::Patience(const NetDevice& device) const {
    if (m_Conditions.isBatchUpgrading) return NetDevice::TCPWAITCOUNTDOWN02;
    const bool isPatient = m_Conditions.appMode == AppMode::Battle && !device.HasBeenLetGo();
    return isPatient ? NetDevice::TCPWAITCOUNTDOWN03 : NetDevice::TCPWAITCOUNTDOWN;
}

// A drone that is linked has to report, one that isn't has to announce itself.
bool LinkWatch::IsSilent(const std::shared_ptr<NetDevice>& device) const {
    if (device->ConncetState() == LinkState::Idle) return device->CheckUdpIsOffline();
    return device->CheckTcpIsOffline(Patience(*device));
}

// Without end, a link that doesn't come about would keep all other drones from being linked.
bool LinkWatch::IsStuck(const std::shared_ptr<NetDevice>& device) const {
    const double maxTime = m_Tables.BelongsToAnother(*device) ? MaxTimeIfTaken : MaxLinkTime;
    return m_Tables.IsConnecting(device) && m_Clock.Seconds() - device->LinkBeginTime() >= maxTime;
}

void LinkWatch::CheckNetDeviceOffline() {
    for (const auto& [address, device] : m_Tables.NetDeviceDict()) {
        if (IsStuck(device)) return m_Linker.Lose(device);
        if (!IsSilent(device)) continue;
        Log::Info((device->ConncetState() == LinkState::Idle ? "Tcp尚未开始连接,接收UDP心跳超时,SN:"
                                                             : "UdpPlaneDict内的设备接收TCP心跳超时,SN:") +
                  device->SN() + ",IP:" + address + "!");
        m_Linker.Disconnect(device, Unbind::BySystem);
        m_Tables.Tell({DeviceNews::Offline, device});
        return;
    }
}
