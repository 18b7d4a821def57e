#include "cloud/http/CloudRequests.h"

#include "base/GameEntry.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

struct RequestNumber {
    int value;
};

CloudRequests::CloudRequests(std::function<void()> failed) : m_Failed(std::move(failed)), m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &CloudRequests::OnFailure);
}

void CloudRequests::Add(const WebRequestPacketBase& request, std::function<void(const WebResponsePacketBase&)> answered,
                        std::function<void()> failed) {
    static int s_LastNumber = 0;
    const RequestNumber number{++s_LastNumber};
    const auto giveUp = [this, number] {
        if (const auto waiting = Take(number)) waiting->failed();
    };
    m_Waiting[number.value] = {std::move(answered), std::move(failed),
                               Tween::Delay(Patience).SetRealTime().OnComplete(giveUp)};
    m_Events.Subscribe(request.responseId, EventHandler(this, &CloudRequests::OnResponse));
    GameEntry::Http().AddWebRequest(request, number);
}

void CloudRequests::Forget() {
    for (const auto& [number, waiting] : m_Waiting) waiting.patience.Kill();
    m_Waiting.clear();
}

std::optional<CloudRequests::Waiting> CloudRequests::Take(const std::any& userData) {
    const auto* number = std::any_cast<RequestNumber>(&userData);
    auto waiting = number ? m_Waiting.extract(number->value) : decltype(m_Waiting)::node_type();
    if (!waiting) return {};
    waiting.mapped().patience.Kill();
    return std::move(waiting.mapped());
}

void CloudRequests::OnResponse(const EventSender&, const GameEventArgs& e) {
    const auto& response = static_cast<const WebResponsePacketBase&>(e);
    const auto waiting = Take(response.UserData);
    if (!waiting) return;
    Log::Debug(Format("Web event {0}: status {1}, tips {2}", response.Id(), response.status, response.tips));
    waiting->answered(response);
}

void CloudRequests::OnFailure(const EventSender&, const WebRequestFailureEventArgs& e) {
    if (const auto waiting = Take(e.UserData)) waiting->failed();
}
