#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/BlockGroup.h"

// Base of tiles that take the drone along as soon as it is above them. Then it flies on as far as its command wanted.
class PushingBlock : public BlockGroup {
public:
    using BlockGroup::OnUpdate;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override;

protected:
    void Listen(EventSubscriptions& events) override;
    virtual void InteractionAnimation() = 0;  // begins if the drone is where the tile acts
    virtual void OnCommand(const LevelFunctionData& command) { (void)command; }

    // However far it has come since the last frame.
    bool HasReached(const QVector3D& cell) const;
    void FireDroneMoveStepsEventArgs();

    MoveCommandsFunctionName m_MoveCommands{};  // of the drone
    Direction m_Direction = Direction::Forward;
    int m_Steps = 0;             // that remain of its command
    bool m_Interacting = false;  // the tile moves the drone
    LevelAnimation m_Tween;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void OnUpdateLevelSteps(const EventSender&, const UpdateLevelStepsEventArgs& e) { m_Steps = e.Steps; }

    std::optional<QVector3D> m_DroneBefore;  // in the last frame
};
