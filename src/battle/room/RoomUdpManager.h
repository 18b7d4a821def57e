#pragma once
#include "battle/room/RoomEnvironment.h"
#include "engine/frame/Published.h"
#include "engine/net/Lifeline.h"
#include "engine/net/UdpEndpoint.h"

#include <atomic>
#include <optional>

// Hears which phone nearby hosts a room, and tells that this one does. All that is said is the last number of the
// host's address; the others are those of the sender.
class RoomUdpManager {
public:
    explicit RoomUdpManager(const RoomEnvironment& environment);

    void Update();  // once a frame
    void Broadcast(const QByteArray& bytes) const;
    QHostAddress Host() const;  // the lowest address of the last second; null: there was none
    void ListenAnew() { m_HasFailed = true; }
    void Forget() { m_ReceiveData.Set({}); }

private:
    struct Announcement {
        QHostAddress host;
        double time = 0;
    };
    void Listen();

    const RoomEnvironment& m_Environment;
    UdpEndpoint m_UdpClientSend, m_SocketReceive;
    QHostAddress m_ListenedAt;  // the own address then
    std::optional<double> m_LastCheck;
    std::atomic<bool> m_HasFailed = false;
    QString m_Failure;  // on the network thread: it is logged once
    Published<std::optional<Announcement>> m_ReceiveData;
    Lifeline m_Lifeline;
};
