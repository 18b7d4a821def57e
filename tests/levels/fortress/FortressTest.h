/*
 * Gives the fortress tests their common ground: tiles with chosen values, flights with or without
 * a light, a replay, and counts of lost drones and hit turrets. The counts come from game events
 * and not from answers to the page, so a test can tell a block that ended from a run that was
 * lost.
 */
#pragma once
#include "levels/commands/LevelProgramTest.h"
#include "levels/world/Block.h"

// A small program of blocks against the tiles of the fortress, as they are shipped.
class FortressTest : public LevelProgramTest {
protected:
    FortressTest() {
        m_Results.Subscribe(this, &FortressTest::OnResult);
        m_Results.Subscribe(this, &FortressTest::OnCollected);
    }
    Node& PutWith(const char* tile, float x, float z, const OrderedJson& values) {
        Node& node = PutShipped(tile, x, z);
        // The values are read into the block after the shipped tile has been made, so they replace
        // its own, such as a group or a colour.
        node.Get<Block>()->Read(values);
        return node;
    }
    void Replay() {
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        m_Application.Frame();
        m_Manager.ResetBlocksProperties();
        // Cleared after the old run has ended, so its loss isn't counted in the next one.
        // m_Turrets goes on counting over replays.
        m_Lost = 0;
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
    }
    void Ahead(float steps, const QString& color = {}) {
        Run({.FuncType = HorizontalMovement,
             .Distance = steps,
             .EmbedId = color.isEmpty() ? LevelEmbedCommandsFunctionName::None : Shining,
             .ColorMode = color,
             .LightEffectMode = color.isEmpty() ? "" : "LightOn"});
    }
    // Returns zero at once if a loss has already been counted, so call Replay() between two
    // losses.
    double UntilLost() {
        const double start = m_Application.clock.Seconds();
        EXPECT_TRUE(Until([&] { return m_Lost > 0; }));
        return m_Application.clock.Seconds() - start;
    }

    static constexpr auto Shining = LevelEmbedCommandsFunctionName::UpdateDroneLightEffect;
    static constexpr auto ActivateStoneGate = LevelEmbedCommandsFunctionName::ActivateStoneGate;
    int m_Lost = 0;
    int m_Turrets = 0;  // that were counted

private:
    void OnResult(const EventSender&, const InteractiveCompleteEventArgs& e) {
        // A landing on the apron doesn't count as a loss, even if it ends the game.
        m_Lost += e.GameOver && !e.LandOnApronPoint;
    }
    void OnCollected(const EventSender&, const UpdateCollectItemsEventArgs& e) { m_Turrets += e.ElectromagneticNumber; }
    EventSubscriptions m_Results{GameEntry::Event()};
};
