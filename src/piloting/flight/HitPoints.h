#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/UIEvent.h"
#include "link/dispatch/MavlinkListener.h"

class Label;
class Picture;

// Other drones shoot at the linked one with harmless light. A hit flashes over the screen and costs points, at most one
// in a while; the pilot who has none left gets all of them back after a moment.
class HitPoints : public Panel {
public:
    // A battle has a referee, who says whether a hit by that drone counts, and when a pilot without points comes back.
    using Referee = std::function<bool(const QString& attacker)>;
    HitPoints(FormLogic& form, double secondsBetweenHits, Referee referee = {});
    int Value() const { return m_HpSliderValue; }

    // For a game that counts lives of its own: the gauge runs down to `value`, from the top if it is to be filled
    // first.
    void Show(float value, bool fillFirst);

    void ComeBack();

    UIEvent<const QString&> onHit;  // by the drone with this serial number

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void GetLaserHit(const mavlink_plane_ack_extend_t& ack, const QString& ownSerial);
    void UpdateDamageImageAlpha();
    void UpdateHpVolume(int value);  // adds it

    const double m_SecondsBetweenHits;
    const Referee m_Referee;
    Widget* m_PlayerInfoRectTransform;
    Picture* m_DamageImage;
    Picture* m_HpVolumeImage;
    Label* m_HpVolumeText;
    int m_HpSliderValue = 0;
    double m_DamageTime = 0;  // of the last hit that counted
    Tween m_DamageTween, m_RespawnTween, m_GaugeTween;
    MavlinkListener m_LaserHits;
};
