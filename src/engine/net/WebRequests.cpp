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
    : m_Clock(frames.GetClock()), m_Work(frames.Add(FrameStage::WebRequests, [this](const FrameTime&) { Update(); })) {}

WebRequests::~WebRequests() = default;

// A device that has changed its network is left with dead connections, and Qt with the kind of address, IPv4 or IPv6,
// that worked before: it tries no other. So whatever comes after a lost connection begins anew.
WebRequestHandle WebRequests::Send(const HttpRequest& request, std::function<void(const HttpReply& reply)> done) {
    const auto end = [this, done = std::move(done)](const HttpReply& reply) {
        if (reply.isConnectionLost) m_Connections.clear();
        done(reply);
    };
    const WebRequestHandle handle(m_Calls.emplace_back(std::make_shared<HttpCall>(request, end, m_Clock)));
    BeginNext();
    return handle;
}

void WebRequests::Update() {
    const auto calls = m_Calls;  // the callbacks of those that fail may send new ones
    for (const auto& call : calls) call->FailWhenSilent();
    std::erase_if(m_Calls, [](const auto& call) { return call->HasEnded(); });
    BeginNext();
}

// Qt, too, sends a server only so many at once, but doesn't say which of the others wait, and which are silent.
void WebRequests::BeginNext() {
    constexpr int MostAtOnce = 6;
    std::map<std::pair<HttpRequest::Kind, QString>, int> atOnce;
    for (const auto& call : m_Calls) {
        const HttpRequest& request = call->Request();
        if (call->HasEnded() || ++atOnce[{request.kind, request.url.authority()}] > MostAtOnce) continue;
        auto& connections = m_Connections[request.kind];
        if (!connections) connections = NewConnections();
        call->Begin(connections);
    }
}
