#pragma once
#include "base/GameEntry.h"
#include "engine/frame/EventSubscriptions.h"
#include "levels/protocol/LevelEvents.h"

// What the tiles say while a test looks on.
class TileEvents {
public:
    TileEvents() {
        m_Events.Subscribe(this, &TileEvents::OnComplete);
        m_Events.Subscribe(this, &TileEvents::OnCollect);
    }
    int completed = 0, landed = 0, diamonds = 0, backpacks = 0;

private:
    void OnComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
        ++(e.GameOver && e.LandOnApronPoint ? landed : completed);
    }
    void OnCollect(const EventSender&, const UpdateCollectItemsEventArgs& e) {
        diamonds += e.DiamondNumber;
        backpacks += e.BackpackNumber;
    }
    EventSubscriptions m_Events{GameEntry::Event()};
};
