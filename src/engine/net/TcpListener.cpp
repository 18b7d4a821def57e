#include "engine/net/TcpListener.h"

#include "engine/net/TcpConnection.h"

#include <QNetworkProxy>

void TcpListener::Open() {
    m_Loop->Post([self = shared_from_this()] { self->Start(); });
}

void TcpListener::Close() {
    m_Loop->Post([self = shared_from_this()] { self->Abort(); });
}

void TcpListener::Start() {
    m_Server = std::make_unique<QTcpServer>();
    m_Server->setProxy(QNetworkProxy::NoProxy);
    if (!m_Server->listen(m_Local.address, m_Local.port)) {
        if (m_Events.OnFailed) m_Events.OnFailed(m_Server->errorString());
        return;
    }
    m_Loop->Keep(shared_from_this());
    QObject::connect(m_Server.get(), &QTcpServer::newConnection, [this] { Accept(); });
}

void TcpListener::Accept() {
    while (QTcpSocket* socket = m_Server->nextPendingConnection()) {
        std::erase_if(m_Connections, [](const auto& other) {
            const auto connection = other.lock();
            return !connection || connection->HasEnded();
        });
        if (m_Connections.size() >= TcpServer::MaxConnections) {
            delete socket;
            continue;
        }
        socket->setParent(nullptr);  // it may outlive the server
        const EndPoint peer{socket->peerAddress(), socket->peerPort()};
        const auto connection = std::make_shared<TcpConnection>(m_Loop, peer, m_Limits, socket);
        m_Connections.push_back(connection);
        m_Loop->Keep(connection);
        m_Events.OnAccepted(TcpClient(connection));
    }
}

void TcpListener::Abort() {
    const auto self = shared_from_this();
    m_Server.reset();
    m_Events = {};
    m_Loop->Release(self);
}
