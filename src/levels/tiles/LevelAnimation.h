#pragma once
#include "base/GameEntry.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Tween.h"
#include "levels/protocol/LevelEvents.h"

// The motion that a tile has started, one at a time. It keeps the speed of the level, also when that changes meanwhile.
class LevelAnimation {
public:
    LevelAnimation() { m_Events.Subscribe(this, &LevelAnimation::OnUpdateLevelGameSpeed); }
    void Play(const Tween& tween);
    void Kill() { m_Tween.Kill(); }

private:
    void OnUpdateLevelGameSpeed(const EventSender&, const UpdateLevelGameSpeedEventArgs& e) {
        m_Tween.SetTimeScale(e.GameSpeed);
    }

    Tween m_Tween;
    EventSubscriptions m_Events{GameEntry::Event()};
};
