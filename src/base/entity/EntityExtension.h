#pragma once
#include "base/entity/EntityData.h"

// Shows each kind of entity. Without data there is a log line and nothing shows.
namespace EntityExtension {
int GenerateEntityId();  // -1, -2, -3 …; never the same twice in a run
void ShowDrone(std::unique_ptr<DroneData> data);
void ShowBullet(std::unique_ptr<BulletData> data);
void ShowEffect(std::unique_ptr<EffectData> data);
void ShowPlayer(std::unique_ptr<PlayerData> data);
void ShowWeapon(std::unique_ptr<WeaponData> data);
}  // namespace EntityExtension
