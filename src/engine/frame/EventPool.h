#pragma once
#include "engine/frame/EventHandler.h"

#include <map>
#include <memory>
#include <mutex>
#include <type_traits>
#include <vector>

// Carries events between screens and components: fired from any thread, delivered on the main thread in the next
// dispatch, in the order of subscription. A handler is known by its object and method; subscribing it again changes
// nothing. It must be unsubscribed before its object goes: EventSubscriptions sees to that by itself.
//
//     GameEntry::Event().Subscribe(this, &MenuForm::OnNotice);
class EventPool {
public:
    template <class Args, class Object>
    void Subscribe(std::type_identity_t<Object>* object, EventMethod<Args, Object> method) {
        Subscribe(Args::EventId(), EventHandler(object, method));
    }
    template <class Args, class Object>
    void Unsubscribe(std::type_identity_t<Object>* object, EventMethod<Args, Object> method) {
        Unsubscribe(Args::EventId(), EventHandler(object, method));
    }

    // The same for events that are known by number only.
    template <class Object>
    void Subscribe(int id, std::type_identity_t<Object>* object, EventMethod<GameEventArgs, Object> method) {
        Subscribe(id, EventHandler(object, method));
    }
    template <class Object>
    void Unsubscribe(int id, std::type_identity_t<Object>* object, EventMethod<GameEventArgs, Object> method) {
        Unsubscribe(id, EventHandler(object, method));
    }

    void Subscribe(int id, const EventHandler& handler);
    void Unsubscribe(int id, const EventHandler& handler);
    bool IsSubscribed(int id, const EventHandler& handler) const;

    // From any thread: delivered with the next Update.
    template <class Sender>
    void Fire(const Sender* sender, std::unique_ptr<GameEventArgs> args) {
        Queue({EventSender(sender), std::move(args)});
    }
    // On the main thread: delivered before it returns.
    template <class Sender>
    void FireNow(const Sender* sender, const GameEventArgs& args) {
        Deliver(EventSender(sender), args);
    }

    void Update();

private:
    struct Event {
        EventSender sender;
        std::unique_ptr<GameEventArgs> args;
    };
    void Queue(Event event);
    void Deliver(const EventSender& sender, const GameEventArgs& args);

    std::map<int, std::vector<EventHandler>> m_Handlers;
    std::mutex m_QueueMutex;
    std::vector<Event> m_Queue;
};
