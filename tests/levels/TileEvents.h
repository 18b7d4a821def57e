/*
 * Adds up what tiles report through events, from construction to destruction, so that a test can
 * compare the totals or set them to zero with Forget between two steps.
 */
#pragma once
#include "base/GameEntry.h"
#include "engine/frame/EventSubscriptions.h"
#include "levels/protocol/LevelEvents.h"

// What the tiles say while a test looks on.
struct TileCounts {
    int completed = 0, landed = 0;
    int diamonds = 0, backpacks = 0;                                               // collected
    int saplings = 0, treelets = 0, bigTrees = 0, florescences = 0, fruiters = 0;  // tended
    int electroGuns = 0;                                                           // shot
};

class TileEvents : public TileCounts {
public:
    TileEvents() {
        m_Events.Subscribe(this, &TileEvents::OnComplete);
        m_Events.Subscribe(this, &TileEvents::OnCollect);
    }
    // Assigns to the base part alone, which clears the counts and leaves the subscriptions as they
    // are.
    void Forget() { static_cast<TileCounts&>(*this) = {}; }

private:
    void OnComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
        // Landed needs both flags; a game over away from the apron counts as completed.
        ++(e.GameOver && e.LandOnApronPoint ? landed : completed);
    }
    void OnCollect(const EventSender&, const UpdateCollectItemsEventArgs& e) {
        // Events carry amounts, so a single one can add several or to several counts.
        diamonds += e.DiamondNumber;
        backpacks += e.BackpackNumber;
        saplings += e.SaplingNumber;
        treelets += e.TreeletNumber;
        bigTrees += e.BigTreeNumber;
        florescences += e.FloreScenceNumber;
        fruiters += e.FruiterNumber;
        electroGuns += e.ElectromagneticNumber;
    }
    EventSubscriptions m_Events{GameEntry::Event()};
};
