#include "shell/entity/EntityExtension.h"

#include "engine/data/Log.h"
#include "shell/assets/AssetUtility.h"
#include "shell/entity/Bullet.h"
#include "shell/entity/Drone.h"
#include "shell/entity/Effect.h"
#include "shell/entity/EntityManager.h"
#include "shell/entity/Player.h"
#include "shell/entity/Weapon.h"
#include "shell/GameEntry.h"

int EntityExtension::GenerateEntityId() {
    static int s_EntityId = 0;
    return --s_EntityId;
}

template <class Logic>
static void ShowEntity(const char* entityGroup, std::unique_ptr<EntityData> data) {
    if (!data) {
        Log::Warning("Data is invalid.");
        return;
    }
    const QString asset = AssetUtility::GetEntityAsset(entityGroup, data->AssetName);
    GameEntry::Entity().ShowEntity<Logic>(asset, std::move(data));
}

void EntityExtension::ShowDrone(std::unique_ptr<DroneData> data) { ShowEntity<Drone>("Drone", std::move(data)); }
void EntityExtension::ShowBullet(std::unique_ptr<BulletData> data) { ShowEntity<Bullet>("Bullet", std::move(data)); }
void EntityExtension::ShowEffect(std::unique_ptr<EffectData> data) { ShowEntity<Effect>("Effect", std::move(data)); }
void EntityExtension::ShowPlayer(std::unique_ptr<PlayerData> data) { ShowEntity<Player>("Player", std::move(data)); }
void EntityExtension::ShowWeapon(std::unique_ptr<WeaponData> data) { ShowEntity<Weapon>("Weapon", std::move(data)); }
