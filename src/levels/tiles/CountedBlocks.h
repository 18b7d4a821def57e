#pragma once
#include "levels/tiles/CollectibleBlock.h"

#include <QPointF>

// A thing that the level asks for: it flies in an arc to its counter on the screen, whatever the speed of the level.
class CountedBlock : public CollectibleBlock {
public:
    void InitializeProperties() override;

protected:
    void ArcuteMove(const QPointF& counter);  // a frame further

private:
    float m_Delta = 0;  // seconds on the way
};

class DiamondBlock : public CountedBlock {
protected:
    Tween CollectionAnimation() override;
    void OnCollected() override { FireUpdateCollectItemsEventArgs(&UpdateCollectItemsEventArgs::DiamondNumber); }
};

class BackpackBlock : public CountedBlock {
protected:
    Tween CollectionAnimation() override;
    void OnCollected() override { FireUpdateCollectItemsEventArgs(&UpdateCollectItemsEventArgs::BackpackNumber); }
};
