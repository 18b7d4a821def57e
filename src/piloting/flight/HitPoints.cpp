#include "piloting/flight/HitPoints.h"

#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/frame/Now.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

#include <algorithm>

static constexpr int FullHpVolume = 300;
static constexpr int HpOfAHit = 100;
static constexpr float SecondsToRespawn = 5;

HitPoints::HitPoints(FormLogic& form, double secondsBetweenHits, Referee referee)
    : Panel(form, *form.Root()),
      m_SecondsBetweenHits(secondsBetweenHits),
      m_Referee(std::move(referee)),
      m_PlayerInfoRectTransform(Find<Widget>("m_PlayerInfoRectTransform")),
      m_DamageImage(Find<Picture>("m_DamageImage")),
      m_HpVolumeImage(Find<Picture>("m_HpVolumeImage")),
      m_HpVolumeText(Find<Label>("m_HpVolumeText")) {
    m_DamageImage->SetAlpha(0);
}

void HitPoints::OnEnable() {
    m_DamageTime = -m_SecondsBetweenHits;
    UpdateHpVolume(FullHpVolume);
    m_LaserHits = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_extend_t>(
        [this](const mavlink_plane_ack_extend_t& ack, const EndPoint& sender) {
            const auto plane = GameEntry::DroneMgr().LinkedPlane();
            if (ack.cmd == MAV_PLANE_CMD_LASER && plane && sender.address == plane->IPAddress())
                GetLaserHit(ack, plane->SN());
        },
        true);
}

void HitPoints::OnDisable() {
    m_LaserHits = {};
    m_DamageTween.Complete();
    m_RespawnTween.Kill();
    m_GaugeTween.Kill();
}

void HitPoints::OnUpdate(float, float) {
    m_PlayerInfoRectTransform->SetActive(GameEntry::Setting().Get(Choice::ShowHpVolume));
}

// The drone tells who hit it: the serial number of the attacker, then "-" and more.
void HitPoints::GetLaserHit(const mavlink_plane_ack_extend_t& ack, const QString& ownSerial) {
    const QString attacker = ack.extend.ToText().section('-', 0, 0);
    const double now = SteadySeconds();
    if (ack.extend.ToText().isEmpty() || attacker == ownSerial || m_HpSliderValue <= 0 ||
        now - m_DamageTime < m_SecondsBetweenHits)
        return;
    if (m_Referee && !m_Referee(attacker)) return;
    Log::Info("Hit by the drone " + attacker);
    m_DamageTime = now;
    UpdateDamageImageAlpha();
    UpdateHpVolume(-HpOfAHit);
    onHit.Invoke(attacker);
}

void HitPoints::UpdateDamageImageAlpha() {
    SoundExtension::PlaySound(20001);
    m_DamageTween.Kill();
    m_DamageTween = Tween::Value(1.f, 0.f, 0.7f, [this](float alpha) { m_DamageImage->SetAlpha(alpha); });
    if (GameEntry::Setting().Get(Choice::Vibrate)) Device::Current().Vibrate(230);
}

void HitPoints::UpdateHpVolume(int value) {
    m_HpSliderValue = std::clamp(m_HpSliderValue + value, 0, FullHpVolume);
    m_GaugeTween.Kill();
    m_HpVolumeImage->SetFillAmount(float(m_HpSliderValue) / FullHpVolume);
    m_HpVolumeText->SetText(Format("{0}/{1}", m_HpSliderValue, FullHpVolume));
    if (m_HpSliderValue > 0 || m_Referee || m_RespawnTween.IsActive()) return;
    ShowTip("21309");
    m_RespawnTween = Tween::Delay(SecondsToRespawn).OnComplete([this] { ComeBack(); });
}

void HitPoints::ComeBack() { UpdateHpVolume(FullHpVolume); }

void HitPoints::Show(float value, bool fillFirst) {
    constexpr float SecondsToRunDown = 1;  // from full to empty
    const float from = fillFirst ? 1 : m_HpVolumeImage->FillAmount();
    const float to = std::clamp(value / FullHpVolume, 0.f, 1.f);
    m_HpVolumeText->SetText(Format("{0}/{1}", value, FullHpVolume));
    m_HpVolumeImage->SetFillAmount(std::max(from, to));
    m_GaugeTween.Kill();
    if (from <= to) return;
    m_GaugeTween = Tween::Value(from, to, (from - to) * SecondsToRunDown,
                                [this](float amount) { m_HpVolumeImage->SetFillAmount(amount); });
}
