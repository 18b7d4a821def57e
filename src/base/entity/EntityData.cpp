#include "base/entity/EntityData.h"

#include "base/entity/EntityExtension.h"
#include "base/GameEntry.h"
#include "base/tables/DRBullet.h"
#include "base/tables/DRDrone.h"
#include "base/tables/DREffect.h"
#include "base/tables/DRPlayer.h"
#include "base/tables/DRWeapon.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

static constexpr int FullHP = 100;

template <class Row>
static const Row* FindRow(const char* table, int dataId) {
    const Row* row = GameEntry::DataTable().GetDataRow<Row>(dataId);
    if (!row) Log::Error(Format("{0}表格内不存在编号为{1}的数据!", table, dataId));
    return row;
}

template <class Data, class Row>
static std::unique_ptr<Data> NewData(const Row& row) {
    auto data = std::make_unique<Data>();
    data->EntityId = EntityExtension::GenerateEntityId();
    data->DataId = row.Id();
    data->AssetName = row.AssetName;
    return data;
}

std::unique_ptr<DroneData> DroneData::Create(int dataId, CampType campType) {
    const auto* row = FindRow<DRDrone>("Drone", dataId);
    if (!row) return nullptr;
    auto data = NewData<DroneData>(*row);
    data->Camp = campType;
    data->HP = FullHP;
    return data;
}

std::unique_ptr<EffectData> EffectData::Create(int dataId) {
    const auto* row = FindRow<DREffect>("Effect", dataId);
    if (!row) return nullptr;
    auto data = NewData<EffectData>(*row);
    data->KeepTime = row->KeepTime;
    data->SoundId = row->SoundId;
    return data;
}

std::unique_ptr<BulletData> BulletData::Create(int dataId) {
    const auto* row = FindRow<DRBullet>("Bullet", dataId);
    if (!row) return nullptr;
    auto data = NewData<BulletData>(*row);
    data->Attack = row->Attack;
    data->Speed = row->Speed;
    data->KeepTime = row->KeepTime;
    data->SoundId = row->SoundId;
    return data;
}

std::unique_ptr<PlayerData> PlayerData::Create(int dataId, CampType campType) {
    const auto* row = FindRow<DRPlayer>("Player", dataId);
    if (!row) return nullptr;
    auto data = NewData<PlayerData>(*row);
    data->Camp = campType;
    data->HP = FullHP;
    data->WeaponId = row->WeaponId;
    return data;
}

std::unique_ptr<WeaponData> WeaponData::Create(int dataId, int ownerEntityId, CampType ownerCamp) {
    const auto* row = FindRow<DRWeapon>("Weapon", dataId);
    if (!row) return nullptr;
    auto data = NewData<WeaponData>(*row);
    data->OwnerEntityId = ownerEntityId;
    data->OwnerCamp = ownerCamp;
    data->AttachPoint = row->AttachPoint;
    data->AttackInterval = row->AttackInterval;
    data->BulletDataId = row->BulletId;
    return data;
}
