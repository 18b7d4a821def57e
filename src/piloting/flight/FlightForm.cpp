#include "piloting/flight/FlightForm.h"

#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "link/Choices.h"

#include <algorithm>

static constexpr int HpOfAHit = 100;
static constexpr double SecondsBetweenHits = 2;
static constexpr float SecondsToRespawn = 5;

void FlightForm::OnInit(std::any userData) {
    m_HpVolumeImage = Find<Picture>("m_HpVolumeImage");
    m_HpVolumeText = Find<Label>("m_HpVolumeText");
    FreeFlightForm::OnInit(userData);
    m_SpecialMotionsPanel = std::make_unique<SpecialMotionsPanel>(*this);
    m_SpecialMotionsPanel->QuitSpecialMotionsEvent.ListenTo(
        [this](MavlinkCommandType) { QuitSpecialMotionsCallback(); });
}

void FlightForm::InitPilotForm() {
    FreeFlightForm::InitPilotForm();
    m_SpecialMotionsPanel->SetActive(false);
    m_DamageTime = -SecondsBetweenHits;
    m_LaserHits = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_extend_t>(
        [this](const mavlink_plane_ack_extend_t& ack, const EndPoint&) {
            if (ack.cmd == MAV_PLANE_CMD_LASER) GetLaserHit(ack);
        },
        true);
    LinkedManager().OpenOrCloseReserveLaser(true);
    GameEntry::Setting().Set(Choice::DroneLaser, true);  // drones that are linked later learn it from there
}

void FlightForm::OnClose(bool isShutdown, std::any userData) {
    FreeFlightForm::OnClose(isShutdown, userData);
    m_LaserHits = {};
    m_RespawnTween.Kill();
}

void FlightForm::CalibrateCallback() {
    Show({"m_ReturnButton", "m_PhotoOrVideoBgRect", "m_VerticalLayoutBgRect", "m_TopPanelRectTransform"}, false);
    m_SpecialMotionsPanel->RefreshMavlinkCommand(MavlinkCommandType::Calibration);
}

void FlightForm::OnFireButtonClickEvent() {
    if (m_HpSliderValue <= 0) return;
    SoundExtension::PlaySound(10002);
    LinkedManager().SingleLaser();
}

// The drone tells who hit it: the serial number of the attacker, then "-" and more.
void FlightForm::GetLaserHit(const mavlink_plane_ack_extend_t& ack) {
    const QString attacker = ack.extend.ToText().section('-', 0, 0);
    const auto plane = LinkedPlane();
    const double now = GameEntry::Base().GetClock().Seconds();
    const bool isOwnLight = plane && attacker == plane->SN();
    if (ack.extend.ToText().isEmpty() || isOwnLight || m_HpSliderValue <= 0 || now - m_DamageTime < SecondsBetweenHits)
        return;
    Log::Info("Hit by the drone " + attacker);
    m_DamageTime = now;
    UpdatePilotLight();
    UpdateDamageImageAlpha();
    UpdateHpVolume(-HpOfAHit);
}

void FlightForm::UpdateHpVolume(int value) {
    m_HpSliderValue = std::clamp(m_HpSliderValue + value, 0, FullHpVolume);
    m_HpVolumeImage->SetFillAmount(float(m_HpSliderValue) / FullHpVolume);
    m_HpVolumeText->SetText(Format("{0}/{1}", m_HpSliderValue, FullHpVolume));
    if (m_HpSliderValue > 0 || m_RespawnTween.IsActive()) return;
    GameEntry::ShowMessageMgr().ShowBlackTip_L("21309");
    m_RespawnTween = Tween::Delay(SecondsToRespawn).OnComplete([this] { UpdateHpVolume(FullHpVolume); });
}
