#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/Block.h"

// A coloured cube with a bomb in it. It makes way for a drone that shows its colour while it comes near; for any other
// the bomb goes off.
class TweakCubeBlock : public Block {
public:
    void OnStart() override;
    void Initialize(Node& drone) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;
    void ResetBlockProperties() override;

protected:
    void Listen(EventSubscriptions& events) override;
    std::vector<TemplateValue> TemplateValues() override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    bool InRange(float radius) const;
    void LightTweakCubeAnimation();
    void BombExploded(const std::function<void()>& then);
    void LoseDrone();
    void ShowParts(bool bomb, bool exploded, bool smoke);
    void SetInTheWay(bool inTheWay);

    ColorMode m_ColorMode{};
    Node* m_TweakCube = nullptr;
    Node* m_Bomb = nullptr;
    Node* m_Exploded = nullptr;
    Node* m_Smoke = nullptr;
    QVector3D m_TweakCubeOriginScale{1, 1, 1};
    MoveCommandsFunctionName m_MoveCommands{};
    ColorMode m_CurrentDroneColorMode{};
    bool m_InAffectedDistance = false;  // it has reacted since the last reset
    LevelAnimation m_Sequence;
    Tween m_Unlocking;
};
