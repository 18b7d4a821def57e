#pragma once
#include "base/GameEntry.h"
#include "engine/ui/Button.h"
#include "link/Choices.h"

// Ties the switches and the rows of buttons on a panel to the settings that they show and change. A new value first
// goes to whoever has to know it, such as the drone, and is stored then.
class SettingControls {
public:
    explicit SettingControls(const Widget& panel) : m_Panel(panel) {}
    void Show() const;  // what is stored

    void AddSwitch(const char* toggle, SettingKey<bool> key, std::function<void(bool)> tell = {});

    // Buttons for one value each; that of the stored value is marked. Gives what a click does.
    template <class Value>
    std::function<void(Value)> AddChoice(
        SettingKey<Value> key, const std::vector<std::pair<const char*, std::type_identity_t<Value>>>& buttons,
        std::type_identity_t<std::function<void(Value)>> tell = {});

private:
    const Widget& m_Panel;
    std::vector<std::function<void()>> m_Show;
};

template <class Value>
std::function<void(Value)> SettingControls::AddChoice(
    SettingKey<Value> key, const std::vector<std::pair<const char*, std::type_identity_t<Value>>>& buttons,
    std::type_identity_t<std::function<void(Value)>> tell) {
    std::vector<std::pair<Button*, Value>> choices;
    for (const auto& [name, value] : buttons) choices.emplace_back(m_Panel.Find<Button>(name), value);
    const auto show = [=] {
        const Value stored = GameEntry::Setting().Get(key);
        for (const auto& [button, value] : choices) button->Set("chosen", value == stored);
    };
    const auto choose = [=](Value value) {
        if (tell) tell(value);
        GameEntry::Setting().Set(key, value);
        show();
    };
    for (const auto& [button, value] : choices) button->onClick.ListenTo([choose, value = value] { choose(value); });
    m_Show.push_back(show);
    return choose;
}
