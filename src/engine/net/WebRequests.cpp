#include "engine/net/WebRequests.h"

#include "engine/net/HttpCall.h"
#include "engine/net/InternetProxies.h"

QByteArray HttpReply::Header(const QByteArray& name) const {
    const auto header = headers.find(name.toLower());
    return header == headers.end() ? QByteArray() : header->second;
}

void WebRequestHandle::Abort() {
    if (const auto call = m_Call.lock()) call->Abort();
}

static std::shared_ptr<QNetworkAccessManager> NewConnections() {
    const auto connections = std::make_shared<QNetworkAccessManager>();
    connections->setProxyFactory(new InternetProxies);
    return connections;
}

WebRequests::WebRequests(FrameLoop& frames)
    : m_Clock(frames.GetClock()),
      m_Connections(NewConnections()),
      m_Work(frames.Add(FrameStage::WebRequests, [this](const FrameTime&) { Update(); })) {}

WebRequests::~WebRequests() = default;

// A device that has changed its network is left with dead connections, and Qt with the kind of address, IPv4 or IPv6,
// that worked before: it tries no other. So whatever comes after a lost connection begins anew.
WebRequestHandle WebRequests::Send(const HttpRequest& request, std::function<void(const HttpReply& reply)> done) {
    const auto end = [this, done = std::move(done)](const HttpReply& reply) {
        if (reply.isConnectionLost) m_Connections = NewConnections();
        done(reply);
    };
    return WebRequestHandle(m_Calls.emplace_back(std::make_shared<HttpCall>(request, end, m_Clock, m_Connections)));
}

void WebRequests::Update() {
    const auto calls = m_Calls;  // the callbacks of those that fail may send new ones
    for (const auto& call : calls) call->FailWhenSilent(calls);
    std::erase_if(m_Calls, [](const auto& call) { return call->HasEnded(); });
}
