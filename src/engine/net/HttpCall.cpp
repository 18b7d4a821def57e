#include "engine/net/HttpCall.h"

#include "engine/data/TextFormat.h"
#include "engine/frame/Guarded.h"

static bool IsConnectionLost(QNetworkReply::NetworkError error) {
    switch (error) {
        case QNetworkReply::ConnectionRefusedError:
        case QNetworkReply::RemoteHostClosedError:
        case QNetworkReply::HostNotFoundError:
        case QNetworkReply::TimeoutError:
        case QNetworkReply::TemporaryNetworkFailureError:
        case QNetworkReply::UnknownNetworkError:
            return true;
        default:
            return false;
    }
}

HttpCall::HttpCall(const HttpRequest& request, std::function<void(const HttpReply& reply)> done, const Clock& clock,
                   QNetworkReply* reply)
    : m_Request(request), m_Done(std::move(done)), m_Clock(clock), m_LastSign(clock.Seconds()), m_Network(reply) {
    connect(reply, &QNetworkReply::uploadProgress, this, [this] { m_LastSign = m_Clock.Seconds(); });
    connect(reply, &QNetworkReply::readyRead, this, [this] { Receive(); });
    connect(reply, &QNetworkReply::finished, this, [this] { Finish(); });
}

void HttpCall::Abort() {
    QNetworkReply* reply = std::exchange(m_Network, nullptr);
    if (!reply) return;
    reply->disconnect(this);
    reply->abort();
    reply->deleteLater();
}

void HttpCall::FailWhenSilent() {
    if (m_Network && m_Clock.Seconds() - m_LastSign > WebRequests::Patience) End("no answer in time", true);
}

void HttpCall::Receive() {
    m_LastSign = m_Clock.Seconds();
    m_Reply.status = m_Network->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    for (const auto& [name, value] : m_Network->rawHeaderPairs()) m_Reply.headers[name.toLower()] = value;

    const QByteArray bytes = m_Network->readAll();
    m_Received += bytes.size();
    if (!m_Request.onReceived) {
        m_Reply.body += bytes;
        if (m_Reply.body.size() > WebRequests::LargestBody) End("the answer is too long");
    } else if (m_Reply.status / 100 == 2 && !bytes.isEmpty() && !m_Request.onReceived(m_Reply, bytes)) {
        End("the answer can not be stored");
    }
}

void HttpCall::Finish() {
    Receive();
    if (!m_Network) return;
    const QNetworkReply::NetworkError error = m_Network->error();
    const bool isCut = m_Received < m_Network->rawHeader("content-length").toLongLong();
    if (error == QNetworkReply::NoError && isCut) {
        End("the connection ended within the answer", true);  // which Qt often takes for the end of the answer
    } else if (error == QNetworkReply::NoError) {
        End({});
    } else if (m_Reply.status >= 400) {
        End(Format("HTTP status {0}", m_Reply.status));
    } else {
        End(m_Network->errorString(), IsConnectionLost(error));
    }
}

void HttpCall::End(const QString& error, bool isConnectionLost) {
    if (!m_Network) return;
    Abort();
    m_Reply.error = error;
    m_Reply.isConnectionLost = isConnectionLost;
    const auto done = std::move(m_Done);
    const HttpReply reply = std::move(m_Reply);
    Guarded("the callback of a web request", done, reply);  // may be the end of this object
}
