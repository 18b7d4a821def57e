#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/Block.h"

// A basket that the drone picks up, carries below itself and puts down on the apron.
class FruitBasketBlock : public Block {
public:
    bool Interactive() const override { return InInteractiveDistance(); }
    void Initialize(Node& drone) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Forward) keepMoving = true;
    }

protected:
    void Listen(EventSubscriptions& events) override;
    std::vector<TemplateValue> TemplateValues() override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void Grab();
    void PutDown();
    void SetGrabbing(bool grabbing);

    float m_ToleranceValue = 0.08f;  // the drone has to be so far above it to take it
    float m_HalfHeight = 0.1f;
    bool m_Grabbing = false;  // the drone carries it
    QQuaternion m_Turned;     // seen from the drone that carries it
    LevelAnimation m_Tween;
};
