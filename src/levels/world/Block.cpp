/*
 * Holds what tiles have in common: values from a template, a remembered place on the map, a
 * subscription list and questions about where the drone is. Initialize must come before whatever
 * uses the drone or the origin. Resetting returns the tile to its starting state and place, and
 * Shutdown does the same before it drops the subscriptions. Results leave the tile as events.
 */
#include "levels/world/Block.h"

#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/EventPool.h"
#include "levels/world/LevelGameUtility.h"

Block::Block() : m_Events(GameEntry::Event()) {}

std::vector<TemplateValue> Block::TemplateValues() {
    return {{"flyable", &m_Flyable},
            {"minInteractionHeight", &m_MinInteractionHeight},
            {"maxInteractionHeight", &m_MaxInteractionHeight}};
}

// Derived tiles append their own values to those of their base, so the inherited ones come first.
std::vector<TemplateValue> Block::Join(std::vector<TemplateValue> inherited, std::initializer_list<TemplateValue> own) {
    inherited.insert(inherited.end(), own);
    return inherited;
}

void Block::Initialize(Node& drone) {
    m_Drone = drone;
    // The pose is taken before the virtual call below, so nothing a derived tile does there can
    // alter the place it returns to.
    m_Origin = GetNode().WorldPose();
    // SetLocalScale puts this back on a reset, so the local scale has to be stored.
    m_Origin.scale = GetNode().LocalScale();
    InitializeProperties();
    Listen(m_Events);
}

void Block::Shutdown() {
    ResetBlockProperties();
    m_Events.Clear();
}

// It must not touch the drone on its way back.
void Block::ResetBlockProperties() {
    InitializeProperties();
    GetNode().Place(m_Origin.position, m_Origin.rotation);
    GetNode().SetLocalScale(m_Origin.scale);
}

void Block::FireInteractiveCompleteEventArgs(bool gameOver, bool landOnApronPoint) const {
    GameEntry::Event().Fire(this, std::make_unique<InteractiveCompleteEventArgs>(gameOver, landOnApronPoint));
}

// The member pointer selects which counter of the event gets the number.
void Block::FireUpdateCollectItemsEventArgs(int UpdateCollectItemsEventArgs::*things, int number) const {
    auto collected = std::make_unique<UpdateCollectItemsEventArgs>();
    (*collected).*things = number;
    GameEntry::Event().Fire(this, std::move(collected));
}

bool Block::InInteractiveDistance(float distance) const {
    const QVector3D way = m_Drone->Position() - Position();
    // Height is left out: a drone 5 above the middle of the tile is at distance 0.
    return QVector2D(way.x(), way.z()).length() <= distance;
}

bool Block::Facing(const Node& block, Direction direction) const {
    using namespace LevelGameUtility;
    const QVector3D step = GetDirection(*m_Drone, direction) * HorizontalStep;
    // This offset moves the start of the probe from ProbeOrigin to the position of the drone
    // itself.
    const QVector3D toDrone = m_Drone->Position() - ProbeOrigin(*m_Drone);
    const auto beside = Probe(*m_Drone, toDrone, step, HorizontalStep);
    const auto below = ProbeDown(*m_Drone, step);
    if (!beside && !below) {
        Log::Info(
            Format("无人机向前和向前下方进行射线检测, 检测结果为空值!{0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
        return false;
    }
    // What is beside the drone hides what lies below: a tile under another one there does not
    // count as faced.
    return (beside ? beside : below)->node == &block;
}
