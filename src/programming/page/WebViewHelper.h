#pragma once
#include "programming/protocol/EditorChannel.h"

#include <future>
#include <memory>

class NetworkThread;
class PageSocket;

// Carries texts between the application and its editor pages, over a web socket on this computer. Only who knows the
// random key of this run gets in, or any website could fly the drone; a page finds it in its own address.
class WebViewHelper {
public:
    WebViewHelper(const NetworkThread& network, quint16 port);  // takes another port when that one is in use
    ~WebViewHelper();

    // Gets every message of the pages that connect from now on, on another thread. Those that are connected stay with
    // the one they have.
    void SetMessageCallback(EditorChannel::MessageCallback callback);
    void WebViewPostMessage(const QString& json);  // to all connected pages; without one it is lost
    EditorChannel Channel();

    bool IsConnected() const;  // a page is
    QString Address() const;   // of the socket, with the key

private:
    const QString m_Key;
    const std::shared_ptr<PageSocket> m_Socket;
    const std::shared_future<quint16> m_Port;
};
