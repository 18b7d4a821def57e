#include "battle/room/RoomManager.h"

#include "battle/room/RoomServer.h"
#include "battle/room/WebSocketCloseEventArgs.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Clock.h"
#include "engine/net/NetworkThread.h"

#include <QtEndian>

RoomManager::RoomManager(RoomEnvironment environment)
    : m_Environment(std::move(environment)), m_LastUpdate(m_Environment.clock.Seconds()) {}

RoomManager::~RoomManager() { Shutdown(Destroyed); }

void RoomManager::OnApplicationFocus(bool focus) {
    if (focus) m_RoomUdpManager.ListenAnew();
}

void RoomManager::Update() {
    const double elapsed = m_Environment.clock.Seconds() - std::exchange(m_LastUpdate, m_Environment.clock.Seconds());
    m_RoomUdpManager.Update();
    Announce(elapsed);
    SendNext(elapsed);
    Receive();
    Merge();
    AdvanceClock(elapsed);
    Broadcast(elapsed);
}

// ---- The room's place ----

void RoomManager::CreateSocketClientOrServer() {
    const QHostAddress address = LocalIPAddress(), host = m_RoomUdpManager.Host();
    if (address.isNull()) return;
    const bool isOther = !host.isNull() && host != address;
    // Two may open a room before either can be heard. The one with the higher address then goes to the other.
    const bool isAlone = m_RoomOwner && m_RoomAndBattleInfo.RoomGuestInfos.size() < 2;
    const bool goesOver = isAlone && isOther && host.toIPv4Address() < address.toIPv4Address();
    if (WebSocketState() != ClientState::Closed && !goesOver) return;

    // Its own announcement may still be on the way when a host has just left its room.
    m_RoomOwner = !isOther;
    m_WebSocketServer.reset();
    m_IsCloseTold = false;
    if (m_RoomOwner) {
        Host(address);
    } else {
        Join(address, host);
    }
}

void RoomManager::Host(const QHostAddress& address) {
    m_Merge.Clear();  // who comes back from a battle may still know the room of a host who has gone
    const EndPoint room{address, m_Environment.roomPort};
    m_WebSocketServer =
        SocketHandle(std::make_shared<RoomServer>(m_Environment.network.Loop(), room, m_Environment.patience));
    m_WebSocketServer->Open();
    m_WebSocketClient =
        SocketHandle(std::make_shared<RoomClient>(m_Environment.network.Loop(), m_Environment.patience));
    m_WebSocketClient->Open(room, address);
    Log::Info(Format("创建WebSocket服务器,服务器Ip地址: {0}! {1:HH:mm:ss:fff}", address.toString(),
                     m_Environment.clock.Now()));
}

void RoomManager::Join(const QHostAddress& address, const QHostAddress& host) {
    m_WebSocketClient =
        SocketHandle(std::make_shared<RoomClient>(m_Environment.network.Loop(), m_Environment.patience));
    m_WebSocketClient->Open({host, m_Environment.roomPort}, address);
    Log::Info(
        Format("创建WebSocket客户端,服务器Ip地址: {0}! {1:HH:mm:ss:fff}", host.toString(), m_Environment.clock.Now()));
}

void RoomManager::Announce(double elapsed) {
    if (CurrentRoomStatus == RoomStatus::None || !m_RoomOwner) return;
    const QHostAddress address = LocalIPAddress();
    const bool isUsable = !address.isNull() && address != QHostAddress(QHostAddress::LocalHost);
    if (!isUsable && !m_HasLoggedAddress)
        Log::Warning(Format("广播本机IP地址失败,本机IP地址【{0}】无效!", address.toString()));
    m_HasLoggedAddress = !isUsable;
    if (isUsable && m_Announcements.IsDue(elapsed))
        m_RoomUdpManager.Broadcast(Int32ToBytes(address.toIPv4Address()).last(1));
}

quint8 RoomManager::ReceiveData() const { return quint8(m_RoomUdpManager.Host().toIPv4Address()); }

RoomManager::ClientState RoomManager::WebSocketState() const {
    return m_WebSocketClient ? m_WebSocketClient->CurrentState() : ClientState::Closed;
}

// A computer may have two addresses on one network. Those that play on the same computer name their own.
QHostAddress RoomManager::AddressInRoom() const {
    const QHostAddress used = m_WebSocketClient ? m_WebSocketClient->Local().address : QHostAddress();
    return used.isNull() || used.isLoopback() ? LocalIPAddress() : used;
}

// ---- What travels ----

void RoomManager::WebSocketClientSendDataToServer(const ::RoomAndBattleInfo& room) {
    m_WebSocketClientSendDataQueue.push_back(RoomWire::Write(room));
}

void RoomManager::SendNext(double elapsed) {
    if (m_WebSocketClientSendDataQueue.empty() || !WebSocketClientIsAlive()) return m_Sending.Reset();
    if (!m_Sending.IsDue(elapsed)) return;
    m_WebSocketClient->Send(m_WebSocketClientSendDataQueue.front());
    m_WebSocketClientSendDataQueue.pop_front();
}

