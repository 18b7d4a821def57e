/*
 * Starts a tween at the level's current speed, ending the one before.
 */
#include "levels/tiles/LevelAnimation.h"

#include "levels/world/LevelGameUtility.h"

void LevelAnimation::Play(const Tween& tween) {
    m_Tween.Kill();
    m_Tween = tween.SetTimeScale(LevelGameUtility::LevelGameSpeed);
}
