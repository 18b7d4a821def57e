#include "piloting/settings/VideoPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/entity/DevicePerformanceUtility.h"
#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "cloud/data/SettingExtension.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "link/Choices.h"
#include "piloting/settings/CrossCalibration.h"

#include <algorithm>

static LinkedManager Drone() { return GameEntry::DroneMgr().LinkedManager(); }
static bool IsLowFrequency() { return GameEntry::Setting().Get(Choice::LowFrequency); }
static bool IsLowDBM() { return GameEntry::Setting().Get(Choice::LowSendingPower); }

VideoPanel::VideoPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_VideoPanel")),
      m_Settings(Root()),
      m_LowResolutionButton(Find<Button>("m_LowResolutionButton")),
      m_HighResolutionButton(Find<Button>("m_HighResolutionButton")),
      m_DBMGroup(Find<Widget>("m_DBMGroup")),
      m_DBMButton(Find<Toggle>("m_DBMButton")),
      m_CertifyGroup(Find<Widget>("m_CertifyGroup")),
      m_CertifySlider(Find<Slider>("m_CertifySlider")),
      m_CertifyInputField(Find<InputField>("m_CertifyInputField")),
      m_DeveloperGroup(Find<Widget>("m_DeveloperGroup")),
      m_DeveloperModeButton(Find<Toggle>("m_DeveloperModeButton")),
      m_PasswordInputField(Find<InputField>("m_PasswordInputField")),
      m_MultipleGroup(Find<Widget>("m_MultipleGroup")) {
    m_Settings.AddSwitch("m_HpButton", Choice::ShowHpVolume);
    m_Settings.AddSwitch("m_CrossButton", Choice::ShowCross);
    m_Settings.AddSwitch("m_ScreenMatchButton", Choice::ScreenMatch);
    m_Settings.AddSwitch("m_LockScreenButton", Choice::LockScreen);
    m_Settings.AddSwitch("m_ShutterButton", Choice::ShutterSound);
    m_Settings.AddChoice(Choice::Quality,
                         {{"m_LowQualityButton", 0}, {"m_MediumQualityButton", 1}, {"m_HighQualityButton", 2}});
    m_Settings.AddChoice(
        Choice::LowResolution, {{"m_LowResolutionButton", true}, {"m_HighResolutionButton", false}},
        [](bool isLow) { Drone().SwitchVideoResolution(isLow ? VIDEO_RESOLUTION_LOW : VIDEO_RESOLUTION_HIGH); });
    AddFrequencyChoice();

    m_DBMButton->onValueChanged.ListenTo([this](bool) { OnDBMButtonClickEvent(); });
    OnClick("m_ResetCameraButton", [] { Drone().UpdatePlaneCameraAngle(0, CAMERA_PITCH_AHEAD); });
    OnClick("m_CalibrateButtton", [this] { OnCalibrateButttonClickEvent(); });

    m_CertifySlider->onValueChanged.ListenTo([this](float percent) { ShowCertifyPercent(quint8(percent)); });
    m_CertifySlider->AddEventTriggerEvent(PointerTrigger::Up, this, &VideoPanel::OnCertifySliderPointerUp);
    m_CertifyInputField->onEndEdit.ListenTo([this](const QString& text) { OnCertifyInputFieldEndEdit(text); });

    m_DeveloperModeButton->onValueChanged.ListenTo([this](bool isOn) { OnDeveloperModeButtonClickEvent(isOn); });
    OnClick("m_MultipleButton", [this] { OnMultipleButtonClickEvent(); });
}

void VideoPanel::InitVideoPanel() {
    m_Settings.Show();
    ShowDBM();
    ShowCertifyPercent(SettingExtension::Get<quint8>(GameEntry::Setting(), "CertifySetting"));

    const bool isDeveloper = GameEntry::Setting().Get(Choice::DeveloperMode);
    GameEntry::DroneMgr().SetDeveloperMode(isDeveloper);
    m_DeveloperModeButton->SetIsOn(isDeveloper);
    m_CurrentPressedTime = 0;
    m_PasswordInputField->SetText({});
    m_PasswordInputField->SetActive(false);
    ShowDeveloperGroup(isDeveloper);

    const AppMode appMode = GameEntry::DroneMgr().CurrentAppMode();
    Find<Widget>("m_CrossGroup")->SetActive(appMode == AppMode::Battle);
    Find<Widget>("m_ResolutionGroup")->SetActive(appMode == AppMode::Other);
    Find<Widget>("m_CrossCalibrateGroup")->SetActive(GameEntry::UI().GetUIForm<CrossCalibration>());

    const DevicePerformanceLevel level = DevicePerformanceUtility::GetDevicePerformanceLevel();
    Find<Button>("m_MediumQualityButton")->SetInteractable(level != DevicePerformanceLevel::Low);
    Find<Button>("m_HighQualityButton")->SetInteractable(level == DevicePerformanceLevel::High);
}

