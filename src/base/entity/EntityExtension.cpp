#include "base/entity/EntityExtension.h"

#include "base/entity/Bullet.h"
#include "base/entity/Drone.h"
#include "base/entity/Effect.h"
#include "base/entity/Player.h"
#include "base/entity/Weapon.h"

int EntityExtension::GenerateEntityId() {
    static int s_EntityId = 0;
    return --s_EntityId;
}

void EntityExtension::ShowDrone(std::unique_ptr<DroneData> data) { ShowEntity<Drone>("Drone", std::move(data)); }
void EntityExtension::ShowBullet(std::unique_ptr<BulletData> data) { ShowEntity<Bullet>("Bullet", std::move(data)); }
void EntityExtension::ShowEffect(std::unique_ptr<EffectData> data) { ShowEntity<Effect>("Effect", std::move(data)); }
void EntityExtension::ShowPlayer(std::unique_ptr<PlayerData> data) { ShowEntity<Player>("Player", std::move(data)); }
void EntityExtension::ShowWeapon(std::unique_ptr<WeaponData> data) { ShowEntity<Weapon>("Weapon", std::move(data)); }
