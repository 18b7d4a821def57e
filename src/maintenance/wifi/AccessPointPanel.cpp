#include "maintenance/wifi/AccessPointPanel.h"

#include "base/drone/ChosenDrone.h"
#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "link/Choices.h"
#include "maintenance/wifi/WiFiTips.h"

static constexpr SettingKey<bool> WiFiHighBand{"WiFiHighBand", true};  // of the drone that was linked last

// True, with a tip, without a drone and while it flies.
static bool RefuseWithoutDroneOnGround() {
    if (GameEntry::DroneMgr().LinkedPlane()) return RefuseInFlight();
    ShowTip("90019");
    return true;
}

AccessPointPanel::AccessPointPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_AccessPointPanel")),
      m_ModifyAPWiFiPanel(form),
      m_APWiFiChannelPanel(form, m_PlaneAckListener),
      m_WiFiBroadcastButton(Find<Toggle>("m_WiFiBroadcastButton")) {
    OnClick("m_APWiFiButton", [this] {
        if (!RefuseWithoutDroneOnGround()) m_ModifyAPWiFiPanel.ShowOrHide(true);
    });
    m_WiFiBroadcastButton->onValueChanged.ListenTo([this](bool isOn) { OnWiFiBroadcastButtonClickEvent(isOn); });
    OnClick("m_WiFi24GBandButton", [this] { AskForBand(NetDevice::Own24GHz, Text("12234")); });
    OnClick("m_WiFi52GBandButton", [this] { AskForBand(NetDevice::Own52GHz, Text("12233", 5.2)); });
    OnClick("m_WiFi58GBandButton", [this] { AskForBand(NetDevice::Own58GHz, Text("12233", 5.8)); });
    OnClick("m_SwitchChannelButton", [this] { OnSwitchChannelButtonClickEvent(); });
}

void AccessPointPanel::Initialize() {
    m_ModifyAPWiFiPanel.ShowOrHide(false);
    m_APWiFiChannelPanel.CloseAPWiFiChannelPanel();
    m_WiFiBroadcastButton->SetIsOn(GameEntry::Setting().Get(Choice::WiFiBroadcastOn));
    ShowHighBand(GameEntry::Setting().Get(WiFiHighBand));
}

void AccessPointPanel::OnUpdate(float, float) {
    const bool isAccessPoint = GameEntry::DroneMgr().APMode();
    Find<Widget>("m_APWiFiGroup")->SetActive(isAccessPoint);
    Find<Widget>("m_WiFiChannelGroup")->SetActive(isAccessPoint);
    ShowBands();

    const int wait = m_APWiFiChannelPanel.SecondsToNextSurvey();
    auto* switchChannel = Find<Button>("m_SwitchChannelButton");
    switchChannel->SetInteractable(wait == 0);
    switchChannel->Set("text", wait ? QString::number(wait) : "40109");
}

// Drones are made for countries, which allow different bands.
void AccessPointPanel::ShowBands() const {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const bool isAccessPoint = GameEntry::DroneMgr().APMode();
    const bool isForJapan =
        plane ? plane->SN().contains("JP") : GameEntry::Localization().CurrentLanguage() == Language::Japanese;
    const bool has52GHz = plane && isAccessPoint && plane->SN().contains("JA");
    Find<Widget>("m_WiFiBandGroup")->SetActive(isAccessPoint && !isForJapan);
    Find<Widget>("m_WiFi52GBandButton")->SetActive(has52GHz);
    Find<Widget>("m_WiFi58GBandButton")->SetActive(!has52GHz);
    if (!plane || !isAccessPoint) return;
    const bool isHigh = plane->WiFiMode() != NetDevice::Own24GHz;
    if (isHigh != GameEntry::Setting().Get(WiFiHighBand)) ShowHighBand(isHigh);
}

void AccessPointPanel::ShowHighBand(bool isHigh) const {
    GameEntry::Setting().Set(WiFiHighBand, isHigh);
    Find<Button>("m_WiFi24GBandButton")->Set("chosen", !isHigh);
    for (const char* button : {"m_WiFi52GBandButton", "m_WiFi58GBandButton"})
        Find<Button>(button)->Set("chosen", isHigh);
}

// Without a drone the choice waits for the next one.
void AccessPointPanel::OnWiFiBroadcastButtonClickEvent(bool isOn) {
    if (RefuseInFlight()) return m_WiFiBroadcastButton->SetIsOn(!isOn);
    GameEntry::Setting().Set(Choice::WiFiBroadcastOn, isOn);
    const auto tell = [](const mavlink_plane_ack_t& answer) {
        const uint8_t result = answer.result > 2 ? 0 : answer.result;
        ShowWiFiTip(result, {"90047", "90048", "90049"});
    };
    GameEntry::DroneMgr().LinkedManager().Await(m_PlaneAckListener, tell).WiFiBroadcast(isOn);
}

void AccessPointPanel::AskForBand(uint8_t mode, const QString& question) {
    const bool isHigh = mode != NetDevice::Own24GHz;
    if (isHigh == GameEntry::Setting().Get(WiFiHighBand) || RefuseWithoutDroneOnGround()) return;
    Ask("12230", question, [this, mode, isHigh, drone = ChosenDrone()] {
        const auto plane = drone.LinkOnGround();
        if (!plane) return;
        ShowHighBand(isHigh);
        m_PlaneAckListener.RemoveListen(MAV_PLANE_CMD_WIFI_MODE);  // the broadcast switch has the same
        plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_SwitchWiFiBand(mode, plane->PlaneID()));
    });
}

void AccessPointPanel::OnSwitchChannelButtonClickEvent() {
    if (!RefuseWithoutDroneOnGround()) m_APWiFiChannelPanel.OpenAPWiFiChannelPanel();
}
