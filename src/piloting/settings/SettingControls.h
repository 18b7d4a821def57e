#pragma once
#include "engine/ui/Button.h"

// Ties the switches and the rows of buttons on a panel to the settings that they show and change. A new value first
// goes to whoever has to know it, such as the drone, and is stored then.
class SettingControls {
public:
    explicit SettingControls(const Widget& panel) : m_Panel(panel) {}
    void Show() const;  // what is stored

    void AddSwitch(const char* toggle, const QString& key, bool defaultValue, std::function<void(bool)> tell = {});

    // Buttons for one value each; that of the stored value is marked. Gives what a click does.
    template <class Value>
    std::function<void(Value)> AddChoice(const QString& key, Value defaultValue,
                                         const std::vector<std::pair<const char*, Value>>& buttons,
                                         std::function<void(Value)> tell = {});

private:
    static bool Stored(const QString& key, bool defaultValue);
    static int Stored(const QString& key, int defaultValue);
    static void Store(const QString& key, bool value);
    static void Store(const QString& key, int value);

    const Widget& m_Panel;
    std::vector<std::function<void()>> m_Show;
};

template <class Value>
std::function<void(Value)> SettingControls::AddChoice(const QString& key, Value defaultValue,
                                                      const std::vector<std::pair<const char*, Value>>& buttons,
                                                      std::function<void(Value)> tell) {
    std::vector<std::pair<Button*, Value>> choices;
    for (const auto& [name, value] : buttons) choices.emplace_back(m_Panel.Find<Button>(name), value);
    const auto show = [=] {
        const Value stored = Stored(key, defaultValue);
        for (const auto& [button, value] : choices) button->setProperty("chosen", value == stored);
    };
    const auto choose = [=](Value value) {
        if (tell) tell(value);
        Store(key, value);
        show();
    };
    for (const auto& [button, value] : choices) button->onClick.ListenTo([choose, value = value] { choose(value); });
    m_Show.push_back(show);
    return choose;
}
