#include "maintenance/swarm/NumberDeal.h"

#include "link/command/FormationCommands.h"
#include "link/dispatch/MavlinkMessageMgr.h"

#include <algorithm>

static constexpr double SecondsBetweenDrones = 0.02;
static constexpr double SecondsToConfirm = 3;  // after the last was told

NumberDeal::NumberDeal()
    : m_OnFormationAck(CommunicationMgr::MavLink::AddMLMsgListener<mavlink_formation_cmd_ack_t>(
          [this](const mavlink_formation_cmd_ack_t& ack, const EndPoint&) { OnFormationAck(ack); }, false)) {}

Routine NumberDeal::Run(LinkedPlanes planes, std::vector<int16_t> newIds) {
    {
        const std::lock_guard lock(m_Mutex);
        m_Changes.clear();
    }
    for (size_t i = 0; i < planes.size(); ++i) {
        {
            const std::lock_guard lock(m_Mutex);
            m_Changes.try_emplace(planes[i]->SN(), Change{newIds[i]});
        }
        planes[i]->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_CHANGE_ID(planes[i]->PlaneID(), newIds[i]));
        co_await RealSeconds(SecondsBetweenDrones);
    }
    co_await WithTimeout(SecondsToConfirm, Until([this] { return IsComplete(); }));
}

// The number alone tells whose answer it is: a drone may answer under its new one.
void NumberDeal::OnFormationAck(const mavlink_formation_cmd_ack_t& ack) {
    if (ack.result == 0) return;
    const std::lock_guard lock(m_Mutex);
    const auto confirmed = std::ranges::find_if(
        m_Changes, [&](const auto& entry) { return !entry.second.isConfirmed && entry.second.newId == ack.id; });
    if (confirmed != m_Changes.end()) confirmed->second.isConfirmed = true;
}

bool NumberDeal::IsComplete() const {
    const std::lock_guard lock(m_Mutex);
    return std::ranges::all_of(m_Changes, [](const auto& entry) { return entry.second.isConfirmed; });
}

NumberDeal::Results NumberDeal::CurrentResults() const {
    const std::lock_guard lock(m_Mutex);
    Results results;
    for (const auto& [sn, change] : m_Changes) results[sn] = change.isConfirmed;
    return results;
}
