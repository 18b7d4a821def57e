#include "ar/balloon/props/BalloonBullet.h"

#include "ar/balloon/ARBalloonForm.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/Layers.h"
#include "base/sound/SoundExtension.h"
#include "engine/scene/World.h"
#include "engine/ui/FormManager.h"

static constexpr int BulletOfTheBalloonGame = 50000;
static constexpr int BalloonBursts = 70002;
static constexpr float Size = 5;

void BalloonBullet::Shoot(const Node& camera) {
    auto bullet = BulletData::Create(BulletOfTheBalloonGame);
    if (!bullet) return;
    const std::vector<Node*> children = camera.Children();
    bullet->Position = children.empty() ? camera.Position() : children.front()->Position();
    bullet->SetRotation(camera.Rotation());
    bullet->Direction = camera.Forward();
    EntityExtension::ShowEntity<BalloonBullet>("Bullet", std::move(bullet));
}

void BalloonBullet::OnShow() {
    Bullet::OnShow();
    m_LastPosition = GetNode().Position();
}

void BalloonBullet::OnUpdate(float deltaTime) {
    const bool isInView = m_Marker.IsInView();
    GetNode().SetLocalScale(isInView ? QVector3D(Size, Size, Size) : QVector3D());
    if (!isInView) return;
    if (BulletImpact(deltaTime)) return Hide();
    Bullet::OnUpdate(deltaTime);
}

bool BalloonBullet::BulletImpact(float deltaTime) {
    const auto& data = DataAs<BulletData>();
    const float way = data.Speed * deltaTime;
    const QVector3D from = std::exchange(m_LastPosition, m_LastPosition + data.Direction * way);
    GetNode().SetPosition(m_LastPosition);
    const RayFilter all{.layers = LayerMask::AllBut({Layers::UI()})};
    const auto hit = GetNode().GetWorld().CastRay({from, data.Direction}, way, all);
    if (hit && hit->node->Tag() == "Balloon") Burst(*hit->node, hit->point, hit->normal);
    return hit.has_value();
}

void BalloonBullet::Burst(Node& balloon, const QVector3D& point, const QVector3D& normal) {
    auto* entity = balloon.Get<Entity>();
    if (!entity) return;
    entity->Hide();
    if (auto effect = EffectData::Create(BalloonBursts)) {
        effect->Position = point;
        effect->SetRotation(QQuaternion::fromDirection(normal, {0, 1, 0}));
        SoundExtension::PlaySound(effect->SoundId);
        EntityExtension::ShowEffect(std::move(effect));
    }
    auto* form = GameEntry::UI().GetUIForm<ARBalloonForm>();
    const auto* worth = balloon.Get<ARBalloonInit>();
    if (form && worth) form->AddScoreQueue(worth->target_color_id(), worth->hit_score());
}
