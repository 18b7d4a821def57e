#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/Block.h"

// The landing apron: who lands here has solved the level.
class ApronBlock : public Block {
public:
    bool Interactive() const override { return InInteractiveDistance(Position(), 0.02f, true); }
    void Initialize(Node& drone) override;
    void Shutdown() override;
    void InitializeProperties() override;
    void ResetBlockProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void ApronInteractionAnimation();

    bool m_LandingCommand = false;  // the drone is to land as soon as it is above
    EventSubscriptions m_Events{GameEntry::Event()};
    LevelAnimation m_Landing;
};
