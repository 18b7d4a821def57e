#pragma once
#include "battle/room/RoomEnvironment.h"
#include "engine/net/Lifeline.h"
#include "engine/net/UdpEndpoint.h"
#include "link/device/Published.h"

#include <atomic>
#include <optional>

// Hears which phone nearby hosts a room, and tells that this one does. All that is said is the last number of the
// host's address: phones of a room share the others.
class RoomUdpManager {
public:
    explicit RoomUdpManager(const RoomEnvironment& environment);

    void Update();  // once a frame
    void Broadcast(const QByteArray& bytes) const;
    quint8 ReceiveData() const;  // the lowest number of the last second; 0: there was none
    void ListenAnew() { m_HasFailed = true; }
    void Forget() { m_ReceiveData.Set({}); }

private:
    struct Announcement {
        quint8 number = 0;
        double time = 0;
    };
    void Listen();

    const RoomEnvironment& m_Environment;
    const UdpEndpoint m_UdpClientSend;
    UdpEndpoint m_SocketReceive;
    QHostAddress m_ListenedAt;  // the own address then
    std::optional<double> m_LastCheck;
    std::atomic<bool> m_HasFailed = false;
    QString m_Failure;  // on the network thread: it is logged once
    Published<std::optional<Announcement>> m_ReceiveData;
    Lifeline m_Lifeline;
};
