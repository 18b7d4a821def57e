#include "piloting/settings/SettingControls.h"

#include "engine/data/Settings.h"
#include "engine/ui/Toggle.h"
#include "shell/GameEntry.h"

void SettingControls::Show() const {
    for (const auto& show : m_Show) show();
}

void SettingControls::AddSwitch(const char* toggle, const QString& key, bool defaultValue,
                                std::function<void(bool)> tell) {
    auto* widget = m_Panel.Find<Toggle>(toggle);
    widget->onValueChanged.ListenTo([=](bool isOn) {
        if (tell) tell(isOn);
        Store(key, isOn);
    });
    m_Show.push_back([=] { widget->SetIsOn(Stored(key, defaultValue)); });
}

bool SettingControls::Stored(const QString& key, bool defaultValue) {
    return GameEntry::Setting().GetBool(key, defaultValue);
}
int SettingControls::Stored(const QString& key, int defaultValue) {
    return GameEntry::Setting().GetInt(key, defaultValue);
}
void SettingControls::Store(const QString& key, bool value) { GameEntry::Setting().SetBool(key, value); }
void SettingControls::Store(const QString& key, int value) { GameEntry::Setting().SetInt(key, value); }
