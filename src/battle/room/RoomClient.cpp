#include "battle/room/RoomClient.h"

#include "engine/data/Log.h"

#include <QNetworkRequest>

static constexpr size_t MostReceived = 100;  // records that the main thread has yet to read, 20 s of them

void RoomClient::Open(const EndPoint& host, const QHostAddress& ownAddress) {
    m_Loop->Post([self = shared_from_this(), host, ownAddress] { self->Start(host, ownAddress); });
}

void RoomClient::Start(const EndPoint& host, const QHostAddress& ownAddress) {
    m_Loop->Keep(shared_from_this());
    auto* socket = new QWebSocket;
    m_Session = std::make_unique<RoomSession>(
        socket, m_Patience, RoomWire::LongestMessage,
        RoomSession::Events{.OnOpened =
                                [this, socket] {
                                    {
                                        const std::lock_guard lock(m_Mutex);
                                        m_Local = {socket->localAddress(), socket->localPort()};
                                    }
                                    m_State = State::Open;
                                    Log::Info("Connection established.");
                                },
                            .OnMessage = [this](const QByteArray& message) { Receive(message); },
                            .OnClosed = [this](quint16 closeCode) { End(closeCode); }});

    QNetworkRequest request(QUrl(QString("ws://%1/Chat").arg(host.ToString())));
    request.setRawHeader(AddressHeader, ownAddress.toString().toLatin1());
    socket->open(request);
}

void RoomClient::Send(const QByteArray& message) {
    m_Loop->Post([self = shared_from_this(), message] {
        if (self->m_Session) self->m_Session->Send(message);
    });
}

void RoomClient::Close() {
    m_Loop->Post([self = shared_from_this()] {
        if (!self->m_Session) return;
        self->m_State = State::Closing;
        self->m_Session->Close(QWebSocketProtocol::CloseCodeNormal);
    });
}

EndPoint RoomClient::Local() const {
    const std::lock_guard lock(m_Mutex);
    return m_Local;
}

std::vector<RoomAndBattleInfo> RoomClient::TakeReceived() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_Received, {});
}

void RoomClient::Receive(const QByteArray& message) {
    auto room = RoomWire::Read(message);
    const std::lock_guard lock(m_Mutex);
    if (m_Received.size() >= MostReceived) m_Received.erase(m_Received.begin());  // only the newest counts
    if (room) m_Received.push_back(std::move(*room));
}

void RoomClient::Abort() { End(QWebSocketProtocol::CloseCodeNormal); }

void RoomClient::End(quint16 closeCode) {
    const auto self = shared_from_this();
    m_Session.reset();
    m_CloseCode = closeCode;
    m_State = State::Closed;
    m_Loop->Release(self);
}
