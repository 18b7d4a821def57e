#pragma once
#include "levels/farm/FruitTreeBlockGroup.h"
#include "levels/tiles/LevelAnimation.h"

// A fruit tree that wants one thing done. Who weeds it or drives off its worms circles it; water, manure and the
// harvest take a drone that hovers beside it.
class FruitTreeBlock : public FruitTreeBlockGroup {
public:
    MoveCommandsFunctionName MoveCommand() const;
    void Initialize(Node& drone) override;
    void Shutdown() override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Down) keepMoving = false;
    }

protected:
    void Listen(EventSubscriptions& events) override;
    std::vector<TemplateValue> TemplateValues() override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void OnUpdateLevelGameSpeed(const EventSender& sender, const UpdateLevelGameSpeedEventArgs& e);
    void OnInterruptCommand(const EventSender& sender, const InterruptCommandEventArgs& e);
    bool IsHelp(const EmbedCommandEventArgs& e) const;
    float RotateAroundPoint(float radius, bool clockWise);
    void PlayPropTween(float duration);
    void BeTended();
    void ShowNeed();
    void SetPropSpeed(float speed);
    bool HasParts() const { return m_Canvas && m_BubbleGroup && m_PropGroup && m_EffectGroup; }

    LevelEmbedCommandsFunctionName m_EmbedCommands = LevelEmbedCommandsFunctionName::Weeding;  // what it wants
    Node* m_Canvas = nullptr;       // what hangs above the tree:
    Node* m_BubbleGroup = nullptr;  // what it wants
    Node* m_PropGroup = nullptr;    // the tool that is at work
    Node* m_EffectGroup = nullptr;  // what is wrong with it
    LevelAnimation m_PropTween;
    LevelAnimation m_Circle;
    Tween m_BubbleTween;
};

namespace LevelGameUtility {
// The middle of the group of trees that is to act: one within reach that is tended by this command and isn't yet. None
// if there is none. `radius` counts for circles.
const Node* HasNearestFruitTree(const Node& drone, int radius, MoveCommandsFunctionName moveCommand);
}  // namespace LevelGameUtility