void VideoPanel::OnUpdate(float, float) {
    const int framesPerSecond = IsLowFrequency() ? 25 : 30;
    m_LowResolutionButton->Set("text", Format("720/{0}fps", framesPerSecond));
    m_HighResolutionButton->Set("text", Format("1080/{0}fps", framesPerSecond));
    m_CertifyGroup->SetActive(GameEntry::DroneMgr().DeveloperMode());
    FollowDrone();
}

void VideoPanel::AddFrequencyChoice() {
    const auto choose = m_Settings.AddChoice(
        Choice::LowFrequency, {{"m_LowFrequencyButton", true}, {"m_HighFrequencyButton", false}}, [](bool isLow) {
            Drone().ResistScreenFlicker(isLow ? 0 : 1);
            Drone().ResistScreenFlicker(isLow ? 2 : 3);
        });
    const auto ask = [choose](bool isLow) {
        if (isLow != IsLowFrequency()) Ask("12022", "12023", [choose, isLow] { choose(isLow); });
    };
    OnClick("m_LowFrequencyButton", [ask] { ask(true); });
    OnClick("m_HighFrequencyButton", [ask] { ask(false); });
}

// A drone with a network of its own tells how strongly it sends, and is right.
void VideoPanel::FollowDrone() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const bool hasOwnNetwork = !plane || plane->NetDevice()->HasOwnNetwork();
    m_DBMGroup->SetActive(hasOwnNetwork);
    if (!plane || !hasOwnNetwork) return;
    const std::pair report(plane->NetDevice(), plane->NetDevice()->WiFiPower());
    if (std::exchange(m_DBMReport, report) == report) return;  // it doesn't know what the user has chosen since
    GameEntry::Setting().Set(Choice::LowSendingPower, report.second == 0);
    ShowDBM();
}

void VideoPanel::ShowDBM() { m_DBMButton->SetIsOn(!IsLowDBM()); }

void VideoPanel::OnDBMButtonClickEvent() {
    ShowDBM();  // as it was, until the user confirms
    if (RefuseInFlight()) return;
    Ask("12024", "12025", [this] {
        const bool isLow = !IsLowDBM();
        Drone().SwitchDBM(isLow);
        GameEntry::Setting().Set(Choice::LowSendingPower, isLow);
        ShowDBM();
    });
}

void VideoPanel::OnCalibrateButttonClickEvent() {
    if (auto* screen = GameEntry::UI().GetUIForm<CrossCalibration>()) screen->CalibrateCallback();
    GameEntry::UI().CloseUIForm(&Form());
}

void VideoPanel::ShowCertifyPercent(quint8 percent) {
    m_CertifySlider->SetValue(percent);
    m_CertifyInputField->SetText(QString::number(percent));
}

void VideoPanel::OnCertifySliderPointerUp(const PointerEvent&) {
    const auto percent = quint8(m_CertifySlider->Value());
    SettingExtension::Set(GameEntry::Setting(), "CertifySetting", percent);
    Drone().LaserCertification(percent);
}

void VideoPanel::OnCertifyInputFieldEndEdit(const QString& text) {
    bool isNumber = false;
    const uint number = text.toUInt(&isNumber);
    const float percent = isNumber && number <= 255 ? float(number) : m_CertifySlider->Value();
    ShowCertifyPercent(quint8(std::clamp(percent, m_CertifySlider->MinValue(), m_CertifySlider->MaxValue())));
    OnCertifySliderPointerUp({});
}

void VideoPanel::OnMultipleButtonClickEvent() {
    constexpr int MaxPressedTime = 5;
    if (++m_CurrentPressedTime == MaxPressedTime) ShowDeveloperGroup(true);
}

void VideoPanel::OnDeveloperModeButtonClickEvent(bool isOn) {
    const QString password = GameEntry::Setting().GetString("DeveloperModePassword", "63817492");
    const bool isAllowed = !isOn || (m_PasswordInputField->Active() && m_PasswordInputField->Text() == password);
    m_PasswordInputField->SetActive(!isAllowed);
    if (!isAllowed) return m_DeveloperModeButton->SetIsOn(false);
    m_PasswordInputField->SetText({});
    GameEntry::Setting().Set(Choice::DeveloperMode, isOn);
    GameEntry::DroneMgr().SetDeveloperMode(isOn);
}

void VideoPanel::ShowDeveloperGroup(bool active) {
    m_DeveloperGroup->SetActive(active);
    m_MultipleGroup->SetActive(!active);
}
