#include "battle/room/RoomSession.h"

#include "engine/data/Log.h"

#include <QNetworkProxy>

static constexpr int PingsInPatience = 10;
static constexpr qint64 MostUnsent = 1 << 20;  // bytes that wait for a phone which doesn't read

RoomSession::RoomSession(QWebSocket* socket, std::chrono::milliseconds patience, quint64 longestMessage, Events events)
    : m_Socket(socket), m_Events(std::move(events)) {
    m_Socket->setProxy(QNetworkProxy::NoProxy);  // the other end is on the local network
    m_Socket->setMaxAllowedIncomingFrameSize(longestMessage);
    m_Socket->setMaxAllowedIncomingMessageSize(longestMessage);
    QObject::connect(m_Socket, &QWebSocket::connected, [this] {
        if (m_Events.OnOpened) m_Events.OnOpened();
    });
    QObject::connect(m_Socket, &QWebSocket::pong, [this] { m_UnansweredPings = 0; });
    QObject::connect(m_Socket, &QWebSocket::binaryMessageReceived, [this](const QByteArray& message) {
        m_UnansweredPings = 0;
        if (m_Events.OnMessage) m_Events.OnMessage(message);
    });
    QObject::connect(m_Socket, &QWebSocket::textMessageReceived, [this](const QString& text) {
        m_UnansweredPings = 0;
        if (m_Events.OnText) m_Events.OnText(text);
    });
    QObject::connect(m_Socket, QOverload<QAbstractSocket::SocketError>::of(&QWebSocket::error),
                     [this] { m_HasFailed = true; });
    QObject::connect(m_Socket, &QWebSocket::disconnected, [this] {
        const bool isAbnormal = m_HasFailed || m_Socket->closeCode() == 0;
        End(isAbnormal ? QWebSocketProtocol::CloseCodeAbnormalDisconnection : m_Socket->closeCode());
    });
    m_PingTimer.callOnTimeout([this] { Ping(); });
    m_PingTimer.start(patience / PingsInPatience);
}

RoomSession::~RoomSession() {
    m_Socket->disconnect();
    m_Socket->abort();
    m_Socket->deleteLater();  // it may be in the middle of a message
}

void RoomSession::Send(const QByteArray& message) {
    if (m_Socket->bytesToWrite() > MostUnsent) return End(QWebSocketProtocol::CloseCodeAbnormalDisconnection);
    m_Socket->sendBinaryMessage(message);
}

void RoomSession::Close(QWebSocketProtocol::CloseCode closeCode) {
    if (!m_Socket->isValid()) return End(closeCode);
    m_Socket->close(closeCode);
}

// Counts pings in place of time, so that an application which has slept itself blames nobody else.
void RoomSession::Ping() {
    if (m_UnansweredPings >= PingsInPatience) return End(QWebSocketProtocol::CloseCodeAbnormalDisconnection);
    if (m_UnansweredPings > 1) Log::Info("No Pong");
    ++m_UnansweredPings;
    if (m_Socket->isValid()) m_Socket->ping();
}

void RoomSession::End(quint16 closeCode) {
    m_PingTimer.stop();
    if (const auto onClosed = std::exchange(m_Events.OnClosed, {})) onClosed(closeCode);
}
