#pragma once
#include "link/device/LinkedPlane.h"

#include <map>
#include <vector>

// Why a drone is dropped.
enum class Unbind : uint8_t {
    ByUser = 0,  // it isn't linked again by itself
    BySystem = 1,
    RunsPython = 2,  // it runs a program alone; no drone is linked by itself for a while
};

// Something that happened to a drone, for screens and tips.
struct DeviceNews {
    enum Kind { Online, Changed, Connected, Disconnected, Offline };
    Kind kind;
    std::shared_ptr<NetDevice> device;
    uint8_t changes = 0;           // NetDevice::Change
    bool wasLostInFlight = false;  // and is linked again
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
    QString DisconnectedPlaneSN() const;
    // The serial numbers of drones whose link broke in flight. They may still fly, and nobody else can land them. Each
    // counts until it is linked again, or given up.
    std::vector<QString> LostInFlight() const;

    std::shared_ptr<NetDevice> Find(const QString& address) const;
    std::shared_ptr<NetDevice> FindBySerial(const QString& serial) const;
    bool Holds(const std::shared_ptr<NetDevice>& device) const;
    bool IsLinked(const std::shared_ptr<NetDevice>& device) const;
    // Whether datagrams from there are those of a linked drone.
    bool IsLinked(const QHostAddress& sender) const;
    bool IsConnecting() const;  // a link is on its way
    bool IsUnbound(const QString& serial) const;
    bool IsPausedForPython() const;

    // A drone's way from heard to linked. Each step fails when the drone was dropped meanwhile.
    bool Add(const std::shared_ptr<NetDevice>& device);
    bool BeginLink(const std::shared_ptr<NetDevice>& device, const TcpClient& client);
    bool AttachLink(const std::shared_ptr<NetDevice>& device);    // its command link is up
    bool CompleteLink(const std::shared_ptr<NetDevice>& device);  // and it has reported
    // Forgets the drone; the caller closes the link that it had. A record that was dropped before stays so.
    TcpClient Drop(const std::shared_ptr<NetDevice>& device, Unbind unbind);

    void Tell(DeviceNews news);
    std::vector<DeviceNews> TakeNews();

private:
    bool HoldsLocked(const std::shared_ptr<NetDevice>& device) const;
    bool IsConnectingLocked(const std::shared_ptr<NetDevice>& device) const;

    static constexpr double m_ReconnectTimeWhenRunningMicroPython = 10;
    static constexpr double SecondsToComeBack = 60;

    const Clock& m_Clock;
    mutable std::mutex m_Mutex;
    NetDevices m_NetDeviceDict;
    LinkedPlanes m_UdpPlaneDict;
    std::shared_ptr<::LinkedPlane> m_LinkedPlane;
    QString m_DisconnectedPlaneSN;
    std::map<QString, double> m_LostInFlight;  // until when they count
    std::vector<QString> m_UnbindSNCode;
    std::optional<double> m_ReconnectTime;  // no drone is linked by itself before
    std::vector<DeviceNews> m_News;
};
