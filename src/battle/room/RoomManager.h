#pragma once
#include "battle/room/Pace.h"
#include "battle/room/RoomClient.h"
#include "battle/room/RoomMerge.h"
#include "battle/room/RoomUdpManager.h"
#include "engine/ui/UIEvent.h"

#include <deque>

class RoomServer;

// A battle room among the phones on one Wi-Fi. One of them is its host: it serves the others, combines what they report
// and tells everybody the result. The host is a player too and reaches its own room like all others.
class RoomManager {
public:
    enum class RoomStatus { None, Room, Battle };
    using ClientState = RoomClient::State;

    explicit RoomManager(RoomEnvironment environment);
    ~RoomManager();
    RoomManager(const RoomManager&) = delete;

    void Update();                        // once a frame
    void OnApplicationFocus(bool focus);  // a phone may have taken the sockets of an application in the background

    // In every frame while the room's screen is open: joins the room that can be heard or, when there is none, opens
    // one. Does nothing while there is a connection, but for who sits alone in a room beside another one.
    void CreateSocketClientOrServer();

    bool RoomOwner() const { return m_RoomOwner; }    // this phone is the host
    RoomStatus CurrentRoomStatus = RoomStatus::None;  // set by the screens

    const ::RoomAndBattleInfo& RoomAndBattleInfo() const { return m_RoomAndBattleInfo; }
    RoomGuestInfo* FindGuest(const QByteArray& snCode) { return m_RoomAndBattleInfo.FindGuest(snCode); }

    bool WebSocketClientIsAlive() const { return WebSocketState() == ClientState::Open; }
    ClientState WebSocketState() const;
    quint8 ReceiveData() const;  // the last number of the address of the host that can be heard; 0: there is none
    QHostAddress LocalIPAddress() const { return m_Environment.localAddress(); }
    QHostAddress AddressInRoom() const;  // by which the host knows this phone

    // Every record that the host sends, on the main thread.
    UIEvent<const ::RoomAndBattleInfo&> WebSocketClientReceiveDataCallback;
    // Goes out when its turn comes, five a second.
    void WebSocketClientSendDataToServer(const ::RoomAndBattleInfo& room);
    const std::deque<QByteArray>& WebSocketClientSendDataQueue() const { return m_WebSocketClientSendDataQueue; }

    void WebSocketLeaveRoomAndBroadcast(const QByteArray& snCode);  // the host removes a player
    void CreateOrResetBattleGameDateTime(bool create);              // starts the host's clock, or stops and zeroes it
    // Whether the player's camp has reached the score that ends the battle: then kills and deaths count no more.
    bool FullScoreForKillNumber(const RoomGuestInfo& player) const;

    enum ShutdownType : quint8 { Destroyed, RoomLeft, BattleLeft, BackToRoom, BackToMenu };
    void Shutdown(quint8 shutdownType);  // BackToRoom stays in the room while it is connected; the others leave it
    void ResetRoomGuestInfos();          // all players as before a battle

    static bool ExistIpAddress(const QByteArray& address, const QByteArray& other);
    static bool CompareSNCode(const QByteArray& snCode, const QByteArray& other);  // padded with zeros or not
    static QByteArray AddressToBytes(const QHostAddress& address) { return Int32ToBytes(address.toIPv4Address()); }
    static QByteArray Int32ToBytes(quint32 value);
    static std::optional<quint32> BytesToInt32(const QByteArray& bytes);

private:
    void Announce(double elapsed);
    void SendNext(double elapsed);
    void Receive();
    void Merge();
    void AdvanceClock(double elapsed);
    void Broadcast(double elapsed);

    void Host(const QHostAddress& address);
    void Join(const QHostAddress& address, const QHostAddress& host);
    void QuitWebSocket();
    void ReturnToRoom();

    const RoomEnvironment m_Environment;
    RoomUdpManager m_RoomUdpManager{m_Environment};
    std::shared_ptr<RoomServer> m_WebSocketServer;  // only on the host
    std::shared_ptr<RoomClient> m_WebSocketClient;
    bool m_IsCloseTold = false;

    bool m_RoomOwner = false;
    ::RoomAndBattleInfo m_RoomAndBattleInfo;  // on the host what all players have reported; otherwise what it sent last
    RoomMerge m_Merge{m_RoomAndBattleInfo};
    std::deque<QByteArray> m_WebSocketClientSendDataQueue;

    double m_LastUpdate;
    Pace m_Announcements, m_Sending, m_Broadcasts;
    bool m_HasLoggedAddress = false;

    bool m_StartBattleGame = false;
    double m_CurrentBattleGameTime = 0;  // seconds
    quint32 m_LastBattleGameTime = 0;
};
