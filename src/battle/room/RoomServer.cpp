#include "battle/room/RoomServer.h"

#include "battle/room/RoomClient.h"
#include "engine/data/Log.h"

#include <algorithm>
#include <QNetworkProxy>
#include <QTcpSocket>
#include <QWebSocketCorsAuthenticator>

static constexpr qsizetype MostConnections = 64;  // more than a class has phones
static constexpr size_t MostNews = 1000;          // that the main thread has yet to take

static bool IsFrom(const QTcpSocket& connection, const QWebSocket& session) {
    return connection.peerPort() == session.peerPort() && connection.peerAddress() == session.peerAddress();
}

void RoomServer::Open() {
    m_Loop->Post([self = shared_from_this()] { self->Start(); });
}

void RoomServer::Start() {
    m_Loop->Keep(shared_from_this());
    m_Handshakes = std::make_unique<QWebSocketServer>("Whirligig", QWebSocketServer::NonSecureMode);
    m_Door = std::make_unique<QTcpServer>();
    m_Door->setProxy(QNetworkProxy::NoProxy);
    QObject::connect(m_Door.get(), &QTcpServer::newConnection, [this] { Accept(); });
    // Browsers name the page that connects: whatever website a player opens could play along.
    QObject::connect(m_Handshakes.get(), &QWebSocketServer::originAuthenticationRequired,
                     [](QWebSocketCorsAuthenticator* request) { request->setAllowed(request->origin().isEmpty()); });
    QObject::connect(m_Handshakes.get(), &QWebSocketServer::newConnection, [this] {
        while (QWebSocket* socket = m_Handshakes->nextPendingConnection()) Welcome(socket);
    });
    m_IsListening = m_Door->listen(m_Local.address, m_Local.port);
    if (!m_IsListening) Log::Error(QString("No room at %1: %2").arg(m_Local.ToString(), m_Door->errorString()));
}

// Takes connections in itself, since the handshakes of QWebSocketServer bound neither their number nor what they read.
void RoomServer::Accept() {
    while (QTcpSocket* connection = m_Door->nextPendingConnection()) {
        if (m_Door->findChildren<QTcpSocket*>().size() > MostConnections) {
            connection->abort();
            connection->deleteLater();
            continue;
        }
        connection->setReadBufferSize(RoomWire::LongestMessage + 1024);
        QTimer::singleShot(m_Patience, connection, [weak = weak_from_this(), connection] {
            const auto self = weak.lock();
            if (self && !self->IsPlayer(*connection)) connection->abort();
        });
        m_Handshakes->handleConnection(connection);
    }
}

bool RoomServer::IsPlayer(const QTcpSocket& connection) const {
    return std::ranges::any_of(m_Players,
                               [&](const Player& player) { return IsFrom(connection, player.session->Socket()); });
}

void RoomServer::Welcome(QWebSocket* socket) {
    for (QTcpSocket* connection : m_Door->findChildren<QTcpSocket*>()) {
        if (IsFrom(*connection, *socket)) {
            QObject::connect(socket, &QObject::destroyed, connection, &QObject::deleteLater);
        }
    }
    if (socket->requestUrl().path() != "/Chat") {
        socket->abort();
        return socket->deleteLater();
    }
    const EndPoint peer{socket->peerAddress(), socket->peerPort()};
    const QHostAddress address = AddressOf(*socket);
    m_Players.push_back(
        {peer, address,
         std::make_unique<RoomSession>(socket, m_Patience, RoomWire::LongestMessage,
                                       RoomSession::Events{.OnMessage =
                                                               [this, peer, address](const QByteArray& message) {
                                                                   if (auto room = RoomWire::Read(message))
                                                                       Report({peer, address, std::move(room)});
                                                               },
                                                           .OnClosed = [this, peer](quint16) { Leave(peer); }})});
}

// All players on this computer come from the same address, so they name their own. Nobody else may: the player with
// that address would have to leave with it.
QHostAddress RoomServer::AddressOf(const QWebSocket& socket) const {
    const QHostAddress peer = socket.peerAddress();
    const QHostAddress named(QString::fromLatin1(socket.request().rawHeader(RoomClient::AddressHeader)));
    const bool isOnThisDevice = peer.isLoopback() || peer == m_Local.address;
    return isOnThisDevice && !named.isNull() ? named : peer;
}

void RoomServer::Broadcast(const QByteArray& message) {
    m_Loop->Post([self = shared_from_this(), message] {
        for (size_t i = self->m_Players.size(); i-- > 0;) self->m_Players[i].session->Send(message);  // some may leave
    });
}

std::vector<RoomServer::News> RoomServer::TakeNews() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_News, {});
}

void RoomServer::Report(News news) {
    const std::lock_guard lock(m_Mutex);
    if (m_News.size() < MostNews || !news.record) m_News.push_back(std::move(news));
}

void RoomServer::Leave(const EndPoint& peer) {
    const auto self = shared_from_this();
    const auto player = std::ranges::find(m_Players, peer, &Player::peer);
    const QHostAddress address = player->address;
    m_Players.erase(player);
    // Who has come back already, before the loss of the first connection was noticed, stays.
    if (std::ranges::find(m_Players, address, &Player::address) == m_Players.end()) Report({peer, address, {}});
    if (m_IsClosing && m_Players.empty()) Abort();
}

void RoomServer::Close() {
    m_Loop->Post([self = shared_from_this()] {
        self->m_IsListening = false;
        self->m_IsClosing = true;
        if (self->m_Door) self->m_Door->close();
        for (size_t i = self->m_Players.size(); i-- > 0;)
            self->m_Players[i].session->Close(QWebSocketProtocol::CloseCodeGoingAway);
        if (self->m_Players.empty()) self->Abort();
    });
}

void RoomServer::Abort() {
    const auto self = shared_from_this();
    m_IsListening = false;
    m_Players.clear();
    m_Handshakes.reset();
    if (m_Door) m_Door.release()->deleteLater();  // the sessions still use its connections
    m_Loop->Release(self);
}
