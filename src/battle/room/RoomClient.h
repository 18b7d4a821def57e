#pragma once
#include "battle/room/RoomAndBattleInfo.h"
#include "battle/room/RoomSession.h"
#include "engine/net/EndPoint.h"
#include "engine/net/NetworkLoop.h"

#include <atomic>
#include <mutex>

// A player's connection to the host of a room.
class RoomClient : public NetworkSocket, public std::enable_shared_from_this<RoomClient> {
public:
    enum class State { Connecting, Open, Closing, Closed };

    RoomClient(std::shared_ptr<NetworkLoop> loop, std::chrono::milliseconds patience)
        : m_Loop(std::move(loop)), m_Patience(patience) {}

    // From any thread.
    void Open(const EndPoint& host, const QHostAddress& ownAddress);
    void Send(const QByteArray& message);
    void Close() override;
    State CurrentState() const { return m_State; }
    quint16 CloseCode() const { return m_CloseCode; }  // once it is closed
    EndPoint Local() const;                            // once it is open
    std::vector<RoomAndBattleInfo> TakeReceived();

    void Abort() override;

    static constexpr const char* AddressHeader = "Room-Address";

private:
    void Start(const EndPoint& host, const QHostAddress& ownAddress);
    void Receive(const QByteArray& message);
    void End(quint16 closeCode);

    const std::shared_ptr<NetworkLoop> m_Loop;
    const std::chrono::milliseconds m_Patience;
    std::atomic<State> m_State = State::Connecting;
    std::atomic<quint16> m_CloseCode = 0;

    mutable std::mutex m_Mutex;
    EndPoint m_Local;
    std::vector<RoomAndBattleInfo> m_Received;

    std::unique_ptr<RoomSession> m_Session;  // on the network thread
};
