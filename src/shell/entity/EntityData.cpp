#include "shell/entity/EntityData.h"

#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "shell/entity/EntityExtension.h"
#include "shell/GameEntry.h"
#include "shell/tables/DRBullet.h"
#include "shell/tables/DRDrone.h"
#include "shell/tables/DREffect.h"
#include "shell/tables/DRPlayer.h"
#include "shell/tables/DRWeapon.h"

static constexpr int FullHP = 100;

template <class Data, class Row>
static std::unique_ptr<Data> FromTable(const char* table, int dataId, void (*fill)(Data&, const Row&)) {
    const Row* row = GameEntry::DataTable().GetDataRow<Row>(dataId);
    if (!row) {
        Log::Error(Format("{0}表格内不存在编号为{1}的数据!", table, dataId));
        return nullptr;
    }
    auto data = std::make_unique<Data>();
    data->EntityId = EntityExtension::GenerateEntityId();
    data->DataId = dataId;
    data->AssetName = row->AssetName;
    fill(*data, *row);
    return data;
}

std::unique_ptr<DroneData> DroneData::Create(int dataId, CampType campType) {
    auto data = FromTable<DroneData, DRDrone>("Drone", dataId, [](DroneData& data, const DRDrone&) { data.HP = FullHP; });
    if (data) data->Camp = campType;
    return data;
}

std::unique_ptr<EffectData> EffectData::Create(int dataId) {
    return FromTable<EffectData, DREffect>("Effect", dataId, [](EffectData& data, const DREffect& row) {
        data.KeepTime = row.KeepTime;
        data.SoundId = row.SoundId;
    });
}

std::unique_ptr<BulletData> BulletData::Create(int dataId) {
    return FromTable<BulletData, DRBullet>("Bullet", dataId, [](BulletData& data, const DRBullet& row) {
        data.Attack = row.Attack;
        data.Speed = row.Speed;
        data.KeepTime = row.KeepTime;
        data.SoundId = row.SoundId;
    });
}

std::unique_ptr<PlayerData> PlayerData::Create(int dataId, CampType campType) {
    auto data = FromTable<PlayerData, DRPlayer>("Player", dataId, [](PlayerData& data, const DRPlayer& row) {
        data.HP = FullHP;
        data.WeaponId = row.WeaponId;
    });
    if (data) data->Camp = campType;
    return data;
}

std::unique_ptr<WeaponData> WeaponData::Create(int dataId, int ownerEntityId, CampType ownerCamp) {
    auto data = FromTable<WeaponData, DRWeapon>("Weapon", dataId, [](WeaponData& data, const DRWeapon& row) {
        data.AttachPoint = row.AttachPoint;
        data.AttackInterval = row.AttackInterval;
        data.BulletDataId = row.BulletId;
    });
    if (!data) return nullptr;
    data->OwnerEntityId = ownerEntityId;
    data->OwnerCamp = ownerCamp;
    return data;
}
