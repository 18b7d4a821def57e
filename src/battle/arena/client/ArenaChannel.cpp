#include "battle/arena/client/ArenaChannel.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QNetworkProxy>

static constexpr quint64 LongestFrame = 1 << 20;    // bytes; a list of all players is far shorter
static constexpr qsizetype MostWaiting = 16 << 20;  // characters that the main thread has yet to read
static constexpr int PingsInPatience = 5;
static const QString Greeting = "连接成功";

void ArenaChannel::Open(const QUrl& address) {
    m_Loop->Post([self = shared_from_this(), address] { self->Start(address); });
}

void ArenaChannel::Close() {
    m_Loop->Post([self = shared_from_this()] { self->Abort(); });
}

void ArenaChannel::Start(const QUrl& address) {
    m_Loop->Keep(shared_from_this());
    m_Socket = std::make_unique<QWebSocket>();
    m_Socket->setProxy(QNetworkProxy::NoProxy);  // the server is on the local network
    m_Socket->setMaxAllowedIncomingMessageSize(LongestFrame);
    m_Socket->setMaxAllowedIncomingFrameSize(LongestFrame);
    m_PingTimer = new QTimer(m_Socket.get());
    m_PingTimer->callOnTimeout([this] { Ping(); });

    QWebSocket* socket = m_Socket.get();
    QObject::connect(socket, &QWebSocket::connected, [] { Log::Info(Greeting); });
    QObject::connect(socket, &QWebSocket::textMessageReceived, [this](const QString& frame) { Receive(frame); });
    QObject::connect(socket, &QWebSocket::pong, [this] { m_UnansweredPings = 0; });
    QObject::connect(socket, &QWebSocket::disconnected, [this] { Lose(m_Socket->closeReason()); });
    QObject::connect(socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error),
                     [this] { Lose(m_Socket->errorString()); });
    m_PingTimer->start(m_Patience / PingsInPatience);
    socket->open(address);
}

// A server whose network has gone says nothing any more, and closes nothing either.
void ArenaChannel::Ping() {
    if (m_UnansweredPings++ >= PingsInPatience) return Lose("the server is silent");
    if (m_Socket->isValid()) m_Socket->ping();
}

void ArenaChannel::Receive(const QString& frame) {
    m_UnansweredPings = 0;
    Log::Debug(frame);
    if (frame == Greeting) return;
    *m_Waiting += frame.size();
    if (*m_Waiting > MostWaiting) return Lose("the server sends more than can be read");
    m_Events.OnFrame(frame, std::shared_ptr<const void>(
                                this, [waiting = m_Waiting, size = frame.size()](const void*) { *waiting -= size; }));
}

void ArenaChannel::Lose(const QString& reason) {
    const auto self = shared_from_this();
    Log::Info(Format("WebSocket 连接断开 {0}", reason).trimmed());
    const auto lost = m_Events.OnLost;
    Abort();
    lost();
}

void ArenaChannel::Abort() {
    const auto self = shared_from_this();
    if (m_Socket) {
        m_Socket->disconnect();
        m_PingTimer->stop();
        m_Socket->abort();
        m_Socket.release()->deleteLater();  // it may be in the middle of a message
    }
    m_Events = {};
    m_Loop->Release(self);
}
