#include "piloting/settings/ControlPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/states/ApplicationState.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/InputField.h"
#include "link/Choices.h"
#include "piloting/flight/PilotForm.h"

#include <algorithm>

static LinkedManager Drone() { return GameEntry::DroneMgr().LinkedManager(); }

static int LowPower() { return GameEntry::Setting().Get(Choice::LowPower); }

ControlPanel::ControlPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ControlPanel")),
      m_Settings(Root()),
      m_CustomStickPanel(form),
      m_MovingSpeedGroup(Find<Widget>("m_MovingSpeedGroup")),
      m_ButtonsLayoutGroup(Find<Widget>("m_ButtonsLayoutGroup")),
      m_LowPowerInputField(Find<InputField>("m_LowPowerInputField")),
      m_JapaneseAmericanPanel(Find<Widget>("m_JapaneseAmericanPanel")),
      m_KeyboardMousePanel(Find<Widget>("m_KeyboardMousePanel")) {
    m_Settings.AddChoice(Choice::LightIntensity,
                         {{"m_LightOffButton", 0},
                          {"m_LowLightIntensityButton", 1},
                          {"m_MediumLightIntensityButton", 2},
                          {"m_HighLightIntensityButton", 3}},
                         [](int level) { level ? Drone().SetRGBBrightness(level) : Drone().EnableOrDisableLed(0); });
    m_Settings.AddChoice(Choice::DroneMoveSpeed,
                         {{"m_LowSpeedButton", 1}, {"m_MediumSpeedButton", 2}, {"m_HighSpeedButton", 3}},
                         [](int speed) { Drone().SetVelocity(speed, 0); });
    m_Settings.AddChoice(Choice::LandingSpeedMode, {{"m_SlowLandingButton", 0}, {"m_FastLandingButton", 1}},
                         [](int speed) { Drone().SetLandSpeed(speed); });
    m_Settings.AddChoice(
        Choice::Sensitivity,
        {{"m_LowSensitivityButton", 1}, {"m_MediumSensitivityButton", 2}, {"m_HighSensitivityButton", 3}},
        [](int sensitivity) { Drone().SetYawRate(sensitivity); });
    m_Settings.AddChoice(Choice::JapaneseHand, {{"m_JapaneseButton", true}, {"m_AmericanButton", false}});
    m_Settings.AddChoice(Choice::UseMouse, {{"m_MouseButton", true}, {"m_KeyboardButton", false}});
    m_Settings.AddChoice(Choice::CircleCross, {{"m_CircleCrossButton", true}, {"m_RectangleCrossButton", false}});
    m_Settings.AddSwitch("m_DynamicButton", Choice::DynamicStick,
                         [](bool isOn) { GameEntry::DroneMgr().DynamicStick = isOn; });
    m_Settings.AddSwitch("m_AvoidanceButton", Choice::AutoAvoidance,
                         [](bool isOn) { Drone().EnableOrDisableAvoidance(isOn); });
    m_Settings.AddSwitch("m_LaserButton", Choice::DroneLaser, [](bool isOn) { Drone().OpenOrCloseReserveLaser(isOn); });
    m_Settings.AddSwitch("m_VibrateButton", Choice::Vibrate);
    m_Settings.AddSwitch("m_AutoLandButton", Choice::AutoLand, [](bool isOn) {
        Drone().EnableOrDisableBattery(isOn);
        GameEntry::DroneMgr().UpdateMinBattery(isOn, LowPower());
    });
    m_LowPowerInputField->onEndEdit.ListenTo([this](const QString& text) { OnLowPowerInputFieldEndEdit(text); });

    OnClick("m_CustomButton", [this] { m_CustomStickPanel.Initialize(); });
    OnClick("m_JapaneseAmericanHelpButton", [this] { m_JapaneseAmericanPanel->SetActive(true); });
    OnClick("m_CloseJapaneseAmericanPanelButton", [this] { m_JapaneseAmericanPanel->SetActive(false); });
    OnClick("m_KeyboardMouseHelpButton", [this] { m_KeyboardMousePanel->SetActive(true); });
    OnClick("m_CloseKeyboardMousePanelButton", [this] { m_KeyboardMousePanel->SetActive(false); });
    OnClick("m_AvoidanceCalibrateButton", [] { Entrance::Enter(UIFormId::AvoidanceForm); });
    OnClick("m_IMUCalibrateButton", [this] { OnIMUCalibrateButtonClickEvent(); });
    OnClick("m_DeviationCalibrateButton", [] {
        if (!RefuseInFlight()) Entrance::Enter(UIFormId::DeviationForm);
    });
}

void ControlPanel::InitControlPanel() {
    m_Settings.Show();
    m_LowPowerInputField->SetText(QString::number(LowPower()));
    Find<Widget>("m_KeyboardMouseGroup")->SetActive(Device::Current().IsDesktop());
    m_ButtonsLayoutGroup->SetActive(!GameEntry::UI().GetUIForm<PilotForm>());  // whose sticks stay as they are
    m_JapaneseAmericanPanel->SetActive(false);
    m_KeyboardMousePanel->SetActive(false);
    m_CustomStickPanel.Shutdown();
}

void ControlPanel::OnUpdate(float, float) {
    const auto scene = ApplicationState::CurrentScene();
    m_MovingSpeedGroup->SetActive(scene != SceneId::DrivingAR && scene != SceneId::Battle);
}

void ControlPanel::OnLowPowerInputFieldEndEdit(const QString& text) {
    const int percent = std::clamp(text.toInt(), 5, 90);
    m_LowPowerInputField->SetText(QString::number(percent));
    GameEntry::Setting().Set(Choice::LowPower, percent);
    GameEntry::DroneMgr().UpdateMinBattery(GameEntry::Setting().Get(Choice::AutoLand), percent);
}

void ControlPanel::OnIMUCalibrateButtonClickEvent() {
    if (RefuseInFlight()) return;
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    Entrance::Enter(UIFormId::CalibrateForm, plane ? std::any(plane->NetDevice()) : std::any());
}
