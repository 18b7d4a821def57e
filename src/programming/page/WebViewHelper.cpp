#include "programming/page/WebViewHelper.h"

#include "engine/data/TextFormat.h"
#include "engine/net/NetworkThread.h"
#include "programming/page/PageSocket.h"

#include <QUuid>

WebViewHelper::WebViewHelper(const NetworkThread& network, quint16 port)
    : m_Key(QUuid::createUuid().toString(QUuid::Id128)),
      m_Socket(SocketHandle(std::make_shared<PageSocket>(network.Loop(), m_Key))),
      m_Port(m_Socket->Open(port)) {}

WebViewHelper::~WebViewHelper() = default;

void WebViewHelper::SetMessageCallback(EditorChannel::MessageCallback callback) {
    m_Socket->SetReceiver(std::move(callback));
}

void WebViewHelper::WebViewPostMessage(const QString& json) { m_Socket->Post(json); }

EditorChannel WebViewHelper::Channel() {
    return {.setMessageCallback = [this](auto callback) { SetMessageCallback(std::move(callback)); },
            .webViewPostMessage = [this](const QString& json) { WebViewPostMessage(json); }};
}

bool WebViewHelper::IsConnected() const { return m_Socket->HasPage(); }

QString WebViewHelper::Address() const {
    return Format("ws://127.0.0.1:{0}{1}?key={2}", m_Port.get(), PageSocket::Path, m_Key);
}
