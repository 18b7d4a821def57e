/*
 * Counts the thing before its animation starts, then draws it to the drone, whose position is read
 * anew at each step.
 */
#include "levels/tiles/StockBlocks.h"

Tween StockBlock::CollectionAnimation() {
    ++m_Stock;
    const Tween follow = Tween::Value(0.f, 1.f, StepSeconds, [this](float part) {
        GetNode().SetPosition(Mix(m_Origin.position, m_Drone->Position(), part));
    });
    const Tween animation = Sequence::Create().Append(Swell()).Append(Shrink()).Join(follow);
    m_Animation.Play(animation);
    return animation;
}
