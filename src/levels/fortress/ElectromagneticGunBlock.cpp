/*
 * Drives a turret from the events and updates of its tile. An update lets it aim and shoot or,
 * once the drone has been hit, lets a flying shot finish. Setting up a run rearms the turret;
 * shutdown or the end of the run stops it.
 */
#include "levels/fortress/ElectromagneticGunBlock.h"

#include "levels/fortress/DroneLaser.h"
#include "levels/fortress/Electromagnetic_Laser.h"
#include "levels/world/LevelGameUtility.h"

Electromagnetic_Laser* ElectromagneticGunBlock::Turret() const { return GetNode().Get<Electromagnetic_Laser>(); }

void ElectromagneticGunBlock::Listen(EventSubscriptions& events) {
    events.Subscribe(this, &ElectromagneticGunBlock::OnUpdateLevelGameSpeed);
    events.Subscribe(this, &ElectromagneticGunBlock::OnInteractiveComplete);
}

void ElectromagneticGunBlock::Shutdown() {
    Block::Shutdown();
    if (Turret()) Turret()->StopLaser();
}

void ElectromagneticGunBlock::InitializeProperties() {
    Block::InitializeProperties();
    m_LevelGameSpeed = LevelGameUtility::LevelGameSpeed;
    if (Turret()) Turret()->ResetLaser();
}

void ElectromagneticGunBlock::ResetBlockProperties() {
    auto* laser = m_Drone ? m_Drone->Get<DroneLaser>() : nullptr;
    if (laser) laser->ResetInfo();
    Block::ResetBlockProperties();
}

void ElectromagneticGunBlock::OnUpdate(float elapseSeconds, float) {
    const auto* laser = m_Drone ? m_Drone->Get<DroneLaser>() : nullptr;
    if (!Turret()) return;
    // DroneDestroy stays set until ResetInfo, so the turret doesn't start to charge again at a
    // drone that is already falling.
    if (laser && laser->DroneDestroy()) return Turret()->CeaseFire(elapseSeconds);
    Turret()->OnUpdateGF(elapseSeconds, m_LevelGameSpeed);
}

// A destroyed one is seen as that until the next run.
void ElectromagneticGunBlock::OnInteractiveComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
    // StopLaser goes through ResetLaser, which clears the smoke and the destroyed look, so a
    // turret that was hit must be left out.
    if (e.GameOver && Turret() && Turret()->IsWorking()) Turret()->StopLaser();
}

void ElectromagneticGunBlock::CountHit() const {
    FireUpdateCollectItemsEventArgs(&UpdateCollectItemsEventArgs::ElectromagneticNumber);
}
