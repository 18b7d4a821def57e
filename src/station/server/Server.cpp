/*
 * Serves one client at a time and starts over when it falls silent. Admits notes the connections
 * it lets in on the network thread, and OnUpdate turns these notes into callbacks on the main
 * thread; m_Mutex guards what both share.
 */
#include "station/server/Server.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Clock.h"

#include <utility>

void Server::Start() {
    const std::lock_guard lock(m_Mutex);
    if (m_State != UwbServerState::Stop) return;
    m_State = UwbServerState::Listening;
    StartTcp();
}

void Server::Stop() {
    const std::lock_guard lock(m_Mutex);
    CloseTcpListening();
}

// Expects m_Mutex to be held by the caller, as std::mutex can't be locked twice by one thread.
void Server::CloseTcpListening() {
    StopTcp();
    m_State = UwbServerState::Stop;
    m_RemoteAddress = QHostAddress();
    m_HasStranger = m_HasNews = false;
    m_LastConnectTime.reset();
}

void Server::OnUpdate() {
    HandleMessages();
    bool hasNews = false, isSilent = false;
    {
        const std::lock_guard lock(m_Mutex);
        // Several connections between two frames give a single OnConnected.
        hasNews = std::exchange(m_HasNews, false);
        const double silence = m_LastConnectTime ? m_Clock.Seconds() - *m_LastConnectTime : 0;
        isSilent = silence > SeverTimeoutSeconds;
        if (isSilent) {
            Log::Error(Format("uwb心跳间隔超时重启:{0}", silence));
            CloseTcpListening();
        }
    }
    // The callbacks and Start come after the lock is released: Start locks it again, and a
    // callback may ask for UwbState.
    if (hasNews && OnConnected) OnConnected();
    if (!isSilent) return;
    if (OnTimeOut) OnTimeOut();
    Start();
}

bool Server::Admits(const EndPoint& client) {
    const std::lock_guard lock(m_Mutex);
    // After a stranger even the first client is refused. Its time then stands still, and once 10
    // seconds have passed OnUpdate begins anew.
    if (m_State == UwbServerState::Stop || m_HasStranger) return false;
    if (m_RemoteAddress.isNull()) {
        m_RemoteAddress = client.address;
        Log::Info(Format("Tcp接收到来自{0}的连接", client.ToString()));
    }
    if (m_RemoteAddress != client.address) {
        m_HasStranger = true;
        Log::Error("多设备连接" + client.ToString());
        return false;
    }
    m_State = UwbServerState::Connected;
    m_HasNews = true;
    m_LastConnectTime = m_Clock.Seconds();
    return true;
}

UwbServerState Server::UwbState() const {
    const std::lock_guard lock(m_Mutex);
    return m_State;
}

bool Server::IsOnline() const {
    const std::lock_guard lock(m_Mutex);
    return m_LastConnectTime && m_Clock.Seconds() - *m_LastConnectTime < SeverTimeoutSeconds;
}

void Server::SendUdp(const QByteArray& bytes, quint16 port) const {
    m_UdpClient.Send(bytes, {QHostAddress(QHostAddress::Broadcast), port});
}
