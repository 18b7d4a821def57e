#include "formation/takeoff/SwarmClocks.h"

#include "engine/net/NetworkThread.h"
#include "link/command/FormationCommands.h"
#include "link/dispatch/MavlinkMessageMgr.h"

#include <chrono>
#include <cmath>

static constexpr double TimeSyncTimeout = 10;
static constexpr double LongestAnswer = 0.2;  // seconds

SwarmClocks::SwarmClocks(NetworkThread& network, const Clock& clock)
    : m_Network(network),
      m_Clock(clock),
      m_OnFormationAck(CommunicationMgr::MavLink::AddMLMsgListener<mavlink_formation_cmd_ack_t>(
          [this](const mavlink_formation_cmd_ack_t& ack, const EndPoint&) { OnFormationAck(ack); }, false)) {}

void SwarmClocks::SendTimeSyncToLinkedPlanes(const LinkedPlanes& planes) {
    m_IsRunning = true;
    m_Deadline = m_Clock.Seconds() + TimeSyncTimeout;
    const std::lock_guard lock(m_Mutex);
    m_StartSeconds = m_Clock.Seconds();
    m_StartMilliseconds = m_Clock.Now().toMSecsSinceEpoch();
    m_Peers.clear();
    std::chrono::milliseconds delay{0};  // one after another, so that none waits for the one before it
    for (const auto& plane : planes) {
        const uint16_t planeId = plane->PlaneID();
        m_Peers[planeId] = {.plane = plane};
        m_Network.PostLater(delay++, m_Lifeline.Bind([this, planeId] { SendTimeSync(planeId); }));
    }
}

std::optional<SwarmClocks::Result> SwarmClocks::Update() {
    if (!m_IsRunning) return {};
    Result result;
    const std::lock_guard lock(m_Mutex);
    for (const auto& [planeId, peer] : m_Peers) {
        if (peer.isSynchronized) result.synchronized.push_back(peer.plane);
    }
    result.othersCount = int(m_Peers.size() - result.synchronized.size());
    if (result.othersCount > 0 && m_Clock.Seconds() < m_Deadline) return {};
    m_IsRunning = false;
    m_Peers.clear();
    return result;
}

void SwarmClocks::Cancel() {
    const std::lock_guard lock(m_Mutex);
    m_IsRunning = false;
    m_Peers.clear();
}

int64_t SwarmClocks::SwarmTimeAt(double steadySeconds) const {
    return m_StartMilliseconds + std::llround((steadySeconds - m_StartSeconds) * 1000);
}

void SwarmClocks::SendTimeSync(uint16_t planeId) {
    const std::lock_guard lock(m_Mutex);
    const auto peer = m_Peers.find(planeId);
    if (peer != m_Peers.end()) SendTimeSync(planeId, peer->second);
}

void SwarmClocks::SendTimeSync(uint16_t planeId, Peer& peer) {
    peer.sendTime = m_Clock.Seconds();
    const auto command = CommunicationMgr::MavLink::GetFormationCmd_TIME_SYNC(SwarmTimeAt(peer.sendTime), planeId);
    peer.token = command.token;
    peer.plane->TCP_SendML(command, false);
}

void SwarmClocks::OnFormationAck(const mavlink_formation_cmd_ack_t& ack) {
    if (MAV_FORMATION_CMD(ack.cmd) != MAV_FORMATION_CMD::TIME_SYNC) return;
    const std::lock_guard lock(m_Mutex);
    const auto found = m_Peers.find(ack.id);
    if (found == m_Peers.end()) return;
    Peer& peer = found->second;
    if (peer.isSynchronized || peer.token != ack.token) return;  // an answer to an earlier time says nothing
    if (m_Clock.Seconds() - peer.sendTime > LongestAnswer) {
        SendTimeSync(ack.id, peer);
    } else {
        peer.isSynchronized = true;
    }
}
