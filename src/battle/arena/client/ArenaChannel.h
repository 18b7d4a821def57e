#pragma once
#include "battle/room/RoomSession.h"
#include "engine/net/NetworkLoop.h"

#include <atomic>

// The connection of BattleRoomWebSocketHandle, on the network thread.
class ArenaChannel : public NetworkSocket, public std::enable_shared_from_this<ArenaChannel> {
public:
    // On the network thread. `waiting` is kept until the frame has been dealt with.
    struct Events {
        std::function<void(const QString& frame, std::shared_ptr<const void> waiting)> OnFrame;
        std::function<void()> OnLost;
    };

    ArenaChannel(std::shared_ptr<NetworkLoop> loop, std::chrono::milliseconds patience, Events events)
        : m_Loop(std::move(loop)), m_Patience(patience), m_Events(std::move(events)) {}

    // From any thread.
    void Open(const QUrl& address);
    void Close() override;

    void Abort() override;

private:
    void Start(const QUrl& address);
    void Receive(const QString& frame);
    void Lose(quint16 closeCode);

    const std::shared_ptr<NetworkLoop> m_Loop;
    const std::chrono::milliseconds m_Patience;
    const Events m_Events;
    const std::shared_ptr<std::atomic<qsizetype>> m_Waiting = std::make_shared<std::atomic<qsizetype>>(0);
    std::unique_ptr<RoomSession> m_Session;  // on the network thread
};
