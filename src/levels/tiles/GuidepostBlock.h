#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/Block.h"

// A guidepost: flies the drone that stands on it to a point, or there in a curve, when the program activates it.
class GuidepostBlock : public Block {
public:
    bool Interactive() const override { return InInteractiveDistance(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;

protected:
    void Listen(EventSubscriptions& events) override;
    std::vector<TemplateValue> TemplateValues() override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void MoveToPoint();
    void MoveByEllipticCurve();
    void StartFlight(const Tween& flight);

    MoveCommandsFunctionName m_MoveCommands = MoveCommandsFunctionName::MoveToPoint;
    bool m_Interacting = false;  // a flight is asked for
    QVector3D m_TargetPosition;  // seen from the drone: right, ahead, up
    bool m_ClockWise = false;
    LevelAnimation m_Flight;
};

namespace LevelGameUtility {
GuidepostBlock* HasNearestGuidepost(const Node& drone);  // the one that the drone is on, if any
}
