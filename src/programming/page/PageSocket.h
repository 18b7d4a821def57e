#pragma once
#include "engine/net/NetworkLoop.h"
#include "programming/protocol/EditorChannel.h"

#include <future>
#include <QWebSocket>
#include <QWebSocketServer>

// The socket of WebViewHelper, on the network thread.
class PageSocket : public NetworkSocket, public std::enable_shared_from_this<PageSocket> {
public:
    static constexpr const char* Path = "/CallVanta";

    PageSocket(std::shared_ptr<NetworkLoop> loop, const QString& key) : m_Loop(std::move(loop)), m_Key(key) {}

    // From any thread.
    std::shared_future<quint16> Open(quint16 port);  // gives the port that it got; 0: none
    void SetReceiver(EditorChannel::MessageCallback receiver);
    void Post(const QString& text);
    bool HasPage() const { return m_PageCount > 0; }
    void Close() override;

    void Abort() override;

private:
    static constexpr quint64 LongestMessageBytes = 16 << 20;  // programs are far shorter

    quint16 Listen(quint16 port);
    void Accept(std::shared_ptr<QWebSocket> page);
    bool IsOurs(const QUrl& address) const;

    const std::shared_ptr<NetworkLoop> m_Loop;
    const QString m_Key;
    std::atomic<int> m_PageCount = 0;

    // On the network thread.
    std::unique_ptr<QWebSocketServer> m_Server;
    EditorChannel::MessageCallback m_Receiver;
    std::vector<std::shared_ptr<QWebSocket>> m_Pages;
};
