#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Node.h"
#include "engine/scene/Ref.h"
#include "engine/scene/TemplateValues.h"
#include "levels/protocol/LevelEvents.h"

// A tile of a level's map: the base of all. Some are only there to be flown over or to stand in the way, others act on
// the drone. Those of the ground are never initialized; they answer questions all the same.
class Block : public Behaviour {
public:
    Block();
    void Read(const OrderedJson& values) final { ReadValues(values, TemplateValues()); }

    virtual bool Flyable() const { return m_Flyable; }  // whether the drone may fly over it
    virtual bool Interactive() const { return true; }   // whether the drone is where the tile can act

    virtual void Initialize(Node& drone);
    using Behaviour::OnUpdate;
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {
        (void)elapseSeconds, (void)realElapseSeconds;
    }
    virtual void Shutdown();

    virtual void InitializeProperties() { m_InteractComplete = false; }  // the state in which each run finds it
    virtual void ResetBlockProperties();                                 // back to that, and to its place

    // The drone is about to fly into the tile, or is above it (Down). `keepMoving` says whether it may go on.
    virtual void UpdateInteractionPerformance(Direction direction, bool& keepMoving) {
        (void)direction;
        keepMoving = false;
    }

    QVector3D Position() const { return GetNode().Position(); }
    bool InteractComplete() const { return m_InteractComplete; }
    float MinInteractionHeight() const { return Position().y() + m_MinInteractionHeight; }
    float MaxInteractionHeight() const { return Position().y() + m_MaxInteractionHeight; }
    float DroneHeight() const { return m_Drone->Position().y(); }

protected:
    virtual void Listen(EventSubscriptions& events) { (void)events; }  // to what it has to hear until its shutdown
    virtual std::vector<TemplateValue> TemplateValues();               // what a template can set
    static std::vector<TemplateValue> Join(std::vector<TemplateValue> inherited,
                                           std::initializer_list<TemplateValue> own);

    void FireInteractiveCompleteEventArgs(bool gameOver, bool landOnApronPoint) const;
    void FireUpdateCollectItemsEventArgs(int UpdateCollectItemsEventArgs::*things, int number = 1) const;

    bool InInteractiveDistance(float distance = 0.02f) const;   // of the drone, at whatever height
    bool Facing(const Node& block, Direction direction) const;  // whether it lies next to the drone on that side

    Ref<Node> m_Drone;
    Pose m_Origin;  // where the tile stands on the map, with its own scale
    bool m_InteractComplete = false;

private:
    bool m_Flyable = false;
    float m_MinInteractionHeight = 0;  // above the tile
    float m_MaxInteractionHeight = 0;
    EventSubscriptions m_Events;
};
