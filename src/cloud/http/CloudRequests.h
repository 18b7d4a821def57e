#pragma once
#include "cloud/http/WebRequestPacket.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Routine.h"

struct WebRequestFailureEventArgs;

// What one screen asks the cloud. Each answer goes to the handler that came with its request, and to nobody once the
// screen has closed. A request that gets no usable answer ends in `failed`.
//
//     m_Requests.Send(LogoffRequest(), [this](const LogoffResponse& e) { OnLogoffResponse(e); });
class CloudRequests : RoutineOwner {
public:
    explicit CloudRequests(std::function<void()> failed);

    template <class Response>
    void Send(const WebRequestPacket<Response>& request,
              std::type_identity_t<std::function<void(const Response&)>> answered) {
        const auto pass = [answered = std::move(answered)](const WebResponsePacketBase& e) {
            answered(static_cast<const Response&>(e));
        };
        Add(request, pass, m_Failed);
    }
    void Add(const WebRequestPacketBase& request, std::function<void(const WebResponsePacketBase&)> answered) {
        Add(request, std::move(answered), m_Failed);
    }

    // For a routine: none when no usable answer came.
    template <class Response>
    Answer<std::optional<Response>> Ask(const WebRequestPacket<Response>& request) {
        const Answer<std::optional<Response>> answer;
        Add(
            request, [answer](const WebResponsePacketBase& e) { answer(static_cast<const Response&>(e)); },
            [answer] { answer({}); });
        return answer;
    }
    bool IsWaiting() const { return !m_Waiting.empty(); }
    void Forget();  // those without an answer

private:
    struct Waiting {
        std::function<void(const WebResponsePacketBase&)> answered;
        std::function<void()> failed;
    };
    void Add(const WebRequestPacketBase& request, std::function<void(const WebResponsePacketBase&)> answered,
             std::function<void()> failed);
    Routine FailWhenDropped(std::weak_ptr<const int> ticket, int number);
    std::optional<Waiting> Take(int number);
    std::optional<Waiting> Take(const std::any& userData);
    void OnResponse(const EventSender& sender, const GameEventArgs& e);
    void OnFailure(const EventSender& sender, const WebRequestFailureEventArgs& e);

    const std::function<void()> m_Failed;
    std::map<int, Waiting> m_Waiting;  // by the number on the ticket that travels with the request
    EventSubscriptions m_Events;
};
