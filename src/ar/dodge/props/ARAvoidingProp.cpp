#include "ar/dodge/props/ARAvoidingProp.h"

#include "ar/dodge/ARAvoidingForm.h"
#include "ar/dodge/props/ARAvoidingPropData.h"
#include "ar/dodge/props/ARAvoidingScoreEventArgs.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/Layers.h"
#include "base/GameEntry.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Node.h"
#include "engine/ui/FormManager.h"

static constexpr int PickedUp = 76000;
static constexpr int ObstacleHit = 76001;
static constexpr int BombExplodes = 76100;
static constexpr int StarSparkles = 76110;

struct PropKind {
    const char* name;  // of its asset, or a part of that
    DodgeThing thing;
    int effect;
};
static constexpr PropKind Collected[] = {{"Star_avoid", DodgeThing::Star, StarSparkles},
                                         {"Battery_avoid", DodgeThing::Battery, PickedUp},
                                         {"Shield_avoid", DodgeThing::Shield, PickedUp},
                                         {"Bomb_avoid", DodgeThing::Bomb, BombExplodes}};
static constexpr const char* Obstacles[] = {"Obstacle_Box", "Obstacle_Arch", "Obstacle_Sway", "Obstacle_Hexagon",
                                            "Obstacle_Tunnel"};

void ARAvoidingProp::OnShow() {
    m_Duration = 0;
    GetNode().SetLayerOfTree(Layers::Paddle());
}

void ARAvoidingProp::OnUpdate(float deltaTime) {
    m_Duration += deltaTime;
    if (m_Duration >= DataAs<ARAvoidingPropData>().KeepTime) Hide();
}

void ARAvoidingProp::OnContactEnter(Collider& other) {
    using namespace PropContact;
    const bool isDrone = IsDrone(other);
    if (!isDrone && !IsBullet(other)) return;
    const QVector3D place = other.GetNode().Position();
    const QString name = GetNode().Name();
    for (const PropKind& kind : Collected) {
        if (!name.contains(kind.name)) continue;
        if (!isDrone) HideBullet(other);
        Hide();
        const bool isShot = !isDrone && kind.effect != PickedUp;
        if (isDrone || kind.thing != DodgeThing::Battery) ShowEffect(kind.effect, isShot ? place : place + Nearer);
        return Tell(*this, kind.thing);
    }
    if (std::ranges::none_of(Obstacles, [&](const char* obstacle) { return name.contains(obstacle); })) return;
    if (isDrone) return HitObstacle(*this, other);
    HideBullet(other);
    ShowEffect(PickedUp, place);
}

void ARAvoidingProp::OnContactExit(Collider& other) {
    if (other.GetNode().Layer() != Layers::TargetableObject() || GetNode().Name().contains("SignEnd")) return;
    auto* form = GameEntry::UI().GetUIForm<ARAvoidingForm>();
    if (form && GetNode().Name().contains("Star_avoid")) form->ResetCombo();
    Hide();
}

bool PropContact::IsDrone(const Collider& other) { return other.GetNode().Name().contains("Target"); }
bool PropContact::IsBullet(const Collider& other) { return other.GetNode().Name().contains("Bullet"); }
void PropContact::HideBullet(const Collider& bullet) { bullet.GetNode().Get<Entity>()->Hide(); }

void PropContact::ShowEffect(int effectId, const QVector3D& position, const QVector3D& lookAlong) {
    auto effect = EffectData::Create(effectId);
    if (!effect) return;
    effect->Position = position;
    if (!lookAlong.isNull()) effect->SetRotation(QQuaternion::fromDirection(lookAlong, {0, 1, 0}));
    EntityExtension::ShowEffect(std::move(effect));
}

void PropContact::ShowBigBoom() {
    auto effect = EffectData::Create(76200);
    if (!effect) return;
    effect->Position = {0, 3.5f, -6};
    effect->EulerAngles = {135, 0, 0};
    EntityExtension::ShowEffect(std::move(effect));
}

void PropContact::Tell(const Behaviour& sender, DodgeThing thing) {
    GameEntry::Event().Fire(&sender, std::make_unique<ARAvoidingScoreEventArgs>(thing));
}

void PropContact::HitObstacle(const Behaviour& part, const Collider& drone) {
    const QVector3D place = drone.GetNode().Position() + Nearer;
    if (auto* obstacle = part.GetNode().GetInParents<ARAvoidingProp>()) obstacle->Hide();
    ShowEffect(ObstacleHit, place, place);
    Tell(part, DodgeThing::Obstacle);
}
