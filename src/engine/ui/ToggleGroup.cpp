#include "engine/ui/ToggleGroup.h"

#include <algorithm>

void ToggleGroup::SetAllowSwitchOff(bool allow) {
    if (m_AllowSwitchOff == allow) return;
    m_AllowSwitchOff = allow;
    emit AllowSwitchOffChanged();
}

Toggle* ToggleGroup::ActiveToggle() const {
    const auto toggles = Toggles();
    const auto active = std::ranges::find_if(toggles, &Toggle::IsOn);
    return active == toggles.end() ? nullptr : *active;
}
