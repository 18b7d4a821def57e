#include "cloud/HttpComponent.h"

#include "cloud/data/StoredLogin.h"
#include "cloud/http/ClientDescription.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/frame/EventPool.h"
#include "engine/net/WebRequests.h"

#include <QSysInfo>

static constexpr double SecondsBetweenProbes = 2;
static constexpr double SecondsToFirstLoginCheck = 3, SecondsBetweenLoginChecks = 5;

HttpComponent::HttpComponent(const CloudEnvironment& environment) : m_Environment(environment) {}

void HttpComponent::Initialize() {
    Start(WatchNetwork());
    Start(WatchLogin());
}

void HttpComponent::Shutdown() { StopRoutines(); }

Routine HttpComponent::WatchNetwork() {
    for (;;) {
        AddressesLength = co_await m_Environment.networkProbe();
        NetworkReachable = AddressesLength > 1;
        co_await RealSeconds(SecondsBetweenProbes);
    }
}

Routine HttpComponent::WatchLogin() {
    co_await RealSeconds(SecondsToFirstLoginCheck);
    for (;;) {
        CheckMultiPlayerLogin();
        co_await RealSeconds(SecondsBetweenLoginChecks);
    }
}

void HttpComponent::CheckMultiPlayerLogin() {
    const auto isOpen = m_Environment.isOpen;
    const bool isLoggingIn =
        isOpen(UIFormId::LoginForm) || isOpen(UIFormId::LoginPasswordForm) || isOpen(UIFormId::UserPasswordForm);
    if (!NetworkReachable || LoginInvalid || isLoggingIn) return;
    const bool isLoggedIn = !StoredLogin::UserId(m_Environment.setting).isEmpty() && !Session().isEmpty();
    if (isLoggedIn) AddWebRequest(GetUserLoginStatusRequest());
}

HttpComponent::UrlVersion HttpComponent::CurrentUrlVersion() const {
    return m_Environment.deployment.usesTestCloud ? UrlVersion::Beta : UrlVersion::Official;
}

void HttpComponent::RefreshOfficialUrl() {
    RemoveRequestHeader(SessionHeader);
    const DeploymentSettings& deployment = m_Environment.deployment;
    if (deployment.usesTestCloud) {
        m_Url = deployment.testCloud;
        return;
    }
    const bool isChinese = m_Environment.localization.CurrentLanguage() == Language::ChineseSimplified;
    const bool isMainland = m_Environment.setting.GetBool(StoredLogin::IsOnMainland, isChinese);
    m_Url = isMainland ? deployment.mainlandCloud : deployment.worldCloud;
    m_ServerLocation = isMainland ? ServerLocation::SZ : ServerLocation::HK;
}

void HttpComponent::AddRequestHeader(const QString& key, const QString& value) {
    if (!key.isEmpty() && !value.isEmpty()) m_HeaderDict[key.toUtf8()] = value.toUtf8();
}

void HttpComponent::RemoveRequestHeader(const QString& key) { m_HeaderDict.erase(key.toUtf8()); }

QByteArray HttpComponent::Session() const {
    const auto header = m_HeaderDict.find(SessionHeader);
    return header == m_HeaderDict.end() ? QByteArray() : header->second;
}

void HttpComponent::AddWebRequest(const WebRequestPacketBase& packet, std::any userData) {
    Headers headers = m_HeaderDict;
    if (packet.session) headers[SessionHeader] = packet.session->toUtf8();
    if (headers[SessionHeader].isEmpty()) headers.erase(SessionHeader);
    Send(m_Url + packet.address, headers, {packet, std::move(userData), packet.session ? QByteArray() : Session()});
}

void HttpComponent::AddLANRequest(const WebRequestPacketBase& packet, std::any userData) {
    Send(packet.address, {}, {packet, std::move(userData)});
}

void HttpComponent::Send(const QString& address, Headers headers, const Sent& sent) {
    headers["V"] =
        ClientDescription::GetVParameter(Device::Current().Info(), m_Environment.localization.CurrentLanguage(),
                                         m_Environment.applicationVersion(), QSysInfo::prettyProductName())
            .toUtf8();
    if (!sent.packet.contentType.isEmpty()) headers["content-type"] = sent.packet.contentType;
    const HttpRequest request{sent.packet.method, QUrl(address), headers, sent.packet.body};
    m_Environment.web.Send(request, m_Lifeline.Bind([this, sent](const HttpReply& reply) { Receive(sent, reply); }));
}

struct SessionRecord {
    QString sessid;
    static constexpr auto Fields() { return std::tuple{Field("sessid", &SessionRecord::sessid)}; }
};

static QString SessionIn(const HttpReply& reply) {
    const auto json = ParseJson(reply.Header("sessid"));
    return json ? FromJson<SessionRecord>(*json).sessid : QString();
}

void HttpComponent::Receive(const Sent& sent, const HttpReply& reply) {
    if (!reply.IsSuccess()) return Fail(sent, reply.error);
    const auto json = ParseJson(reply.body);
    if (!json || !json->is_object()) return Fail(sent, "the answer is no JSON object");
    try {
        auto response = sent.packet.readResponse(*json);
        response->sessid = SessionIn(reply);
        response->UserData = sent.userData;
        // Only who showed the session of the login hears about it; once that has been left it is too late.
        if (!sent.login.isEmpty() && sent.login == Session())
            LoginInvalid = response->status == WebResponsePacketBase::SessionEnded;
        m_Environment.event.Fire(this, std::move(response));
    } catch (const JsonError& error) {  // names the member, but not what is in it: that may be a secret
        Log::Error(Format("收到网络反馈{0}类型数据异常,{1}", sent.packet.responseId, error.what()));
    }
}

void HttpComponent::Fail(const Sent& sent, const QString& error) {
    Log::Warning(Format("The request to {0} failed: {1}", sent.packet.Path(), error));
    auto failure = std::make_unique<WebRequestFailureEventArgs>();
    failure->requestId = sent.packet.Id();
    failure->UserData = sent.userData;
    failure->ErrorMessage = error;
    m_Environment.event.Fire(this, std::move(failure));
}
