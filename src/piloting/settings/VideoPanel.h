#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/settings/SettingControls.h"

class InputField;
class NetDevice;
class Slider;
class Toggle;

// What the pilot sees, and the drone's camera and Wi-Fi. Developers find the way to their mode here: five presses on
// the empty place under the last line, then the access code.
class VideoPanel : public Panel {
public:
    explicit VideoPanel(FormLogic& form);

    void InitVideoPanel();  // when the screen around it opens

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void AddFrequencyChoice();
    void FollowDrone();
    void ShowDBM();
    void OnDBMButtonClickEvent();
    void OnCalibrateButttonClickEvent();

    void ShowCertifyPercent(quint8 percent);
    void OnCertifySliderPointerUp(const PointerEvent& event);
    void OnCertifyInputFieldEndEdit(const QString& text);

    void OnMultipleButtonClickEvent();
    void OnDeveloperModeButtonClickEvent(bool isOn);
    void ShowDeveloperGroup(bool active);

    SettingControls m_Settings;
    Button* m_LowResolutionButton;
    Button* m_HighResolutionButton;
    Widget* m_DBMGroup;
    Toggle* m_DBMButton;
    std::pair<std::shared_ptr<NetDevice>, uint8_t> m_DBMReport;  // the last that the switch has followed
    Widget* m_CertifyGroup;
    Slider* m_CertifySlider;
    InputField* m_CertifyInputField;
    Widget* m_DeveloperGroup;
    Toggle* m_DeveloperModeButton;
    InputField* m_PasswordInputField;
    Widget* m_MultipleGroup;
    int m_CurrentPressedTime = 0;
};
