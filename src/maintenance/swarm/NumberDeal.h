#pragma once
#include "engine/frame/Routine.h"
#include "link/device/LinkedPlane.h"
#include "link/dispatch/MavlinkListener.h"

#include <map>
#include <mutex>
#include <vector>

// Gives drones new numbers, and knows who has confirmed his.
class NumberDeal {
public:
    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    NumberDeal();

    // Each drone gets the number at its place in the list. Ends when all have confirmed, or had time enough for it.
    Routine Run(LinkedPlanes planes, std::vector<int16_t> newIds);

    using Results = std::map<QString, bool>;  // by serial number: whether it has confirmed
    Results CurrentResults() const;

private:
    struct Change {
        int16_t newId = 0;
        bool isConfirmed = false;
    };
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack);
    bool IsComplete() const;

    mutable std::mutex m_Mutex;  // the network thread hears the answers
    std::map<QString, Change> m_Changes;
    MavlinkListener m_OnFormationAck;
};
