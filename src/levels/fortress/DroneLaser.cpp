/*
 * Fires the drone's shots, sweeps its scan light and plays its crash. A contact with a turret's
 * shot sets m_DroneDestroy, hides that shot, drops the visible body and reports the hit at once,
 * while the end of the run is reported from the callback of the drone's move. ResetInfo takes back
 * what the crash and the scan have changed. The drone's own shots are separate nodes that
 * DroneRayLaser moves and destroys.
 */
#include "levels/fortress/DroneLaser.h"

#include "base/assets/AssetUtility.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/frame/EventPool.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/SceneManager.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/tiles/LevelSounds.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"

#include <cmath>

void DroneLaser::RayEmitlaser() {
    Node& world = GetNode().GetWorld().Root();
    Node* shot = GameEntry::Scene().GetTemplates().Instantiate(AssetUtility::GetEntityAsset("Drone", "Laser"), world);
    if (!shot) return;
    shot->SetName("Laser");  // by which turrets know it
    shot->Place(GetNode().Position(), GetNode().Rotation());
    SoundExtension::PlaySound(LevelSounds::Shot);
}

void DroneLaser::SaoMiao(float levelGameSpeed) {
    // That is 0.3 seconds at speed 1 and 0.15 at speed 2; the speed must not be zero.
    m_ScanSeconds = 0.3f / levelGameSpeed;
    Show("Scan", true);
}

// A triangle wave between 0 and length: with length 40, the values 0, 40, 60 and 80 give 0, 40, 20
// and 0.
static float PingPong(float value, float length) { return length - std::abs(std::fmod(value, 2 * length) - length); }

void DroneLaser::OnUpdate(float deltaTime) {
    if (m_ScanSeconds <= 0) return;
    m_ScanSeconds -= deltaTime;
    if (m_ScanSeconds <= 0) return Show("Scan", false);
    // The pitch swings between 10 and -30 degrees at 120 a second, so there and back takes two
    // thirds of a second. Time is wrapped before it becomes a float, to keep it precise; 60
    // seconds are 90 full swings, so the wrap causes no jump.
    const float pitch = 10 - PingPong(float(std::fmod(FrameLoop::Current().Time().time, 60.0)) * 120, 40);
    if (Node* light = GetNode().Find("Scan")) light->SetLocalRotation(QQuaternion::fromEulerAngles(pitch, 0, 0));
}

void DroneLaser::ResetInfo() {
    m_ScanSeconds = 0;
    m_DroneDestroy = false;
    Show("Scan", false);
    Show("CrashSmoke", false);
    // Killed before the body is put back, or the running fall would push it down again.
    m_Fall.Kill();
    ShowFallen(0);
}

void DroneLaser::OnContactEnter(Collider& other) {
    // The flag keeps a second shot from starting another crash until ResetInfo clears it.
    if (m_DroneDestroy || other.GetNode().Tag() != "Ele_laser") return;
    m_DroneDestroy = true;
    Log::Info("无人机被击中" + other.GetNode().Name());
    other.GetNode().SetActive(false);
    ShowCrash();
    DroneFallingDown();
    GameEntry::Event().Fire(this, std::make_unique<DroneShotEventArgs>());
}

// Its node keeps the height, from which the next run begins; what is seen of it falls.
void DroneLaser::ShowCrash() {
    static constexpr float FallSeconds = 1;
    const Node& drone = GetNode();
    SoundExtension::PlaySound(LevelSounds::Hit);
    Show("CrashSmoke", true);
    if (const auto below = LevelGameUtility::ProbeDown(drone)) {
        // Divided by the scale because the smoke is moved in local units: a drop of 1 at scale 0.5
        // becomes 2.
        const float depth = (drone.Position().y() - below->point.y()) / drone.WorldPose().scale.y();
        m_Fall = Tween::Value(0.f, depth, FallSeconds, [this](float fallen) { ShowFallen(fallen); })
                     .SetEase(Ease::OutBounce)
                     .SetTarget(this, drone.Life());
    }
}

void DroneLaser::DroneFallingDown() {
    LevelGameUtility::TweenMoveAndRotate(GetNode(), MoveCommandsFunctionName::EmitLaser, [this] {
        GameEntry::Event().Fire(this, std::make_unique<InteractiveCompleteEventArgs>(true, false));
    });
}

void DroneLaser::ShowFallen(float fallen) const {
    if (Look* look = GetNode().Get<Look>()) look->SetValue("fallen", fallen);
    if (Node* smoke = GetNode().Find("CrashSmoke")) smoke->SetLocalPosition({0, -fallen, 0});
}

void DroneLaser::Show(const char* part, bool shown) const {
    if (Node* node = GetNode().Find(part)) node->SetActive(shown);
}

void DroneRayLaser::OnUpdate(float deltaTime) {
    static constexpr float Speed = 5, LifeSeconds = 2;
    // For one frame it stays with the drone, so that it hits what is right in front of that.
    if (m_Seconds > 0) GetNode().SetPosition(GetNode().Position() + GetNode().Forward() * Speed * deltaTime);
    m_Seconds += deltaTime;
    if (m_Seconds >= LifeSeconds) GetNode().Destroy();
}
