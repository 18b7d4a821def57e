#pragma once
#include "engine/frame/FrameLoop.h"

#include <functional>
#include <map>
#include <memory>
#include <QNetworkAccessManager>
#include <QUrl>
#include <vector>

class HttpCall;

struct HttpReply {
    int status = 0;                            // 0: no answer came
    std::map<QByteArray, QByteArray> headers;  // names in lower case
    QByteArray body;
    QString error;  // none: success. Fit for the log: it doesn't name the address, which may hold secrets
    bool isConnectionLost = false;  // the network failed: the same request may work later

    bool IsSuccess() const { return error.isEmpty(); }
    QByteArray Header(const QByteArray& name) const;  // null without one
};

struct HttpRequest {
    // A server is asked for some of each kind at once: a list doesn't wait for films, nor a film for pictures.
    enum class Kind { Answer, Picture, File };

    QByteArray method = "GET";
    QUrl url;
    std::map<QByteArray, QByteArray> headers = {};
    QByteArray body = {};
    Kind kind = Kind::Answer;
    bool followsElsewhere = false;  // to other hosts, when the server says so; not for requests with secrets

    // Takes a successful answer piece by piece, in place of a body kept in memory. False ends the request.
    std::function<bool(const HttpReply& head, const QByteArray& bytes)> onReceived = {};
};

// Refers to a request under way.
class WebRequestHandle {
public:
    WebRequestHandle() = default;
    void Abort();  // ends it with no callback; does nothing to one that has ended

private:
    friend class WebRequests;
    explicit WebRequestHandle(std::weak_ptr<HttpCall> call) : m_Call(std::move(call)) {}
    std::weak_ptr<HttpCall> m_Call;
};

// Requests to web servers, on the main thread. One on which nothing moves for too long fails.
class WebRequests {
public:
    static constexpr double Patience = 15;              // seconds
    static constexpr qsizetype LargestBody = 64 << 20;  // that is kept in memory

    explicit WebRequests(FrameLoop& frames);
    ~WebRequests();  // ends all requests with no callback
    WebRequests(const WebRequests&) = delete;

    // `done` comes once, from the event loop.
    WebRequestHandle Send(const HttpRequest& request, std::function<void(const HttpReply& reply)> done);

private:
    void Update();
    void BeginNext();

    const Clock& m_Clock;
    std::map<HttpRequest::Kind, std::shared_ptr<QNetworkAccessManager>> m_Connections;
    std::vector<std::shared_ptr<HttpCall>> m_Calls;
    FrameLoop::Connection m_Work;
};
