#include "engine/net/TcpConnection.h"

#include "engine/frame/Guarded.h"

#include <QNetworkProxy>

#ifdef Q_OS_WIN
#include <winsock2.h>
#else
#include <sys/socket.h>
#endif

// So that a peer who floods the application leaves time for others.
static constexpr qint64 ReadBufferSize = 64 << 10;
// With a peer who takes nothing any more or doesn't close its end.
static constexpr std::chrono::seconds ClosePatience{2};

template <class Callback, class... Arguments>
static void Tell(const Callback& callback, const Arguments&... arguments) {
    if (callback) Guarded("a callback of a connection", callback, arguments...);
}

void TcpConnection::Open(TcpClient::Events events) {
    m_Loop->Post([self = shared_from_this(), events = std::move(events)] { self->Start(events); });
}

void TcpConnection::Start(TcpClient::Events events) {
    m_Events = std::move(events);
    if (m_HasEnded) return TellClosed({});
    m_Loop->Keep(shared_from_this());
    const bool isAccepted = m_Socket;
    if (!isAccepted) m_Socket = new QTcpSocket;
    m_Socket->setProxy(QNetworkProxy::NoProxy);  // peers are on the local network
    m_Socket->setReadBufferSize(ReadBufferSize);
    m_Patience = new QTimer(m_Socket);
    m_Patience->setSingleShot(true);
    m_Patience->callOnTimeout([this] { End("The peer is silent"); });
    if (m_Limits.silence.count()) m_Patience->start(m_Limits.silence);

    QObject::connect(m_Socket, &QTcpSocket::connected, [this] { BeConnected(); });
    QObject::connect(m_Socket, &QTcpSocket::readyRead, [this] { Receive(); });
    QObject::connect(m_Socket, &QTcpSocket::bytesWritten, [this](qint64 bytes) { CountSent(bytes); });
    QObject::connect(m_Socket, &QTcpSocket::errorOccurred, [this] {
        Receive();
        End(m_Socket->errorString());
    });
    if (isAccepted) {
        BeConnected();
        Receive();
    } else {
        m_Socket->connectToHost(m_Peer.address, m_Peer.port);
    }
}

void TcpConnection::BeConnected() {
    m_Socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    {
        const std::lock_guard lock(m_Mutex);
        m_LocalAddress = m_Socket->localAddress();
    }
    m_IsConnected = true;
    if (m_IsFinishing) return Finish();
    if (m_IsClosing) return;  // whoever closes it has yet to come to this thread
    Flush();
    Tell(m_Events.OnConnected);
}

void TcpConnection::Receive() {
    if (!m_Socket->bytesAvailable()) return;
    const QByteArray bytes = m_Socket->readAll();
    if (m_IsClosing) return;
    if (m_Limits.silence.count()) m_Patience->start(m_Limits.silence);
    Tell(m_Events.OnReceived, bytes);
}

void TcpConnection::Send(const QByteArray& bytes) {
    const std::lock_guard lock(m_Mutex);
    if (m_IsClosing) return;
    m_Unsent += bytes.size();
    if (m_Unsent > m_Limits.unsent) {
        m_IsClosing = true;
        return m_Loop->Post([self = shared_from_this()] { self->End("The peer doesn't read"); });
    }
    if (m_Outgoing.isEmpty()) m_Loop->Post([self = shared_from_this()] { self->Flush(); });
    m_Outgoing += bytes;
}

void TcpConnection::Flush() {
    if (!m_IsConnected) return;
    QByteArray outgoing;
    {
        const std::lock_guard lock(m_Mutex);
        outgoing.swap(m_Outgoing);
    }
    m_Socket->write(outgoing);
}

void TcpConnection::CountSent(qint64 bytes) {
    if (m_IsFinishing) m_Patience->start(ClosePatience);
    {
        const std::lock_guard lock(m_Mutex);
        m_Unsent -= bytes;
        if (m_Unsent) return;
    }
    if (m_IsFinishing) return EndOutput();
    Tell(m_Events.OnSent);
}

void TcpConnection::Close() {
    {
        const std::lock_guard lock(m_Mutex);
        if (m_IsClosing.exchange(true)) return;
    }
    m_Loop->Post([self = shared_from_this()] { self->Finish(); });
}

void TcpConnection::Finish() {
    const bool isOpen = m_Patience && !m_HasEnded;
    if (!isOpen || (!m_IsConnected && !HasUnsent())) return End({});
    m_IsFinishing = true;
    m_Patience->start(ClosePatience);
    Flush();
    if (!HasUnsent()) EndOutput();
}

// The peer gets everything up to the end and then closes too. If this side just closed, whatever the peer still sends
// would make the system drop the connection, with the last bytes on their way.
void TcpConnection::EndOutput() {
    constexpr int Output = 1;  // SHUT_WR, SD_SEND
    ::shutdown(m_Socket->socketDescriptor(), Output);
}

bool TcpConnection::HasUnsent() const {
    const std::lock_guard lock(m_Mutex);
    return m_Unsent > 0;
}

void TcpConnection::End(const QString& reason) {
    if (std::exchange(m_HasEnded, true)) return;
    const auto self = shared_from_this();  // the loop may have held the last reference
    m_IsClosing = true;
    m_IsConnected = false;
    if (m_Socket) {
        m_Socket->disconnect();
        m_Socket->abort();
        m_Socket->deleteLater();
    }
    m_Loop->Release(self);
    TellClosed(m_IsFinishing ? QString() : reason);
}

void TcpConnection::TellClosed(const QString& reason) {
    const TcpClient::Events events = std::exchange(m_Events, {});  // they may hold handles of this very connection
    Tell(events.OnClosed, reason);
}

QHostAddress TcpConnection::LocalAddress() const {
    const std::lock_guard lock(m_Mutex);
    return m_LocalAddress;
}
