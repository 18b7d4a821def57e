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

static QNetworkReply* Start(QNetworkAccessManager& connections, const HttpRequest& request) {
    const bool isOnTheWeb = request.url.scheme() == "http" || request.url.scheme() == "https";
    QNetworkRequest network(isOnTheWeb ? request.url
                                       : QUrl());  // an address from a server may name a file of this device
    network.setAttribute(QNetworkRequest::RedirectPolicyAttribute, request.followsElsewhere
                                                                       ? QNetworkRequest::NoLessSafeRedirectPolicy
                                                                       : QNetworkRequest::SameOriginRedirectPolicy);
    // With HTTP/2, Qt tries the addresses of a server one after the other, each for half a minute. A network that hands
    // out IPv6 addresses but drops what is sent there would keep it from the cloud.
    network.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    for (const auto& [name, value] : request.headers) network.setRawHeader(name, value);
    if (request.method == "GET") return connections.get(network);  // or it would have a body, though an empty one
    return connections.sendCustomRequest(network, request.method, request.body);
}

HttpCall::HttpCall(const HttpRequest& request, std::function<void(const HttpReply& reply)> done, const Clock& clock)
    : m_Request(request), m_Done(std::move(done)), m_Clock(clock) {}

void HttpCall::Begin(std::shared_ptr<QNetworkAccessManager> connections) {
    if (m_Network) return;
    m_Connections = std::move(connections);
    m_Network = Start(*m_Connections, m_Request);
    NoteSign();
    connect(m_Network, &QNetworkReply::requestSent, this, &HttpCall::NoteSign);  // on a full line that takes a while
    connect(m_Network, &QNetworkReply::uploadProgress, this, &HttpCall::NoteSign);
    connect(m_Network, &QNetworkReply::redirected, this, &HttpCall::NoteSign);
    connect(m_Network, &QNetworkReply::readyRead, this, [this] { Receive(); });
    connect(m_Network, &QNetworkReply::finished, this, [this] { Finish(); });
}

void HttpCall::Abort() {
    m_Done = nullptr;
    QNetworkReply* reply = std::exchange(m_Network, nullptr);
    if (!reply) return;
    reply->disconnect(this);
    reply->abort();
    reply->deleteLater();
}

void HttpCall::NoteSign() { m_LastSign = m_Clock.Seconds(); }

void HttpCall::FailWhenSilent() {
    if (m_Network && m_Clock.Seconds() - m_LastSign > WebRequests::Patience) End("no answer in time", true);
}

void HttpCall::Receive() {
    NoteSign();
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
    if (HasEnded()) return;
    const auto done = std::move(m_Done);
    Abort();
    m_Reply.error = error;
    m_Reply.isConnectionLost = isConnectionLost;
    const HttpReply reply = std::move(m_Reply);
    Guarded("the callback of a web request", done, reply);  // may be the end of this object
}
