#pragma once
#include <functional>
#include <memory>
#include <vector>

// What a widget tells its screen. A screen that opens again says ListenTo once more and is still called once.
template <class... Arguments>
class UIEvent {
public:
    using Listener = std::function<void(Arguments...)>;

    void ListenTo(Listener listener) {  // replaces all others
        RemoveAllListeners();
        AddListener(std::move(listener));
    }
    void AddListener(Listener listener) { m_Listeners.push_back(std::make_shared<Listener>(std::move(listener))); }
    void RemoveAllListeners() { m_Listeners.clear(); }

    // A listener may change the listeners and destroy the widget.
    void Invoke(Arguments... arguments) const {
        const auto listeners = m_Listeners;
        for (const auto& listener : listeners) (*listener)(arguments...);
    }

private:
    std::vector<std::shared_ptr<Listener>> m_Listeners;
};