void RoomManager::Receive() {
    const auto client = m_WebSocketClient;
    if (!client) return;
    for (::RoomAndBattleInfo& room : client->TakeReceived()) {
        if (!m_RoomOwner) {
            room.RoomOwner = 0;
            m_RoomAndBattleInfo = room;
        }
        WebSocketClientReceiveDataCallback.Invoke(room);
        if (m_WebSocketClient != client) return;  // a screen has left the room
    }
    if (client->CurrentState() != ClientState::Closed || m_IsCloseTold) return;
    m_IsCloseTold = true;
    Log::Info(Format("Ip地址为{0}的客户端关闭事件, CloseStatusCode: {1}! {2:HH:mm:ss}", LocalIPAddress().toString(),
                     client->CloseCode(), m_Environment.clock.Now()));
    m_Environment.event.Fire(this, WebSocketCloseEventArgs::Create(client->CloseCode()));
}

void RoomManager::Merge() {
    if (!m_WebSocketServer) return;
    m_RoomAndBattleInfo.RoomOwner = m_RoomOwner;
    const EndPoint host = m_WebSocketClient->Local();
    for (const RoomServer::News& news : m_WebSocketServer->TakeNews()) {
        if (news.record) {
            m_Merge.Take(*news.record, news.player, news.session == host);
        } else {
            m_Merge.RemovePlayer(news.player);
        }
    }
}

void RoomManager::Broadcast(double elapsed) {
    if (!m_WebSocketServer || !m_WebSocketServer->IsListening()) return m_Broadcasts.Reset();
    if (m_Broadcasts.IsDue(elapsed)) m_WebSocketServer->Broadcast(RoomWire::Write(m_RoomAndBattleInfo));
}

// ---- The players and their battle ----

void RoomManager::WebSocketLeaveRoomAndBroadcast(const QByteArray& snCode) {
    if (m_RoomOwner) m_Merge.RemovePlayer(QByteArray(snCode));  // it may belong to the player who goes
}

bool RoomManager::FullScoreForKillNumber(const RoomGuestInfo& player) const {
    return RoomMerge::HasFullScore(m_RoomAndBattleInfo, player);
}

void RoomManager::CreateOrResetBattleGameDateTime(bool create) {
    m_StartBattleGame = create;
    if (create) return;
    m_CurrentBattleGameTime = 0;
    m_LastBattleGameTime = 0;
}

void RoomManager::AdvanceClock(double elapsed) {
    if (!m_StartBattleGame || !m_RoomOwner || !WebSocketClientIsAlive()) return;
    m_CurrentBattleGameTime += elapsed;
    const auto seconds = quint32(m_CurrentBattleGameTime);
    if (seconds == m_LastBattleGameTime) return;
    m_LastBattleGameTime = seconds;
    m_RoomAndBattleInfo.CurrentGameTime = Int32ToBytes(seconds);
}

// ---- The way out ----

void RoomManager::Shutdown(quint8 shutdownType) {
    if (shutdownType > BackToMenu) return;
    if (shutdownType == BackToRoom && WebSocketClientIsAlive()) return ReturnToRoom();
    QuitWebSocket();
}

void RoomManager::QuitWebSocket() {
    m_RoomOwner = false;
    CurrentRoomStatus = RoomStatus::None;
    m_RoomUdpManager.Forget();
    m_WebSocketServer.reset();
    m_WebSocketClient.reset();
    m_Merge.Clear();
    m_WebSocketClientSendDataQueue.clear();
    CreateOrResetBattleGameDateTime(false);
    for (Pace* pace : {&m_Announcements, &m_Sending, &m_Broadcasts}) pace->Reset();
}

void RoomManager::ReturnToRoom() {
    CurrentRoomStatus = RoomStatus::Room;
    Merge();  // who has just left the results must not seem to look at them for ever
    m_RoomAndBattleInfo.BattleGameStatus = BattleStatus::Preparing;
    m_RoomAndBattleInfo.CurrentGameTime = {};
    ResetRoomGuestInfos();
    m_WebSocketClientSendDataQueue.clear();
    CreateOrResetBattleGameDateTime(false);
    for (Pace* pace : {&m_Announcements, &m_Sending, &m_Broadcasts}) pace->Reset();
}

void RoomManager::ResetRoomGuestInfos() { m_Merge.ResetPlayers(); }

// ---- Values on the wire ----

bool RoomManager::ExistIpAddress(const QByteArray& address, const QByteArray& other) {
    return !address.isNull() && address == other;
}

bool RoomManager::CompareSNCode(const QByteArray& snCode, const QByteArray& other) {
    const auto text = [](QByteArray code) { return code.replace('\0', ""); };
    return !snCode.isEmpty() && !other.isEmpty() && text(snCode) == text(other);
}

QByteArray RoomManager::Int32ToBytes(quint32 value) {
    QByteArray bytes(4, '\0');
    qToBigEndian(value, bytes.data());
    return bytes;
}

std::optional<quint32> RoomManager::BytesToInt32(const QByteArray& bytes) {
    if (bytes.size() != 4) return {};
    return qFromBigEndian<quint32>(bytes.data());
}
