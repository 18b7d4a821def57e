#pragma once
#include "base/entity/Entity.h"

enum class DodgeThing;

// Something to collect or to avoid. It rides on the track, tells the game what touches it, and is gone after its time
// or when the track has carried it past the player.
class ARAvoidingProp : public Entity {
public:
    void OnShow() override;
    void OnUpdate(float deltaTime) override;
    void OnContactEnter(Collider& other) override;
    void OnContactExit(Collider& other) override;

private:
    float m_Duration = 0;
};

// The track, or the plane that removes what has passed.
class DestroyObstacles : public Entity {};

// What props and their moving parts do when they are touched.
namespace PropContact {
bool IsDrone(const Collider& other);   // the virtual one
bool IsBullet(const Collider& other);  // one that still flies
void HideBullet(const Collider& bullet);
void ShowEffect(int effectId, const QVector3D& position, const QVector3D& lookAlong = {});
void ShowBigBoom();
void Tell(const Behaviour& sender, DodgeThing thing);
void HitObstacle(const Behaviour& part, const Collider& drone);  // an obstacle's moving part met the drone
inline constexpr QVector3D Nearer(0, 0, 0.6f);                   // to the player, so that the prop doesn't hide it
}  // namespace PropContact
