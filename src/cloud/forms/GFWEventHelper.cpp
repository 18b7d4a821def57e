#include "cloud/forms/GFWEventHelper.h"

#include "cloud/HttpComponent.h"

static constexpr float SecondsToTip = 1, SecondsToGiveUp = 3;

GFWEventHelper::GFWEventHelper(EventPool& event, HttpComponent& http, std::function<void()> showWaitTip)
    : m_Event(event), m_Http(http), m_ShowWaitTip(std::move(showWaitTip)) {}

void GFWEventHelper::Subscribe(int id, const Handler<GameEventArgs>& handler) {
    if (m_EventDict.try_emplace(id, handler).second) m_Event.Subscribe(id, this, &GFWEventHelper::OnEvent);
}

void GFWEventHelper::Send(const WebRequestPacketBase& packet, const FailureHandler& fhandler, bool isLocal) {
    m_Event.Subscribe(this, &GFWEventHelper::OnRequestFailure);
    if (fhandler) m_FailureEventDict[packet.Id()] = fhandler;
    isLocal ? m_Http.AddLANRequest(packet) : m_Http.AddWebRequest(packet);
    if (m_WaitingID) return;
    m_WaitingID = packet.responseId;
    m_WaitingTime = 0;
}

void GFWEventHelper::OnUpdate(float elapseSeconds) {
    if (!m_WaitingID) return;
    const float before = std::exchange(m_WaitingTime, m_WaitingTime + elapseSeconds);
    if (before < SecondsToTip && m_WaitingTime >= SecondsToTip) m_ShowWaitTip();
    if (m_WaitingTime > SecondsToGiveUp) StopWaitResponse();
}

void GFWEventHelper::StopWaitResponse() {
    m_Event.Unsubscribe(m_WaitingID, this, &GFWEventHelper::OnEvent);
    m_EventDict.erase(m_WaitingID);
    m_WaitingID = 0;
}

void GFWEventHelper::OnEvent(const EventSender& sender, const GameEventArgs& e) {
    if (e.Id() == m_WaitingID) m_WaitingID = 0;
    const auto handler = m_EventDict.at(e.Id());  // may close the form
    handler(sender, e);
}

void GFWEventHelper::OnRequestFailure(const EventSender& sender, const WebRequestFailureEventArgs& e) {
    if (m_WaitingID == e.requestId + 1) StopWaitResponse();
    if (const auto handler = m_FailureEventDict.extract(e.requestId)) handler.mapped()(sender, e);
}

void GFWEventHelper::OnClose() {
    for (const auto& [id, handler] : m_EventDict) m_Event.Unsubscribe(id, this, &GFWEventHelper::OnEvent);
    m_Event.Unsubscribe(this, &GFWEventHelper::OnRequestFailure);
    m_EventDict.clear();
    m_FailureEventDict.clear();
    m_WaitingID = 0;
}
