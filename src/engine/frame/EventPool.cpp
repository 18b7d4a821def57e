#include "engine/frame/EventPool.h"

#include "engine/frame/Guarded.h"

#include <algorithm>
#include <atomic>

int NextEventId() {
    static std::atomic<int> last = 100000;
    return ++last;
}

void EventPool::Subscribe(int id, const EventHandler& handler) {
    if (!IsSubscribed(id, handler)) m_Handlers[id].push_back(handler);
}

void EventPool::Unsubscribe(int id, const EventHandler& handler) { std::erase(m_Handlers[id], handler); }

bool EventPool::IsSubscribed(int id, const EventHandler& handler) const {
    const auto handlers = m_Handlers.find(id);
    return handlers != m_Handlers.end() && std::ranges::count(handlers->second, handler);
}

void EventPool::Queue(Event event) {
    const std::lock_guard lock(m_QueueMutex);
    m_Queue.push_back(std::move(event));
}

void EventPool::Update() {
    std::vector<Event> events;
    {
        const std::lock_guard lock(m_QueueMutex);
        events.swap(m_Queue);
    }
    for (const Event& event : events) Deliver(event.sender, *event.args);
}

void EventPool::Deliver(const EventSender& sender, const GameEventArgs& args) {
    const int id = args.Id();
    const std::vector<EventHandler> handlers = m_Handlers[id];
    for (const EventHandler& handler : handlers) {
        // One before it may have closed the screen that it belongs to.
        if (IsSubscribed(id, handler)) Guarded("the handler of an event", handler, sender, args);
    }
}
