#include "ar/balloon/props/Balloon.h"

#include "ar/balloon/BalloonLevel.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "ar/menu/ARDifficulty.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/Layers.h"
#include "base/tables/DRBalloon.h"
#include "engine/data/DataTable.h"
#include "engine/data/TextFormat.h"

#include <cmath>

static constexpr float ScaleOfTheWay = 0.8f;

std::unique_ptr<BalloonData> BalloonData::Create(int dataId) {
    const auto* row = GameEntry::DataTable().GetDataRow<DRBalloon>(dataId);
    if (!row) {
        Log::Error(Format("Asteroid表格内不存在编号为{0}的数据!", dataId));
        return nullptr;
    }
    auto data = std::make_unique<BalloonData>();
    data->EntityId = EntityExtension::GenerateEntityId();
    data->DataId = dataId;
    data->AssetName = row->AssetName;
    data->Speed = row->Speed;
    data->KeepTime = row->KeepTime;
    return data;
}

void Balloon::Show(std::unique_ptr<BalloonData> data) { EntityExtension::ShowEntity<Balloon>(Group, std::move(data)); }

void Balloon::OnShow() {
    QRandomGenerator& random = *QRandomGenerator::global();
    const bool risesStraight = random.bounded(3) == 0;
    m_XSpeed = risesStraight ? 0.01f : BalloonLevel::Tenths{10, 19}.Draw(random);
    m_ZSpeed = risesStraight ? 0.01f : BalloonLevel::Tenths{2, 17}.Draw(random);
    m_Rotation = float(random.bounded(1, 13));
    m_Speed = BalloonLevel::Find(GameEntry::Setting().Get(BalloonDifficulty)).speed.Draw(random);
    m_Duration = 0;
    GetNode().Get<ARBalloonInit>()->InitBalloonScore();
    GetNode().SetLayerOfTree(Layers::Paddle());
}

// From 0 up to the length and back, for ever.
static float PingPong(double time, float length) {
    return length - std::abs(float(std::fmod(time, 2 * double(length))) - length);
}

void Balloon::OnUpdate(float deltaTime) {
    Node& node = GetNode();
    const bool isInView = m_Marker.IsInView();
    node.SetLocalScale(isInView ? QVector3D(1, 1, 1) : QVector3D());
    if (!isInView) return;

    const auto& data = DataAs<BalloonData>();
    const double time = GameEntry::Base().Time().time;
    const auto sway = [time](float length) { return PingPong(time, length) - length / 2; };
    const float way = (data.Speed + m_Speed) * deltaTime * ScaleOfTheWay;
    node.SetPosition(node.Position() + way * QVector3D(sway(m_XSpeed), 1, sway(m_ZSpeed)));
    node.SetLocalRotation(QQuaternion::fromEulerAngles(0, 0, PingPong(10 * time, m_Rotation) - m_Rotation / 2));

    m_Duration += deltaTime;
    if (m_Duration >= data.KeepTime) Hide();
}
