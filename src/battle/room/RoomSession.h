#pragma once
#include <chrono>
#include <functional>
#include <QTimer>
#include <QWebSocket>

// One end of a connection to a room, on the network thread: between two phones, or from a phone to the server of an
// arena. It pings the other end, and takes one that no longer answers for gone: a device whose Wi-Fi has failed closes
// nothing.
class RoomSession {
public:
    struct Events {
        std::function<void()> OnOpened = {};
        std::function<void(const QByteArray& message)> OnMessage = {};
        std::function<void(const QString& text)> OnText = {};
        std::function<void(quint16 closeCode)> OnClosed;  // once; it may end the session
    };

    RoomSession(QWebSocket* socket, std::chrono::milliseconds patience, quint64 longestMessage, Events events);
    ~RoomSession();
    RoomSession(const RoomSession&) = delete;

    QWebSocket& Socket() { return *m_Socket; }
    void Send(const QByteArray& message);
    void Close(QWebSocketProtocol::CloseCode closeCode);  // when all that was sent has gone out

private:
    void Ping();
    void End(quint16 closeCode);

    QWebSocket* const m_Socket;
    QTimer m_PingTimer;
    Events m_Events;
    int m_UnansweredPings = 0;
    bool m_HasFailed = false;
};
