#pragma once
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/BlockGroup.h"

#include <QColor>

class StoneDoorBlock;

// A stone slab with a row of marks. A drone that hovers on it lights one after the other; with the last its door opens.
class FlagstoneBlock : public BlockGroup {
public:
    bool Interactive() const override { return InInteractiveDistance(); }
    void OnEditorInitBlockGroup(BlockGroup* centerBlock, BlockGroup* endBlock) override;
    void Initialize(Node& drone) override;
    void ResetBlockProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Forward) keepMoving = true;
    }

protected:
    void Listen(EventSubscriptions& events) override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void UpdateProgress(int loops, float seconds);
    void UpdateProgress(int index);
    void InitProgress();
    void Glow();
    void ActivateDoor(bool activated, float duration);

    QColor m_EmissionDefaultColor = QColor::fromRgbF(0, 0.016f, 0.75f);
    QColor m_EmissionIntersityColor = QColor::fromRgbF(1, 11.6f, 543.75f);
    StoneDoorBlock* m_StoneDoorBlock = nullptr;
    std::vector<Node*> m_Progresses;
    int m_Frequency = 0;  // steps since the last reset
    LevelAnimation m_Steps;
    Tween m_EmissionTween;
};
