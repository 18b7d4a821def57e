#pragma once
#include <memory>
#include <QQuaternion>
#include <QString>
#include <QVector3D>

enum class CampType : quint8 { Unknown = 0, Player = 1, Enemy = 2, Neutral = 3 };

// What an entity is shown with. It belongs to the entity from then on until it hides.
//
//     auto data = DroneData::Create(30000, CampType::Player);
//     data->Position = {0, 1, 0};
//     EntityExtension::ShowDrone(std::move(data));
struct EntityData {
    virtual ~EntityData() = default;
    void SetRotation(const QQuaternion& rotation) { EulerAngles = rotation.toEulerAngles(); }

    int EntityId = 0;
    int DataId = 0;  // of the table row
    QString AssetName;
    QVector3D Position;
    QVector3D EulerAngles;  // degrees
    QVector3D LocalScale{1, 1, 1};
};

struct TargetableObjectData : EntityData {
    CampType Camp = CampType::Unknown;
    int HP = 0;
};

// The creators read a table row and give the entity an id of its own; without that row there is a log line and no data.

struct DroneData : TargetableObjectData {
    static std::unique_ptr<DroneData> Create(int dataId, CampType campType);
    int DanceID = -1;  // its number in a show; -1 without one
};

struct EffectData : EntityData {
    static std::unique_ptr<EffectData> Create(int dataId);
    float KeepTime = 0;
    int SoundId = 0;
};

struct BulletData : EntityData {
    static std::unique_ptr<BulletData> Create(int dataId);
    QVector3D Direction;
    int Attack = 0;
    float Speed = 0;
    float KeepTime = 0;
    int SoundId = 0;
};

struct PlayerData : TargetableObjectData {
    static std::unique_ptr<PlayerData> Create(int dataId, CampType campType);
    int WeaponId = 0;
};

struct WeaponData : EntityData {
    static std::unique_ptr<WeaponData> Create(int dataId, int ownerEntityId, CampType ownerCamp);
    int OwnerEntityId = 0;
    CampType OwnerCamp = CampType::Unknown;
    QString AttachPoint;  // name of the owner's binding point
    float AttackInterval = 0;
    int BulletDataId = 0;
};
