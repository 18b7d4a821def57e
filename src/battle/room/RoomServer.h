#pragma once
#include "battle/room/RoomAndBattleInfo.h"
#include "battle/room/RoomSession.h"
#include "engine/net/EndPoint.h"
#include "engine/net/NetworkLoop.h"

#include <atomic>
#include <mutex>
#include <QTcpServer>
#include <QWebSocketServer>

// The host's end of the connections to all players of its room.
class RoomServer : public NetworkSocket, public std::enable_shared_from_this<RoomServer> {
public:
    // What a player sends, or, with no record, that it has gone.
    struct News {
        EndPoint session;
        QHostAddress player;  // the phone's address
        std::optional<RoomAndBattleInfo> record;
    };

    RoomServer(std::shared_ptr<NetworkLoop> loop, const EndPoint& local, std::chrono::milliseconds patience)
        : m_Loop(std::move(loop)), m_Local(local), m_Patience(patience) {}

    // From any thread.
    void Open();
    void Broadcast(const QByteArray& message);
    void Close() override;
    bool IsListening() const { return m_IsListening; }
    std::vector<News> TakeNews();

    void Abort() override;

private:
    struct Player {
        EndPoint peer;
        QHostAddress address;
        std::unique_ptr<RoomSession> session;
    };
    void Start();
    void Accept();
    bool IsPlayer(const QTcpSocket& connection) const;
    void Welcome(QWebSocket* socket);
    QHostAddress AddressOf(const QWebSocket& socket) const;
    void Report(News news);
    void Leave(const EndPoint& peer);

    const std::shared_ptr<NetworkLoop> m_Loop;
    const EndPoint m_Local;
    const std::chrono::milliseconds m_Patience;
    std::atomic<bool> m_IsListening = false;

    std::mutex m_Mutex;
    std::vector<News> m_News;

    // On the network thread.
    std::unique_ptr<QTcpServer> m_Door;
    std::unique_ptr<QWebSocketServer> m_Handshakes;
    std::vector<Player> m_Players;
    bool m_IsClosing = false;
};
