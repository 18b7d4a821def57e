/*
 * Runs a turret through charging, shooting and being destroyed. While the drone is in its sights,
 * OnUpdateGF turns the barrel and fills the charge; a full charge launches the shot, which flies
 * until its range is used up, and ResetLaser then begins the cycle anew. m_IsWorking gates both
 * OnUpdateGF and CeaseFire: a hit or StopLaser clears it, and ResetLaser sets it again.
 */
#include "levels/fortress/Electromagnetic_Laser.h"

#include "engine/data/Log.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "levels/fortress/ElectromagneticGunBlock.h"
#include "levels/tiles/LevelSounds.h"

#include <algorithm>
#include <cmath>
#include <numbers>

// The template has these parts.
void Electromagnetic_Laser::OnStart() {
    m_Pivot = GetNode().Find("Pivot");
    m_Barrel = GetNode().Find("Pivot/Barrel");
    m_Shot = GetNode().Find("Pivot/Barrel/Shot");
    m_Accumulator = GetNode().Find("Pivot/Barrel/Accumulator");
    m_ChargeBar = GetNode().Find("ChargeBar");
    m_CrashSmoke = GetNode().Find("CrashSmoke");
}

// Heights count only for the question whether it flies at all.
bool Electromagnetic_Laser::Aims(const Node& drone) const {
    static constexpr float LowestTarget = 0.19f, MaxDegrees = 1;
    const QVector3D way = drone.Position() - m_Pivot->Position(), ahead = m_Pivot->Forward();
    // The cross and dot products on the ground plane give the angle between the two: for ahead (0,
    // 0, 1) and way (1, 0, 1) both are 1, which is 45 degrees. atan2 also tells front from back,
    // so a drone behind the turret is turned down.
    const float across = way.x() * ahead.z() - way.z() * ahead.x();
    const float along = way.x() * ahead.x() + way.z() * ahead.z();
    const float degrees = std::abs(std::atan2(across, along)) * 180 / std::numbers::pi_v<float>;
    return degrees < MaxDegrees && drone.Position().y() > LowestTarget;
}

void Electromagnetic_Laser::OnUpdateGF(float elapseSeconds, float levelGameSpeed) {
    EnsureStarted();
    const Node* drone = GetNode().Get<ElectromagneticGunBlock>()->Drone();
    if (!m_IsWorking || !drone) return;
    if (!Aims(*drone)) {
        // Losing aim throws away a partial charge and even a flying shot. The test spares an idle
        // turret the reset in every frame.
        if (m_Charge > 0 || m_IsShotFlying) ResetLaser();
        return;
    }
    if (!m_IsShotFlying) ShowCharging(true);
    const QQuaternion toDrone = QQuaternion::fromDirection(drone->Position() - m_Barrel->Position(), {0, 1, 0});
    // In each frame the barrel covers a share of the angle that is left, 2% for 0.02 seconds; the
    // cap keeps a long frame from turning it past the drone.
    m_Barrel->SetRotation(QQuaternion::slerp(m_Barrel->Rotation(), toDrone, std::min(elapseSeconds, 1.f)));
    EmitLaer(elapseSeconds, levelGameSpeed);
}

static float Slowness(float levelGameSpeed) { return levelGameSpeed == 2 ? 1.7f : levelGameSpeed == 1.5f ? 1.4f : 1; }

void Electromagnetic_Laser::EmitLaer(float elapseSeconds, float levelGameSpeed) {
    static constexpr float CountTime = 3.4f;
    if (!m_IsShotFlying) {
        // A full charge takes 3.4 seconds at speed 1, about 3.17 at 1.5 and 2.89 at 2, so Slowness
        // takes back most of what a faster game would gain.
        SetCharge(m_Charge + elapseSeconds * levelGameSpeed / (CountTime * Slowness(levelGameSpeed)));
        if (m_Charge < 1) return;
        m_IsShotFlying = true;
        ShowCharging(false);
        SetCharge(0);
        SoundExtension::PlaySound(LevelSounds::Shot);
        return m_Shot->SetActive(true);  // in the barrel, so that it hits what is right in front of it
    }
    FlyShot(elapseSeconds);
}

void Electromagnetic_Laser::FlyShot(float elapseSeconds) {
    static constexpr float ShotSpeed = 5, ShotRange = 5;
    // The shot moves in the barrel's space and turns with it. Game speed isn't applied here: the
    // range is used up after about one second.
    m_Shot->SetLocalPosition(m_Shot->LocalPosition() + QVector3D(0, 0, elapseSeconds * ShotSpeed));
    if (m_Shot->LocalPosition().z() >= ShotRange) ResetLaser();
}

void Electromagnetic_Laser::CeaseFire(float elapseSeconds) {
    if (!m_IsWorking) return;
    if (m_IsShotFlying) return FlyShot(elapseSeconds);
    ShowCharging(false);
    SetCharge(0);
}

void Electromagnetic_Laser::ResetLaser() {
    // A reset can come before the first update, and the parts that OnStart looks up are used below
    // without a check.
    EnsureStarted();
    m_IsWorking = true;
    m_IsHit = m_IsShotFlying = false;
    m_Shot->SetActive(false);
    m_Shot->SetLocalPosition({});
    m_Barrel->SetLocalRotation({});
    m_CrashSmoke->SetActive(false);
    ShowCharging(false);
    SetCharge(0);
    ShowDestroyed(false);
}

void Electromagnetic_Laser::StopLaser() {
    ResetLaser();
    // Must follow the reset, which sets m_IsWorking to true.
    m_IsWorking = false;
}

void Electromagnetic_Laser::OnContactEnter(Collider& other) {
    // m_IsHit holds until the next reset, so a second shot isn't counted.
    if (m_IsHit || other.GetNode().Name() != "Laser") return;
    m_IsHit = true;
    m_IsWorking = false;
    Log::Info("炮台被击中");
    other.GetNode().SetActive(false);
    m_Shot->SetActive(false);
    m_CrashSmoke->SetActive(true);
    SoundExtension::PlaySound(LevelSounds::Blast);
    ShowCharging(false);
    SetCharge(0);
    ShowDestroyed(true);
    GetNode().Get<ElectromagneticGunBlock>()->CountHit();
}

void Electromagnetic_Laser::ShowCharging(bool shown) {
    m_Accumulator->SetActive(shown);
    m_ChargeBar->SetActive(shown);
}

void Electromagnetic_Laser::SetCharge(float charge) {
    m_Charge = charge;
    for (const Node* part : {m_ChargeBar, m_Accumulator}) {
        if (Look* look = part->Get<Look>()) look->SetValue("charge", charge);
    }
}

void Electromagnetic_Laser::ShowDestroyed(bool destroyed) {
    for (Look* look : GetNode().GetAllInChildren<Look>()) {
        if (look->Value("destroyed").isValid()) look->SetValue("destroyed", destroyed);
    }
}
