#pragma once
#include "link/device/LinkedPlane.h"

#include <map>
#include <vector>

// Why a drone is dropped.
enum class Unbind : uint8_t {
    ByUser = 0,  // it isn't linked again by itself
    BySystem = 1,
    RunsPython = 2,  // it runs a program alone, and isn't linked by itself for a while
};

// Something that happened to a drone, for screens and tips.
struct DeviceNews {
    enum Kind { Online, Changed, Connected, Disconnected, Offline };
    Kind kind;
    std::shared_ptr<NetDevice> device;
    uint8_t changes = 0;  // NetDevice::Change
};

// The drones that are heard and linked, for all threads. Every operation is one step for all of them: it never sends,
// closes or tells anything itself, and what happened waits in the news in its true order.
class DroneTables {
public:
    using NetDevices = std::map<QString, std::shared_ptr<NetDevice>>;        // by address
    using LinkedPlanes = std::map<QString, std::shared_ptr<::LinkedPlane>>;  // by address
    static constexpr size_t MaxDevices = 256;  // no classroom has more; invented ones can't fill the memory

    explicit DroneTables(const Clock& clock) : m_Clock(clock) {}

    NetDevices NetDeviceDict() const;
    LinkedPlanes UdpPlaneDict() const;
    std::shared_ptr<::LinkedPlane> LinkedPlane() const;
    std::shared_ptr<::LinkedPlane> LinkedPlane(const QString& serial) const;  // none while it isn't linked
    QString DisconnectedPlaneSN() const;

    // A drone whose link broke in flight, or shortly before it takes off by itself, may still fly, and nobody else can
    // land it. It counts until it is linked again, or given up.
    std::vector<QString> LostInFlight() const;  // their serial numbers
    bool IsLostInFlight(const QString& serial) const;
    std::vector<QString> LinkedAndLostInFlight() const;  // the same, and those of all that are linked
    bool PilotInFlight(bool landingCounts) const;        // any of them; one that is lost counts as one that lands

    std::shared_ptr<NetDevice> Find(const QString& address) const;
    std::shared_ptr<NetDevice> FindBySerial(const QString& serial) const;
    bool Holds(const std::shared_ptr<NetDevice>& device) const;
    bool IsLinked(const std::shared_ptr<NetDevice>& device) const;
    // Whether datagrams from there are those of a linked drone.
    bool IsLinked(const QHostAddress& sender) const;
    bool IsConnecting() const;                                          // a link is on its way
    bool IsConnecting(const std::shared_ptr<NetDevice>& device) const;  // that of this drone
    bool IsUnbound(const QString& serial) const;
    // It was lost, and isn't given up: after a change of batteries, everybody gets the same drone again.
    bool IsMissing(const QString& serial) const;
    int MissingCount() const;
    // Whether it may be linked by itself now. One that may still fly comes before all others.
    bool IsNext(const QString& serial) const;
    // By its own words. One that may still fly, or runs a program alone, may count itself as this application's until
    // it notices that its link is dead.
    bool BelongsToAnother(const NetDevice& device) const;

    // A drone's way from heard to linked. Each step fails when the drone was dropped meanwhile.
    bool Add(const std::shared_ptr<NetDevice>& device);
    bool BeginLink(const std::shared_ptr<NetDevice>& device, const TcpClient& client);
    bool AttachLink(const std::shared_ptr<NetDevice>& device);    // its command link is up
    bool CompleteLink(const std::shared_ptr<NetDevice>& device);  // and it has reported
    void GiveUpMissing(double secondsAway = 0);  // those that are away for so long, unless they may still fly
    // Forgets the drone; the caller closes the link that it had. A record that was dropped before stays so.
    TcpClient Drop(const std::shared_ptr<NetDevice>& device, Unbind unbind);

    void Tell(DeviceNews news);
    std::vector<DeviceNews> TakeNews();

private:
    bool HoldsLocked(const std::shared_ptr<NetDevice>& device) const;
    bool IsConnectingLocked(const std::shared_ptr<NetDevice>& device) const;
    std::vector<QString> LostInFlightLocked() const;

    // A drone that is to be linked again.
    struct Missing {
        double lastHeard;
        double from, until;  // when it may be linked by itself, and until when no other one is
        bool mayFly;
        uint8_t bindClient;  // as it was with this application
    };

    const Clock& m_Clock;
    mutable std::mutex m_Mutex;
    NetDevices m_NetDeviceDict;
    LinkedPlanes m_UdpPlaneDict;
    std::shared_ptr<::LinkedPlane> m_LinkedPlane;
    QString m_DisconnectedPlaneSN;
    std::map<QString, Missing> m_Missing;  // by serial number
    std::vector<QString> m_UnbindSNCode;
    std::vector<DeviceNews> m_News;
};
