#include "engine/frame/EventSubscriptions.h"

#include <utility>

void EventSubscriptions::Subscribe(int id, const EventHandler& handler) {
    m_Pool.Subscribe(id, handler);
    m_Subscriptions.push_back({id, handler});
}

void EventSubscriptions::Clear() {
    for (const auto& [id, handler] : std::exchange(m_Subscriptions, {})) m_Pool.Unsubscribe(id, handler);
}
