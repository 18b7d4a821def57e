#include "ar/dodge/AvoidingBullet.h"

#include "base/entity/EntityExtension.h"
#include "engine/scene/Node.h"

static constexpr int DodgeBullet = 60000;
static constexpr float Size = 10;
static constexpr float FasterThanItsRow = 3.5f;

void AvoidingBullet::Shoot(const VirtualDrone::Aim& aim) {
    auto bullet = BulletData::Create(DodgeBullet);
    if (!bullet) return;
    bullet->Position = aim.position;
    bullet->EulerAngles = aim.eulerAngles;
    bullet->Direction = {0, 0, 1};
    bullet->LocalScale = {Size, Size, Size};
    EntityExtension::ShowEntity<AvoidingBullet>("Bullet", std::move(bullet));
}

void AvoidingBullet::OnUpdate(float deltaTime) {
    const auto& data = DataAs<BulletData>();
    Node& node = GetNode();
    const QVector3D way = data.Direction * data.Speed * deltaTime * FasterThanItsRow;
    node.SetPosition(node.Position() + node.Rotation().rotatedVector(way));
    Bullet::OnUpdate(deltaTime);
}
