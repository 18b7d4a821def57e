#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/settings/CustomStickPanel.h"
#include "piloting/settings/SettingControls.h"

class InputField;

// How the drone flies, what the pilot steers it with, and the ways to its calibrations.
class ControlPanel : public Panel {
public:
    explicit ControlPanel(FormLogic& form);

    void InitControlPanel();  // when the screen around it opens

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnLowPowerInputFieldEndEdit(const QString& text);
    void OnIMUCalibrateButtonClickEvent();

    SettingControls m_Settings;
    CustomStickPanel m_CustomStickPanel;
    Widget* m_MovingSpeedGroup;
    Widget* m_ButtonsLayoutGroup;
    InputField* m_LowPowerInputField;
    Widget* m_JapaneseAmericanPanel;
    Widget* m_KeyboardMousePanel;
};
