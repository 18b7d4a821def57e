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

WebRequests::WebRequests(FrameLoop& frames)
    : m_Clock(frames.GetClock()), m_Work(frames.Add(FrameStage::WebRequests, [this](const FrameTime&) { Update(); })) {
    m_Network.setProxyFactory(new InternetProxies);
}

WebRequests::~WebRequests() = default;

WebRequestHandle WebRequests::Send(const HttpRequest& request, std::function<void(const HttpReply& reply)> done) {
    const bool isOnTheWeb = request.url.scheme() == "http" || request.url.scheme() == "https";
    QNetworkRequest network(isOnTheWeb ? request.url
                                       : QUrl());  // an address from a server may name a file of this device
    network.setAttribute(QNetworkRequest::RedirectPolicyAttribute, request.followsElsewhere
                                                                       ? QNetworkRequest::NoLessSafeRedirectPolicy
                                                                       : QNetworkRequest::SameOriginRedirectPolicy);
    for (const auto& [name, value] : request.headers) network.setRawHeader(name, value);
    QNetworkReply* reply = m_Network.sendCustomRequest(network, request.method, request.body);
    return WebRequestHandle(m_Calls.emplace_back(std::make_shared<HttpCall>(request, std::move(done), m_Clock, reply)));
}

void WebRequests::Update() {
    const auto calls = m_Calls;  // the callbacks of those that fail may send new ones
    for (const auto& call : calls) call->FailWhenSilent();
    std::erase_if(m_Calls, [](const auto& call) { return call->HasEnded(); });
}
