#include "piloting/settings/SettingControls.h"

#include "base/GameEntry.h"
#include "engine/ui/Toggle.h"

void SettingControls::Show() const {
    for (const auto& show : m_Show) show();
}

void SettingControls::AddSwitch(const char* toggle, SettingKey<bool> key, std::function<void(bool)> tell) {
    auto* widget = m_Panel.Find<Toggle>(toggle);
    widget->onValueChanged.ListenTo([=](bool isOn) {
        if (tell) tell(isOn);
        GameEntry::Setting().Set(key, isOn);
    });
    m_Show.push_back([=] { widget->SetIsOn(GameEntry::Setting().Get(key)); });
}
