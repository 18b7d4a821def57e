#include "ar/dodge/props/RaceTrack.h"

#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/props/ARAvoidingPropData.h"
#include "ar/menu/ARDifficulty.h"
#include "base/assets/AssetUtility.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/Tween.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Node.h"
#include "engine/scene/TemplateValues.h"

static constexpr float SecondsUntilFaster = DodgeLevel::RunSeconds / 3.f;
static constexpr int SecondsOfArrowsAhead = 3;  // so long before it turns faster they come
static constexpr float SecondsOfArrows = 10;
static constexpr QVector3D PlaceOfArrows(0, 12.75f, -27.7f);  // below the horizon, from where they rise

void RaceTrack::OnStart() {
    GameEntry::Setting().Set(Running, false);
    m_UntilFaster = SecondsUntilFaster;
    m_RemainTime = DodgeLevel::RunSeconds;
    const DodgeLevel* level = DodgeLevel::Find(GameEntry::Setting().Get(DodgeDifficulty));
    if (!level) return;
    m_Speed = level->speed;
    m_AddedSpeed = DodgeLevel::AddedSpeed;
}

void RaceTrack::OnUpdate(float deltaTime) {
    if (!GameEntry::Setting().Get(Running)) return;
    m_Angle += deltaTime * m_Speed * 10;
    GetNode().SetLocalRotation(QQuaternion::fromAxisAndAngle(1, 0, 0, m_Angle));

    m_UntilFaster -= deltaTime;
    if (m_UntilFaster <= 0) {
        m_UntilFaster = SecondsUntilFaster;
        m_Speed += m_AddedSpeed;
    }
    m_PartOfSecond += deltaTime;
    if (m_PartOfSecond >= 1) {
        m_PartOfSecond = 0;
        CountSecond();
    }
}

void RaceTrack::CountSecond() {
    --m_RemainTime;
    const int third = DodgeLevel::RunSeconds / 3;
    if (m_RemainTime != 2 * third + SecondsOfArrowsAhead && m_RemainTime != third + SecondsOfArrowsAhead) return;
    const QString asset = AssetUtility::GetEntityAsset(EntityExtension::AvoidingGroup, "Arrows_move");
    Node* arrows = GameEntry::Scene().GetTemplates().Instantiate(asset, GetNode());
    if (!arrows) return;
    arrows->Place(PlaceOfArrows, QQuaternion::fromEulerAngles(15, 0, 0));
    Tween::Delay(SecondsOfArrows).SetTarget(arrows, arrows->Life()).OnComplete([arrows] { arrows->Destroy(); });
}

Node* RaceTrack::Find() {
    for (const Entity* entity : GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup)) {
        if (entity->GetNode().Get<RaceTrack>()) return &entity->GetNode();
    }
    return nullptr;
}

void EntityRotate::Read(const OrderedJson& values) { ReadValues(values, {{"speed", &m_RotationSpeed}}); }

void EntityRotate::OnUpdate(float deltaTime) {
    if (!m_Drum) {
        m_Drum = RaceTrack::Find();
        if (!m_Drum) return;
    }
    Node& node = GetNode();
    if (node.Parent() != m_Drum.Get()) node.SetParent(*m_Drum);
    if (m_RotationSpeed == 0) return;
    node.SetLocalRotation(node.LocalRotation() *
                          QQuaternion::fromAxisAndAngle(0, 1, 0, m_RotationSpeed * deltaTime / 2));
}

// What removes the things that have passed, not the drum itself.
static bool IsCleanUp(const Collider& other) { return other.GetNode().Name().contains("DestroyObstacles"); }

void SignStartHide::OnContactExit(Collider& other) {
    if (IsCleanUp(other)) GetNode().SetActive(false);
}

void SignFange::OnContactStay(Collider& other) {
    const QString& name = other.GetNode().Name();
    if (name.contains("SignEnd") || name.contains("Arrows_move")) ShowMesh(false);
}

void SignFange::OnContactExit(Collider& other) {
    if (IsCleanUp(other)) ShowMesh(true);
}

void SignFange::ShowMesh(bool show) { GetNode().Find("Mesh")->SetActive(show); }
