#include "link/supervision/DroneLinker.h"

#include "link/LinkConditions.h"
#include "link/LinkTips.h"

using CommunicationMgr::MavLink::AddMLMsgListener;

DroneLinker::DroneLinker(const LinkEnvironment& environment, const LinkConditions& conditions, const LinkTips& tips,
                         MavlinkMessageMgr& messages, DroneTables& tables)
    : m_Environment(environment),
      m_Conditions(conditions),
      m_Tips(tips),
      m_Messages(messages),
      m_Tables(tables),
      m_Log(environment.clock) {
    m_Listeners.push_back(AddMLMsgListener<mavlink_plane_status_t>(
        [this](const auto& status, const EndPoint& sender) { Listen_Plane_Status(status, sender); }, false));
    m_Listeners.push_back(AddMLMsgListener<mavlink_report_stats_t>(
        [this](const auto& stats, const EndPoint& sender) { Listen_Report_Stats(stats, sender); }, false));
    m_Listeners.push_back(AddMLMsgListener<mavlink_report_flight_data_t>(
        [this](const auto& data, const EndPoint& sender) { Listen_Report_Flight_Data(data, sender); }, false));
}

DroneLinker::~DroneLinker() {
    for (const auto& [address, device] : m_Tables.NetDeviceDict()) Disconnect(device, Unbind::BySystem);
}

void DroneLinker::TryConnect(const std::shared_ptr<NetDevice>& device) {
    const EndPoint peer{device->IPAddress(), LocalNetwork::PORT_TCP_CONNECT};
    const TcpClient client(m_Environment.network, peer, {.silence = m_Environment.linkSilence});
    if (!m_Tables.BeginLink(device, client)) return;
    if (m_Conditions.appMode != AppMode::Formation) GiveUpOthers(device);
    Log::Info(Format("开始尝试连接飞机{0},Ip:{1}! {2:HH:mm:ss:fff}", device->SN(), device->IPAddressString(),
                     m_Environment.clock.Now()));

    const auto stream = std::make_shared<MavlinkStream>();
    client.Open({.OnConnected = m_Lifeline.Bind([this, device] { m_Tables.AttachLink(device); }),
                 .OnReceived = m_Lifeline.Bind(
                     [this, device, stream](const QByteArray& bytes) { Receive(device, *stream, bytes); }),
                 .OnClosed = m_Lifeline.Bind([this, device](const QString&) { Lose(device); })});
}

// The latest choice counts: whoever answers late must not take its place. A drone that was lost in flight may, since
// somebody has to land it.
void DroneLinker::GiveUpOthers(const std::shared_ptr<NetDevice>& chosen) {
    for (const auto& [address, device] : m_Tables.NetDeviceDict()) {
        if (device != chosen && m_Tables.IsConnecting(device) && !m_Tables.IsLostInFlight(device->SN()))
            Disconnect(device, Unbind::BySystem);
    }
}

void DroneLinker::Receive(const std::shared_ptr<NetDevice>& device, MavlinkStream& stream, const QByteArray& bytes) {
    stream.unread += bytes;
    const TcpClient client = device->tcpClient();
    while (client.IsOnline()) {  // a message may end the link that it came over
        const auto message = MavlinkCUtil::MavlinkParse().ReadPacket(stream);
        if (!message) break;
        m_Messages.ReceveMavlinkMsg(*message, client.Peer());
    }
    if (!stream.isBroken) return;
    Log::Info(Format("Tcp接收数据时，接收的MAVLinkMessage为空值! {0}", client.Peer().ToString()));
    Lose(device);
}

void DroneLinker::Lose(const std::shared_ptr<NetDevice>& device) {
    if (!m_Tables.Holds(device)) return;  // the link was ended here
    const bool wasLinked = m_Tables.IsLinked(device);
    Log::Info((wasLinked ? "接收TCP数据失败后断开连接SN:" : "连接飞机TCP失败后断开连接SN:") + device->SN() +
              ",Ip:" + device->IPAddressString() + "!");
    // Who has lost a drone in flight knows that, and it is called until it is back.
    if (!wasLinked && !m_Conditions.isBatchUpgrading && !m_Tables.IsLostInFlight(device->SN())) {
        const bool isFormation = m_Conditions.appMode == AppMode::Formation;
        m_Tips.ShowFor(2.5, "90022", TipsLevel::Black,
                       isFormation ? QString::number(device->t232().plane_id) : device->SN());
    }
    Disconnect(device, Unbind::BySystem);
}

void DroneLinker::Disconnect(const std::shared_ptr<NetDevice>& netDevice, Unbind unbind) {
    m_Tables.Drop(netDevice, unbind).Close();
}

std::shared_ptr<NetDevice> DroneLinker::KnownSender(const EndPoint& sender, int planeId) {
    const QString address = sender.address.toString();
    auto device = m_Tables.Find(address);
    if (!device) m_Log.Error("接收到未知IPmavlink :ip = {0}, id = {1}", address, planeId);
    return device;
}

void DroneLinker::Listen_Plane_Status(const mavlink_plane_status_t& status, const EndPoint& sender) {
    const auto device = KnownSender(sender, status.plane_id);
    if (!device) return;
    device->Update(status);
    CompleteLink(device);
}

// A drone says once a second which one it is, and at another moment how it is. Until both are known, it would pass for
// one that stands there with an empty battery. One that never says how it is can still be looked after.
void DroneLinker::CompleteLink(const std::shared_ptr<NetDevice>& device) {
    constexpr double SecondsToReport = 3;
    if (device->ConncetState() != LinkState::Connected || m_Tables.IsLinked(device)) return;
    const bool isLate = m_Environment.clock.Seconds() - device->LinkBeginTime() >= SecondsToReport;
    if (!device->HasStatus() || (!device->HasStats() && !isLate)) return;

    // Outside a formation, one drone is linked at a time. One that comes late takes no pilot from another in the air.
    const bool isFormation = m_Conditions.appMode == AppMode::Formation;
    const auto current = m_Tables.LinkedPlane();
    if (current && !isFormation) {
        if (!current->NetDevice()->OnGround()) return Lose(device);
        Log::Info("连接飞机前，需要断开已连接的飞机SN:" + current->SN() + ",Ip:" + current->IPAddressString() + "!");
        Disconnect(current->NetDevice(), Unbind::BySystem);
    }
    m_Tables.CompleteLink(device);
    if (!isFormation) m_Tables.GiveUpMissing();  // a swarm waits for its others
}

void DroneLinker::Listen_Report_Stats(const mavlink_report_stats_t& stats, const EndPoint& sender) {
    const auto device = KnownSender(sender, stats.drone_id);
    if (!device) return;
    device->Update(stats);
    CompleteLink(device);
}

void DroneLinker::Listen_Report_Flight_Data(const mavlink_report_flight_data_t& data, const EndPoint& sender) {
    const auto device = m_Tables.Find(sender.address.toString());
    if (device && m_Tables.IsLinked(device)) device->Update(data);
}
