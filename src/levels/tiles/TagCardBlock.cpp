/*
 * Shows the wall of the card only while the drone is within one horizontal step, and the scanning
 * look for half a second after CodeTagcard is set. ShowScanning kills the running timer first, so
 * a second reading starts the half second afresh.
 */
#include "levels/tiles/TagCardBlock.h"

#include "base/timing/TweenUtility.h"
#include "engine/scene/Look.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/protocol/ValueParsers.h"

std::vector<TemplateValue> TagCardBlock::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_Direction = DirectionParse(ToText(json)); };
    return Join(Block::TemplateValues(), {{"direction", read}});
}

void TagCardBlock::OnStart() {
    // Indexed by the value of Direction, so the order here must follow that enum.
    static const char* const Names[] = {"", "Forward", "Back", "Left", "Right", "Up", "Down"};
    if (Look* look = GetNode().Get<Look>()) look->SetValue("direction", Names[int(m_Direction)]);
}

void TagCardBlock::InitializeProperties() {
    Block::InitializeProperties();
    ShowScanning(false);
}

void TagCardBlock::OnUpdate(float, float) {
    const bool isNear = InInteractiveDistance(LevelGameUtility::HorizontalStep);
    if (Node* wall = GetNode().Find("Wall")) wall->SetActive(isNear);
    if (!isNear) ShowScanning(false);
    // Spends the request, so that one reading starts one scan.
    if (!std::exchange(CodeTagcard, false)) return;
    ShowScanning(true);
    m_Scanning =
        TweenUtility::SingleTweenTo(0.5f, [this] { ShowScanning(false); }).SetTarget(&GetNode(), GetNode().Life());
}

void TagCardBlock::ShowScanning(bool scanning) {
    m_Scanning.Kill();
    if (Look* look = GetNode().Get<Look>()) look->SetValue("scanning", scanning);
}

// Turned by whole quarters the two still aren't exactly opposite.
bool TagCardBlock::Faces(const Node& drone) const {
    // The cosine of the angle between the two: -0.9999 lets them be about 0.8 degrees off
    // opposite.
    return QVector3D::dotProduct(drone.Forward(), GetNode().Forward()) <= -0.9999f;
}
