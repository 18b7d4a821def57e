#pragma once
#include "engine/net/WebRequests.h"

#include <QNetworkReply>

// One web request, from when it is sent until it has ended.
class HttpCall : public QObject {
public:
    HttpCall(const HttpRequest& request, std::function<void(const HttpReply& reply)> done, const Clock& clock);
    ~HttpCall() { Abort(); }

    void Begin(std::shared_ptr<QNetworkAccessManager> connections);  // unless it has
    void Abort();
    void FailWhenSilent();
    bool HasEnded() const { return !m_Done; }
    const HttpRequest& Request() const { return m_Request; }

private:
    void NoteSign();
    void Receive();
    void Finish();
    void End(const QString& error, bool isConnectionLost = false);

    const HttpRequest m_Request;
    std::function<void(const HttpReply& reply)> m_Done;  // none once it has ended
    const Clock& m_Clock;
    std::shared_ptr<QNetworkAccessManager> m_Connections;  // outlive the reply
    QNetworkReply* m_Network = nullptr;                    // only while it is under way
    double m_LastSign = 0;                                 // of life
    qint64 m_Received = 0;                                 // bytes of the body
    HttpReply m_Reply;
};
