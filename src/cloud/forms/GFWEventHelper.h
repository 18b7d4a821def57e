#pragma once
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/http/WebRequestPacket.h"
#include "engine/frame/EventPool.h"

class HttpComponent;

// The events of one form, and the answers that it waits for. After a second of waiting the user is told; after three
// the form waits no longer.
class GFWEventHelper {
public:
    template <class Args>
    using Handler = std::function<void(const EventSender& sender, const Args& e)>;
    using FailureHandler = Handler<WebRequestFailureEventArgs>;

    GFWEventHelper(EventPool& event, HttpComponent& http, std::function<void()> showWaitTip);
    ~GFWEventHelper() { OnClose(); }
    GFWEventHelper(const GFWEventHelper&) = delete;

    // Until the form closes. The first handler of an event stays.
    template <class Args>
    void Subscribe(const Handler<Args>& handler) {
        Subscribe(Args::EventId(), [handler](const EventSender& sender, const GameEventArgs& e) {
            handler(sender, static_cast<const Args&>(e));
        });
    }

    template <class Response>
    void SendWebRequset(const WebRequestPacket<Response>& packet,
                        const std::type_identity_t<Handler<Response>>& handler, const FailureHandler& fhandler = {}) {
        Subscribe<Response>(handler);
        Send(packet, fhandler, false);
    }
    template <class Response>  // to a server on the local network
    void SendLANWebRequset(const WebRequestPacket<Response>& packet,
                           const std::type_identity_t<Handler<Response>>& handler,
                           const FailureHandler& fhandler = {}) {
        Subscribe<Response>(handler);
        Send(packet, fhandler, true);
    }

    bool IsWaiting() const { return m_WaitingID != 0; }  // for an answer

    void OnUpdate(float elapseSeconds);
    void OnClose();

private:
    void Subscribe(int id, const Handler<GameEventArgs>& handler);
    void Send(const WebRequestPacketBase& packet, const FailureHandler& fhandler, bool isLocal);
    void StopWaitResponse();
    void OnEvent(const EventSender& sender, const GameEventArgs& e);
    void OnRequestFailure(const EventSender& sender, const WebRequestFailureEventArgs& e);

    EventPool& m_Event;
    HttpComponent& m_Http;
    const std::function<void()> m_ShowWaitTip;
    std::map<int, Handler<GameEventArgs>> m_EventDict;
    std::map<int, FailureHandler> m_FailureEventDict;  // by the id of the request
    int m_WaitingID = 0;                               // the answer that is waited for; 0: none
    float m_WaitingTime = 0;
};
