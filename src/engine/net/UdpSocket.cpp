#include "engine/net/UdpSocket.h"

#include "engine/data/Log.h"
#include "engine/frame/Guarded.h"

#include <QNetworkDatagram>
#include <QNetworkProxy>

static constexpr int MaxInTurn = 64;           // datagrams, before other sockets get their turn
static constexpr int ReceiveBuffer = 2 << 20;  // bytes; a large picture of a video comes in one burst
static constexpr size_t MaxOutgoing = 1000;    // beyond it they are lost, as on the air

void UdpSocket::Open() {
    m_Loop->Post([self = shared_from_this()] { self->Start(); });
}

void UdpSocket::Close() {
    m_Loop->Post([self = shared_from_this()] {
        self->Flush();
        self->Abort();
    });
}

void UdpSocket::Start() {
    MakeSocket();
    m_Loop->Keep(shared_from_this());
    if (!m_Events.OnReceived) return;
    QObject::connect(m_Socket.get(), &QUdpSocket::readyRead, [this] { Receive(); });
    const auto mode = m_Port == UdpEndpoint::Port::Shared ? QUdpSocket::ShareAddress | QUdpSocket::ReuseAddressHint
                                                          : QUdpSocket::DefaultForPlatform;
    if (!m_Socket->bind(m_Local.address, m_Local.port, mode)) {
        if (m_Events.OnFailed) m_Events.OnFailed(m_Socket->errorString());
        return;
    }
    m_Socket->setSocketOption(QAbstractSocket::ReceiveBufferSizeSocketOption, ReceiveBuffer);
}

void UdpSocket::MakeSocket() {
    m_Socket = std::make_unique<QUdpSocket>();
    m_Socket->setProxy(QNetworkProxy::NoProxy);
    if (!m_Events.OnReceived && !m_Local.address.isNull()) m_Socket->bind(m_Local.address);
}

void UdpSocket::Receive() {
    for (int i = 0; i < MaxInTurn && m_Socket->hasPendingDatagrams(); ++i) {
        const QNetworkDatagram datagram = m_Socket->receiveDatagram();
        if (datagram.data().isEmpty()) continue;
        const EndPoint sender{datagram.senderAddress(), quint16(datagram.senderPort())};
        Guarded("the receiver of a datagram", m_Events.OnReceived, datagram.data(), sender);
    }
}

void UdpSocket::Send(const QByteArray& datagram, const EndPoint& receiver) {
    const std::lock_guard lock(m_Mutex);
    if (m_Outgoing.size() >= MaxOutgoing) return;
    if (m_Outgoing.empty()) m_Loop->Post([self = shared_from_this()] { self->Flush(); });
    m_Outgoing.push_back({datagram, receiver});
}

void UdpSocket::Flush() {
    std::vector<Datagram> outgoing;
    {
        const std::lock_guard lock(m_Mutex);
        outgoing.swap(m_Outgoing);
    }
    if (!m_Socket) return;
    for (const auto& [bytes, receiver] : outgoing) {
        const bool isSent = m_Socket->writeDatagram(bytes, receiver.address, receiver.port) == bytes.size();
        const QString failure = isSent ? QString() : receiver.ToString() + ": " + m_Socket->errorString();
        if (!isSent && failure != m_Failure) Log::Error("UDP " + failure);  // once, however often it is tried
        m_Failure = failure;
        if (!isSent && !m_Events.OnReceived) MakeSocket();  // phones take that of an application that slept
    }
}

void UdpSocket::Abort() {
    const auto self = shared_from_this();
    m_Socket.reset();
    m_Events = {};
    m_Loop->Release(self);
}
