#pragma once
#include "base/GameEntry.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Tween.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/world/Block.h"

// Cracked ground: it breaks under every drone but one that flips across.
class LandShatteredBlock : public Block {
public:
    void Initialize(Node& drone) override;
    void Shutdown() override;
    void InitializeProperties() override;
    void ResetBlockProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void LandShatteredInteractionAnimation();
    void ShowImpact(bool shown);

    Node* m_GroundImpact = nullptr;
    MoveCommandsFunctionName m_MoveCommands{};
    bool m_Interacting = false;  // it breaks, or the flip that runs leads across it
    Tween m_ImpactTween;
    EventSubscriptions m_Events{GameEntry::Event()};
};

namespace LevelGameUtility {
int GetLandShatteredBlockHashCode(const Node& drone, Direction direction);  // of the one in the next cell; 0: none
}
