#pragma once
#include "base/ScreenTest.h"
#include "engine/data/Settings.h"
#include "engine/ui/ToggleGroup.h"
#include "shell/settings/SettingsForm.h"

class SettingsTest : public ScreenTest {
protected:
    void OpenTab(const char* button) {
        m_Form = Open<SettingsForm>(UIFormId::SettingsForm);
        Click(button);
    }
    bool IsChosen(const char* button) const { return Find(button)->property("chosen").toBool(); }
    bool IsOn(const char* toggle) const { return Find<Toggle>(toggle)->IsOn(); }

    static bool IsStored(const QString& key, bool value) { return GameEntry::Setting().GetBool(key, !value) == value; }
    static bool IsStored(const QString& key, int value) { return GameEntry::Setting().GetInt(key, value + 1) == value; }

    SettingsForm* m_Form = nullptr;
};

// How often the drone was told something.
inline int TimesTold(const SimulatedDrone& drone, DroneCommand command, int argument) {
    return int(std::ranges::count_if(drone.Commands(), [=](const HeardCommand& order) {
        return order.command == command && (order.IsFlight() ? order.param1 : order.type) == argument;
    }));
}
