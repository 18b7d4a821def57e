#include "cloud/http/CloudRequests.h"

#include "base/GameEntry.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

using Ticket = std::shared_ptr<const int>;

CloudRequests::CloudRequests(std::function<void()> failed) : m_Failed(std::move(failed)), m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &CloudRequests::OnFailure);
}

void CloudRequests::Add(const WebRequestPacketBase& request, std::function<void(const WebResponsePacketBase&)> answered,
                        std::function<void()> failed) {
    static int s_LastNumber = 0;
    const Ticket ticket = std::make_shared<const int>(++s_LastNumber);
    m_Waiting[*ticket] = {std::move(answered), std::move(failed)};
    m_Events.Subscribe(request.responseId, EventHandler(this, &CloudRequests::OnResponse));
    GameEntry::Http().AddWebRequest(request, ticket);
    Start(FailWhenDropped(ticket, *ticket));
}

// An answer that doesn't fit its request is dropped without an event, and the ticket with it. A long one may take as
// long as it likes: the network gives up when nothing comes any more.
Routine CloudRequests::FailWhenDropped(std::weak_ptr<const int> ticket, int number) {
    co_await Until([&] { return ticket.expired(); });
    if (const auto waiting = Take(number)) waiting->failed();
}

void CloudRequests::Forget() {
    StopRoutines();
    m_Waiting.clear();
}

std::optional<CloudRequests::Waiting> CloudRequests::Take(int number) {
    auto waiting = m_Waiting.extract(number);
    if (!waiting) return {};
    return std::move(waiting.mapped());
}

std::optional<CloudRequests::Waiting> CloudRequests::Take(const std::any& userData) {
    const auto* ticket = std::any_cast<Ticket>(&userData);
    return ticket ? Take(**ticket) : std::nullopt;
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
