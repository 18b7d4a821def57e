/*
 * Serves clients through short TCP connections on the network thread. Listen opens the port,
 * Accept asks the derived class whether a client is let in, and Exchange unpacks what came, sends
 * the waiting frames and closes. Other threads reach it through the locked queue, the atomic flag
 * and posted calls; the listener and the cache belong to the network thread alone.
 */
#include "station/server/PacketServer.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Clock.h"
#include "engine/net/NetworkThread.h"

#include <algorithm>
#include <utility>

namespace {

using std::chrono::milliseconds;

constexpr milliseconds ConnectionSilence{10'000};
constexpr milliseconds PortPatience{1000};  // before a port that is taken is tried again
constexpr qsizetype ReceiveSize = 256;      // of what a client says in one connection
constexpr qsizetype LongestFrame = 255;

// What comes all the time would bury the rest of the log.
bool CheckBlock(const QByteArray& bytes) {
    // The length is given because a C string would end at the zero byte.
    static const QByteArray blockHeads[] = {QByteArray("\xAA\x00", 2), "\xAA\xAB", "\x68\x0B"};
    return std::ranges::none_of(blockHeads, [&](const QByteArray& head) { return bytes.startsWith(head); });
}

QString ToText(const QByteArray& bytes) { return QString::fromLatin1(bytes.toHex(' ').toUpper()); }

}  // namespace

PacketServer::PacketServer(NetworkThread& network, const Clock& clock, quint16 port,
                           std::unique_ptr<PacketHandlerModule> module)
    : m_Network(network), m_Clock(clock), m_Port(port), m_Module(std::move(module)) {}

void PacketServer::StartTcp() {
    m_IsStarted = true;
    m_Network.Post(m_Lifeline.Bind([this] { Listen(); }));
}

void PacketServer::StopTcp() {
    m_IsStarted = false;
    m_Network.Post(m_Lifeline.Bind([this] { m_TcpListener = {}; }));
}

void PacketServer::Listen() {
    // A retry posted before StopTcp may run after it and must not open the port again.
    if (!m_IsStarted) return;
    const auto accept = m_Lifeline.Bind([this](const TcpClient& client) { Accept(client); });
    const auto fail = m_Lifeline.Bind([this](const QString& reason) {
        const QString failure = Format("TCP {0}: {1}", m_Port, reason);
        // Logged when the reason changes, not at each try, which would be about once a second.
        if (std::exchange(m_Failure, failure) != failure) Log::Error(failure);
        m_Network.PostLater(PortPatience, m_Lifeline.Bind([this] { Listen(); }));
    });
    m_TcpListener = TcpServer(m_Network, {QHostAddress::AnyIPv4, m_Port}, {.OnAccepted = accept, .OnFailed = fail},
                              {.silence = ConnectionSilence});
}

void PacketServer::Accept(const TcpClient& client) {
    if (!Admits(client.Peer())) return;
    // Shared by both callbacks. OnClosed touches nothing else, so it needs no lifeline.
    const auto hasSpoken = std::make_shared<bool>(false);
    // The connection holds what it calls, and that holds the connection, until it ends.
    client.Open({.OnReceived = m_Lifeline.Bind([this, client, hasSpoken](const QByteArray& bytes) {
                     *hasSpoken = true;
                     Exchange(client, bytes);
                 }),
                 .OnClosed = [hasSpoken](const QString&) {
                     if (!*hasSpoken) Log::Info("Tcp接收的数据长度等于0!");
                 }});
}

void PacketServer::Exchange(const TcpClient& client, const QByteArray& received) {
    // The length given to first must lie within the array, hence the minimum; bytes past 256 are
    // dropped.
    Unpack(received.first(std::min(received.size(), ReceiveSize)), client.Peer());
    for (const QByteArray& frame : m_Queue->TakeAll()) client.Send(frame);
    client.Close();
}

void PacketServer::Unpack(const QByteArray& received, const EndPoint& sender) {
    if (CheckBlock(received)) Log::Info("Tcp接收到数据: " + ToText(received));
    if (!m_CacheBytes.isEmpty()) {
        Log::Info(Format("Tcp存在缓存上次处理剩下的数据:EndPoint={0},BytesLength={1}", sender.ToString(),
                         m_CacheBytes.size()));
    }
    // A frame may be split over two connections, so the kept bytes go in front. At most the last
    // 255 bytes of what remains are looked at: of 300, the first 45 are lost.
    const QByteArray rest = m_Module->TryUnpackMsg(m_CacheBytes + received).right(LongestFrame);
    m_CacheBytes = m_Module->Verify(rest) ? rest : QByteArray();
    // Shorter means that Verify refused the rest; an empty rest logs nothing.
    if (m_CacheBytes.size() < rest.size()) m_Log.Error("解析出错 {0}", ToText(rest));
}

void PacketServer::SendBytes(const QByteArray& bytes, bool hasSum) {
    if (bytes.isEmpty()) return;
    const quint8 sum = PacketHandlerBase::GetSumCrc(bytes.chopped(1));
    if (hasSum && !bytes.endsWith(char(sum))) Log::Info(Format("sum校验{0}|{1}", sum, quint8(bytes.back())));
    m_Queue->Add(bytes);
}

Routine PacketServer::WaitSendBytes(QByteArray bytes) {
    SendBytes(bytes, false);
    // The queue knows a frame by its buffer. The copy in this routine shares it and keeps it
    // alive, so no other frame can take its address meanwhile.
    co_await Until([&] { return !m_Queue->Has(bytes); });
}
