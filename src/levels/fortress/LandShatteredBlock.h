#pragma once
#include "engine/frame/Tween.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/world/Block.h"

// Cracked ground: it breaks under every drone but one that flips across.
class LandShatteredBlock : public Block {
public:
    void Initialize(Node& drone) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override;

protected:
    void Listen(EventSubscriptions& events) override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void LandShatteredInteractionAnimation();
    void ShowImpact(bool shown);

    Node* m_GroundImpact = nullptr;
    MoveCommandsFunctionName m_MoveCommands{};
    bool m_Interacting = false;  // it breaks, or the flip that runs leads across it
    Tween m_ImpactTween;
};

namespace LevelGameUtility {
int GetLandShatteredBlockHashCode(const Node& drone, Direction direction);  // of the one in the next cell; 0: none
}
