#pragma once
#include "engine/frame/EventPool.h"

// Subscriptions that end with their owner, or earlier when they are cleared.
//
//     void LoginForm::OnOpen(std::any) { m_Events.Subscribe(this, &LoginForm::OnNotice); }
//     void LoginForm::OnClose(bool, std::any) { m_Events.Clear(); }
class EventSubscriptions {
public:
    explicit EventSubscriptions(EventPool& pool) : m_Pool(pool) {}
    EventSubscriptions(const EventSubscriptions&) = delete;
    ~EventSubscriptions() { Clear(); }

    template <class Args, class Object>
    void Subscribe(std::type_identity_t<Object>* object, EventMethod<Args, Object> method) {
        Subscribe(Args::EventId(), EventHandler(object, method));
    }
    void Subscribe(int id, const EventHandler& handler);
    void Clear();

private:
    struct Subscription {
        int id;
        EventHandler handler;
    };
    EventPool& m_Pool;
    std::vector<Subscription> m_Subscriptions;
};
