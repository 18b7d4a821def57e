#pragma once
#include "engine/frame/Tween.h"
#include "levels/world/BlockGroup.h"

#include <QColor>

class Look;
class Material;

// A stone door behind a wall of wind. Its flagstone opens it; then the drone may pass.
class StoneDoorBlock : public BlockGroup {
public:
    bool Flyable() const override { return m_Activated; }
    void OnEditorInitBlockGroup(BlockGroup* centerBlock, BlockGroup* endBlock) override;
    void Initialize(Node& drone) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction, bool& keepMoving) override { keepMoving = Flyable(); }

    // The door glows in `emissionColor` when it is open.
    void StoneDoorInteractionAnimation(bool activated, float duration, const QColor& defaultColor,
                                       const QColor& emissionColor);

private:
    void SetActivated(bool activated);
    void HideWindWall(float duration, const QColor& emissionColor);
    void InitWindWall(const QColor& defaultColor);
    Material* Body() const;          // none when it can't glow
    Material* Wind(size_t i) const;  // none when it has no tint

    struct WindRenderer {
        Look* look;
        QColor tint;  // as long as the door is closed
    };
    Look* m_MeshRenderer = nullptr;
    std::vector<WindRenderer> m_ParticleSystemRenderers;
    bool m_Activated = false;
    Tween m_ParticleColorSequence;
};
