#pragma once
#include "engine/net/WebRequests.h"

#include <QNetworkReply>

// One web request under way.
class HttpCall : public QObject {
public:
    HttpCall(const HttpRequest& request, std::function<void(const HttpReply& reply)> done, const Clock& clock,
             std::shared_ptr<QNetworkAccessManager> connections);
    ~HttpCall() { Abort(); }

    void Abort();
    // A server gets only some requests at once. Those that wait for the others to end aren't silent.
    void FailWhenSilent(const std::vector<std::shared_ptr<HttpCall>>& all);
    bool HasEnded() const { return !m_Network; }

private:
    void NoteSign();
    void Receive();
    void Finish();
    void End(const QString& error, bool isConnectionLost = false);

    const std::shared_ptr<QNetworkAccessManager> m_Connections;  // outlive the reply
    const HttpRequest m_Request;
    std::function<void(const HttpReply& reply)> m_Done;
    const Clock& m_Clock;
    double m_LastSign;             // of life
    bool m_HasConnection = false;  // its turn has come
    qint64 m_Received = 0;         // bytes of the body
    QNetworkReply* m_Network;      // none once it has ended
    HttpReply m_Reply;
};
