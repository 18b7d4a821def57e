#pragma once
#include "engine/net/Lifeline.h"
#include "link/device/LinkedPlane.h"
#include "link/dispatch/MavlinkListener.h"

#include <map>
#include <mutex>
#include <optional>
#include <vector>

// Sets the clocks of a swarm. A drone is synchronized once it has answered within 200 ms of being told the time; one
// that takes longer is told again. The network thread tells the time and hears the answers, so that a busy screen makes
// no clock wrong. All else is for the main thread.
class SwarmClocks {
public:
    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    SwarmClocks(NetworkThread& network, const Clock& clock);

    void SendTimeSyncToLinkedPlanes(const LinkedPlanes& planes);
    bool IsRunning() const { return m_IsRunning; }

    struct Result {
        LinkedPlanes synchronized;
        int othersCount = 0;
    };
    std::optional<Result> Update();  // once a frame; the result when everybody has answered or the time is up
    void Cancel();

    // The clock that the drones were set to, in milliseconds of Unix time. It counts on steadily from the first that
    // was told, whatever happens to the clock of this device.
    int64_t SwarmTimeAt(double steadySeconds) const;

private:
    struct Peer {
        std::shared_ptr<LinkedPlane> plane;
        double sendTime = 0;
        uint16_t token = 0;  // of the time that it was told last
        bool isSynchronized = false;
    };
    // On the network thread.
    void SendTimeSync(uint16_t planeId);
    void SendTimeSync(uint16_t planeId, Peer& peer);
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack);

    NetworkThread& m_Network;
    const Clock& m_Clock;
    bool m_IsRunning = false;
    double m_Deadline = 0;

    std::mutex m_Mutex;  // of what the network thread reads and changes, too

    // One moment in steady time and in wall time; only the main thread sets it.
    double m_StartSeconds = 0;
    int64_t m_StartMilliseconds = 0;
    std::map<uint16_t, Peer> m_Peers;  // by number

    MavlinkListener m_OnFormationAck;
    Lifeline m_Lifeline;
};
