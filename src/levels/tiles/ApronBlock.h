#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/Block.h"

// The landing apron: who lands here has solved the level.
class ApronBlock : public Block {
public:
    bool Interactive() const override { return InInteractiveDistance(); }
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override;

protected:
    void Listen(EventSubscriptions& events) override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void ApronInteractionAnimation();

    bool m_LandingCommand = false;  // the drone is to land as soon as it is above
    LevelAnimation m_Landing;
};
