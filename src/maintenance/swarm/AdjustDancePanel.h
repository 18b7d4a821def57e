#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/settings/SettingControls.h"

// Whether drones land by themselves when their battery is low, for the whole swarm.
class AdjustDancePanel : public Panel {
public:
    explicit AdjustDancePanel(FormLogic& form);

private:
    void OnEnable() override { m_Settings.Show(); }

    SettingControls m_Settings;
};
