#include "levels/commands/LevelProgramTest.h"
#include "levels/wind/TeleportPointBlock.h"

namespace {

class WindTest : public LevelProgramTest {
protected:
    // Two points, the first of which leads to the second.
    void PutTeleport(const QVector3D& from, const QVector3D& to, const char* color) {
        for (const bool isEnd : {false, true}) {
            Node& node = PutShipped("TeleportPoint", 0, 0);
            node.SetPosition(isEnd ? to : from);
            if (isEnd) node.SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
            const char* type = isEnd ? "EndPoint" : "StartPoint";
            node.Get<TeleportPointBlock>()->Read({{"groupId", 1}, {"interactionType", type}, {"colorMode", color}});
        }
    }
    void Restart() {
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        m_Manager.ResetBlocksProperties();
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
        TakeOff();
    }
};

// The flow blows over the third and fourth cell into the fifth.
TEST_F(WindTest, AnAirFlowCarriesTheDroneAndLetsItFlyOn) {
    PutShipped("AirFlow", 0, 2);
    Begin();
    const struct {
        const char* name;
        float speed, start;
        LevelFunctionData move;
        QVector3D end;
        double seconds;  // of flights and pushes; settling takes the same at any speed
    } cases[] = {
        {"along", 1, 0, {.Distance = 4}, Cell(0, 6, 0.2f), 2 + 2 + 2},
        {"along, twice as fast", 2, 0, {.Distance = 4}, Cell(0, 6, 0.2f), 3},
        {"up to it", 1, 0, {.Distance = 2}, Cell(0, 4, 0.2f), 2 + 2},
        {"from the side into its second cell",
         1,
         3,
         {.Direction = "Right", .Distance = 2},
         Cell(1, 4, 0.2f),
         1 + 1 + 1},
    };
    for (const auto& [name, speed, start, command, end, seconds] : cases) {
        SCOPED_TRACE(name);
        Restart();
        SetGameSpeed(speed);
        if (start > 0) m_Drone.Place(Cell(-1, start, 0.2f), {});
        LevelFunctionData move = command;
        move.FuncType = HorizontalMovement;
        EXPECT_NEAR(Run(move), seconds + 0.6, 0.25);
        EXPECT_TRUE(IsAt(end)) << Place();
    }
    SetGameSpeed(1);
    Restart();
    Run({.FuncType = VerticalMovement, .Direction = "Up", .Distance = 2});
    Run({.FuncType = HorizontalMovement, .Distance = 3});
    EXPECT_TRUE(IsAt(Cell(0, 3, 0.8f))) << "above the wind: " << Place();
}

TEST_F(WindTest, ALightBeforeAMoveLeavesItAsItIs) {
    PutShipped("AirFlow", 0, 2);
    Begin();
    Restart();
    Run({.FuncType = UpdateDroneLightEffect, .Duration = 3, .ColorMode = "RedColor", .LightEffectMode = "LightOn"});
    Run({.FuncType = HorizontalMovement, .Distance = 4});
    EXPECT_TRUE(IsAt(Cell(0, 6, 0.2f))) << Place();
}

TEST_F(WindTest, ASlowComputerFliesThroughNoWind) {
    PutShipped("AirFlow", 0, 2);
    PutShipped("WindTunnel", 2, 4);
    Begin();
    SetGameSpeed(2);
    for (const double frame : {0.02, 0.09, 0.1, 0.17}) {
        SCOPED_TRACE(frame);
        Restart();
        const auto fly = [&](const LevelFunctionData& move) {
            const size_t answers = m_Received.size();
            Send(move);
            for (int i = 0; i < 1000 && m_Received.size() == answers; ++i) m_Application.Frame(frame);
        };
        fly({.FuncType = HorizontalMovement, .Distance = 2});
        EXPECT_TRUE(IsAt(Cell(0, 4, 0.2f))) << Place();
        fly({.FuncType = HorizontalMovement, .Direction = "Right", .Distance = 3});
        EXPECT_TRUE(IsAt(Cell(3, 4, 1.1f))) << Place();
    }
}

TEST_F(WindTest, AWindTunnelLiftsTheDroneOntoTheCliff) {
    PutShipped("WindTunnel", 0, 2);
    for (const float height : {0.3f, 0.6f, 0.9f}) PutShipped("LandPedestal", 0, 3).SetPosition(Cell(0, 3, height));
    Begin();
    for (const bool flips : {false, true}) {
        Restart();
        if (flips) {
            Run({.FuncType = Flip, .Direction = "Forward"});
            EXPECT_TRUE(IsAt(Cell(0, 2, 1.1f))) << Place();
            EXPECT_TRUE(LooksTo({0, 0, 1})) << "upright again: " << Place();
        } else {
            EXPECT_NEAR(Run({.FuncType = HorizontalMovement, .Distance = 3}), 2 + 1.8 + 1 + 0.6, 0.25);
            EXPECT_TRUE(IsAt(Cell(0, 3, 1.1f))) << Place();
        }
    }
}

TEST_F(WindTest, ATeleportPointObeysItsColour) {
    PutTeleport(Cell(0, 2), Cell(-2, 4), "RedColor");
    Begin();
    using enum LevelEmbedCommandsFunctionName;
    const auto fly = [&](const char* color, float steps) {
        Run({.FuncType = HorizontalMovement,
             .Distance = steps,
             .EmbedId = *color ? UpdateDroneLightEffect : None,
             .ColorMode = color,
             .LightEffectMode = "LightOn"});
    };
    Restart();
    fly("", 3);
    EXPECT_TRUE(IsAt(Cell(0, 3, 0.2f))) << Place();
    Restart();
    fly("BlueColor", 2);
    EXPECT_TRUE(IsAt(Cell(0, 2, 0.2f))) << Place();
    Run({.FuncType = Hovering,
         .Duration = 3,
         .EmbedId = UpdateDroneLightEffect,
         .ColorMode = "RedColor",
         .LightEffectMode = "LightOn"});
    EXPECT_TRUE(IsAt(Cell(-2, 4, 0.2f))) << Place();
    EXPECT_TRUE(LooksTo({1, 0, 0})) << Place();
    EXPECT_EQ(m_Drone.LocalScale(), QVector3D(1.8f, 1.8f, 1.8f));
    fly("RedColor", 0);
    EXPECT_TRUE(IsAt(Cell(-2, 4, 0.2f))) << "the end keeps the drone: " << Place();

    Restart();
    fly("RedColor", 4);
    EXPECT_TRUE(IsAt(Cell(0, 4, 0.2f))) << "two steps remained, to where the end looks: " << Place();
}

TEST_F(WindTest, AFlipOntoATeleportPointEndsAsHighAsItBegan) {
    const struct { float end, height; } cases[] = {{0.15f, 0.2f}, {0.3f, 0.5f}};
    for (const auto& [end, height] : cases) {
        PutTeleport(Cell(0, 2), Cell(-2, 4, end), "None");
        Begin();
        Restart();
        Run({.FuncType = Flip, .Direction = "Forward"});
        EXPECT_TRUE(IsAt(Cell(-2, 4, height))) << Place();
        EXPECT_TRUE(LooksTo({1, 0, 0})) << Place();
        m_Adapter.Shutdown();
        m_Manager.Shutdown();
        for (TeleportPointBlock* point : m_Map.GetAllInChildren<TeleportPointBlock>()) point->GetNode().Destroy();
    }
}

TEST_F(WindTest, AReplayEndsEveryPush) {
    PutShipped("AirFlow", 0, 1);
    PutTeleport(Cell(-1, 0), Cell(-2, 4), "None");
    Begin();
    for (const char* direction : {"Forward", "Left"}) {
        Restart();
        Send({.FuncType = HorizontalMovement, .Direction = direction, .Distance = 1});
        m_Application.Frames(1.15);
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        m_Manager.ResetBlocksProperties();
        m_Received.clear();
        m_Application.Frames(5);
        EXPECT_TRUE(IsAt({})) << direction << Place();
        EXPECT_EQ(m_Drone.LocalScale(), QVector3D(1.8f, 1.8f, 1.8f)) << direction;
        EXPECT_EQ(m_Received.size(), 1u) << "only the request to stop";
    }
}

}  // namespace
