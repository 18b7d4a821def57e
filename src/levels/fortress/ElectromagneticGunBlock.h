/*
 * Declares the tile that supplies a turret with the drone and the game speed and passes on its
 * hits to be counted.
 */
#pragma once
#include "levels/protocol/LevelEvents.h"
#include "levels/world/Block.h"

class Electromagnetic_Laser;

// The tile of a turret, which shoots at drones that stay in front of it.
class ElectromagneticGunBlock : public Block {
public:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;
    void InitializeProperties() override;
    void ResetBlockProperties() override;
    void UpdateInteractionPerformance(Direction, bool& keepMoving) override { keepMoving = Flyable(); }

    // May be null; the turret then neither aims nor charges.
    Node* Drone() const { return m_Drone.Get(); }
    void CountHit() const;

protected:
    void Listen(EventSubscriptions& events) override;

private:
    void OnUpdateLevelGameSpeed(const EventSender&, const UpdateLevelGameSpeedEventArgs& e) {
        m_LevelGameSpeed = e.GameSpeed;
    }
    void OnInteractiveComplete(const EventSender& sender, const InteractiveCompleteEventArgs& e);
    Electromagnetic_Laser* Turret() const;

    // Scales how fast the turret charges. InitializeProperties takes over the current level speed,
    // and the event changes it later.
    float m_LevelGameSpeed = 1;
};
