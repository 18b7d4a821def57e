#include "programming/page/PageSocket.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QNetworkProxy>
#include <QUrlQuery>

std::shared_future<quint16> PageSocket::Open(quint16 port) {
    auto opened = std::make_shared<std::promise<quint16>>();
    m_Loop->Post([self = shared_from_this(), port, opened] { opened->set_value(self->Listen(port)); });
    return opened->get_future();
}

quint16 PageSocket::Listen(quint16 port) {
    m_Server = std::make_unique<QWebSocketServer>("Whirligig", QWebSocketServer::NonSecureMode);
    m_Server->setProxy(QNetworkProxy::NoProxy);
    if (!m_Server->listen(QHostAddress::LocalHost, port) && !m_Server->listen(QHostAddress::LocalHost)) {
        Log::Error(Format("Editor pages can't be reached: {0}", m_Server->errorString()));
        m_Server.reset();
        return 0;
    }
    Log::Info(Format("Listening on port {0}, and providing WebSocket services:\n- {1}", m_Server->serverPort(), Path));
    m_Loop->Keep(shared_from_this());
    QObject::connect(m_Server.get(), &QWebSocketServer::newConnection, [this] {
        while (QWebSocket* page = m_Server->nextPendingConnection()) {
            page->setParent(nullptr);
            Accept({page, std::mem_fn(&QObject::deleteLater)});  // it may be in the middle of a message
        }
    });
    return m_Server->serverPort();
}

bool PageSocket::IsOurs(const QUrl& address) const {
    return address.path() == Path && QUrlQuery(address).queryItemValue("key") == m_Key;
}

void PageSocket::Accept(std::shared_ptr<QWebSocket> page) {
    if (!IsOurs(page->requestUrl())) {
        Log::Warning("A program that is no editor page of ours was turned away.");
        return page->abort();
    }
    Log::Info("CallVanta:OnOpen");
    page->setMaxAllowedIncomingMessageSize(LongestMessageBytes);
    QObject::connect(page.get(), &QWebSocket::textMessageReceived, [receiver = m_Receiver](const QString& text) {
        if (text.isEmpty())
            return Log::Error(Format("Scratch发来的消息为空! {0:HH:mm:ss}", QDateTime::currentDateTime()));
        if (receiver) receiver(text);
    });
    QObject::connect(page.get(), &QWebSocket::disconnected, [this, left = page.get()] {
        std::erase_if(m_Pages, [&](const auto& other) { return other.get() == left; });
        m_PageCount = int(m_Pages.size());
    });
    m_Pages.push_back(std::move(page));
    m_PageCount = int(m_Pages.size());
}

void PageSocket::SetReceiver(EditorChannel::MessageCallback receiver) {
    m_Loop->Post([self = shared_from_this(), receiver = std::move(receiver)] { self->m_Receiver = receiver; });
}

void PageSocket::Post(const QString& text) {
    m_Loop->Post([self = shared_from_this(), text] {
        for (const auto& page : self->m_Pages) page->sendTextMessage(text);
    });
}

void PageSocket::Close() {
    m_Loop->Post([self = shared_from_this()] { self->Abort(); });
}

void PageSocket::Abort() {
    const auto self = shared_from_this();
    for (const auto& page : m_Pages) page->disconnect();
    m_Pages.clear();
    m_PageCount = 0;
    m_Server.reset();
    m_Receiver = {};
    m_Loop->Release(self);
}
