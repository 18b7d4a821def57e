#pragma once
#include "base/assets/AssetUtility.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"

// Shows each kind of entity. Without data there is a log line and nothing shows.
namespace EntityExtension {
int GenerateEntityId();  // -1, -2, -3 …; never the same twice in a run
void ShowDrone(std::unique_ptr<DroneData> data);
void ShowBullet(std::unique_ptr<BulletData> data);
void ShowEffect(std::unique_ptr<EffectData> data);
void ShowPlayer(std::unique_ptr<PlayerData> data);
void ShowWeapon(std::unique_ptr<WeaponData> data);

// The same for a kind that a game adds.
template <class Logic>
void ShowEntity(const QString& entityGroup, std::unique_ptr<EntityData> data) {
    if (!data) {
        Log::Warning("Data is invalid.");
        return;
    }
    const QString asset = AssetUtility::GetEntityAsset(entityGroup, data->AssetName);
    GameEntry::Entity().ShowEntity<Logic>(entityGroup, asset, std::move(data));
}
}  // namespace EntityExtension
