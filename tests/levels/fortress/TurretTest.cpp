/*
 * Checks the duel between the drone and a turret: the turret charges while a flying drone is in
 * its line, shoots, and is destroyed by one hit of the drone's laser. The tests place the drone
 * directly, so that time in the line is measured without a flight. A hit and a loss are two
 * moments: DroneDestroy() turns true first, and the loss is counted after the fall.
 */
#include "levels/fortress/DroneLaser.h"
#include "levels/fortress/Electromagnetic_Laser.h"
#include "levels/fortress/FortressTest.h"

namespace {

// A turret four cells ahead of the start, which looks back at it.
class TurretTest : public FortressTest {
protected:
    TurretTest() {
        // Turned half round about the vertical axis, it looks back along the row to the start.
        m_Turret.SetRotation(QQuaternion::fromEulerAngles(0, 180, 0));
        Begin();
    }
    Electromagnetic_Laser& Gun() const { return *m_Turret.Get<Electromagnetic_Laser>(); }
    void Shoot() { Run({.FuncType = EmitLaser}); }

    Node& m_Turret = PutShipped("ElectromagneticGun", 0, 4);
};

TEST_F(TurretTest, WhoStaysInFrontOfItIsShot) {
    const struct {
        float speed;
        // Until the shot leaves, more or less. Double speed saves only about half a second, so
        // these times are not simply divided by the speed.
        double seconds;
    } cases[] = {{1, 3.4}, {1.5f, 3.17}, {2, 2.89}};
    for (const auto& [speed, seconds] : cases) {
        SetGameSpeed(speed);
        TakeOff();
        m_Drone.Place(Cell(-1, 2, 0.2f), {});
        m_Application.Frames(1);
        EXPECT_EQ(Gun().Charge(), 0) << "beside its line";

        // Drops the answer to the take-off, so that the list below holds nothing but the stop that
        // follows the hit.
        m_Received.clear();
        m_Drone.Place(Cell(0, 2, 0.2f), {});
        const double start = m_Application.clock.Seconds();
        const auto& laser = *m_Drone.Get<DroneLaser>();
        ASSERT_TRUE(Until([&] { return laser.DroneDestroy(); }));
        EXPECT_NEAR(m_Application.clock.Seconds() - start, seconds + 0.15, 0.1) << "charged, and on its way";
        m_Application.Frames(0.2);
        EXPECT_EQ(Received(), std::vector{int(FunctionReturnType::StopCommand)});
        EXPECT_EQ(m_Lost, 0) << "it still falls";
        // Counted from 0.2 seconds after the hit, so the whole fall takes about two seconds.
        EXPECT_NEAR(UntilLost(), 1.8, 0.1);
        EXPECT_TRUE(m_Drone.Find("CrashSmoke")->Active());
        EXPECT_FALSE(Gun().IsWorking()) << "the run is over";

        Replay();
        EXPECT_TRUE(Gun().IsWorking());
        EXPECT_FALSE(laser.DroneDestroy() || m_Drone.Find("CrashSmoke")->Active());
    }
}

TEST_F(TurretTest, ItsShotReachesDronesAtAnyHeight) {
    for (const float height : {0.2f, 0.8f, 1.4f}) {
        SCOPED_TRACE(height);
        TakeOff();
        m_Drone.Place(Cell(0, 1, height), {});
        // Charging, the flight of the shot and the fall take about 5.6 seconds together at normal
        // speed.
        EXPECT_LT(UntilLost(), 6);
        Replay();
    }
}

TEST_F(TurretTest, WhoLeavesItsLineIsSafe) {
    TakeOff();
    m_Drone.Place(Cell(0, 0, 0.2f), {});
    // Waits until a shot is on its way, so that leaving the line now shows that it misses and
    // disappears.
    Until([&] { return m_Turret.Find("Pivot/Barrel/Shot")->Active(); });
    m_Drone.Place(Cell(1, 0, 0.2f), {});
    m_Application.Frames(1);
    EXPECT_FALSE(m_Turret.Find("Pivot/Barrel/Shot")->Active());
    m_Drone.Place(Cell(0, 0, 0.15f), {});
    m_Application.Frames(1);
    EXPECT_EQ(Gun().Charge(), 0) << "so low a drone doesn't fly";
    m_Drone.Place(Cell(0, 0, 0.2f), {});
    m_Application.Frames(1.7);
    // Half a charge after 1.7 seconds fits the 3.4 seconds of a full one and shows that nothing
    // was left from before.
    EXPECT_NEAR(Gun().Charge(), 0.5, 0.05) << "it begins anew";
    EXPECT_EQ(m_Lost, 0);
}

TEST_F(TurretTest, ASecondShotFliesOnWhenTheDroneIsLost) {
    // The manager is shut down and initialised again so that the second turret takes part. It is
    // three cells from the drone, the first one four, so its shot hits while the other is still
    // flying.
    m_Manager.Shutdown();
    PutShipped("ElectromagneticGun", 3, 0).SetRotation(QQuaternion::fromEulerAngles(0, -90, 0));  // it is nearer
    m_Manager.Initialize(m_Drone);
    TakeOff();
    const Node& shot = *m_Turret.Find("Pivot/Barrel/Shot");
    ASSERT_TRUE(Until([&] { return m_Drone.Get<DroneLaser>()->DroneDestroy(); }));
    ASSERT_TRUE(shot.Active());
    // Long enough for the second shot to end, but shorter than the fall.
    m_Application.Frames(1.1);
    EXPECT_EQ(m_Lost, 0) << "the drone still falls";
    EXPECT_FALSE(shot.Active());
}

TEST_F(TurretTest, OneHitDestroysIt) {
    for (int run = 1; run <= 2; ++run) {
        TakeOff();
        Shoot();
        Shoot();
        // The count isn't cleared by a replay, so it equals the number of the run. The second shot
        // must not raise it.
        EXPECT_TRUE(Until([&] { return m_Turrets == run; }));
        m_Application.Frames(4);
        EXPECT_EQ(m_Turrets, run) << "once";
        EXPECT_FALSE(Gun().IsWorking());
        EXPECT_TRUE(m_Turret.Find("CrashSmoke")->Active());
        EXPECT_EQ(m_Lost, 0) << "it shoots no more";
        Replay();
        EXPECT_FALSE(m_Turret.Find("CrashSmoke")->Active());
    }
}

TEST_F(TurretTest, EvenASlowComputerMissesNoShot) {
    TakeOff();
    m_Drone.Place(Cell(0, 3, 0.2f), {});
    Send({.FuncType = EmitLaser});
    // Ten frames of a quarter of a second: a shot takes big steps here and must not pass over the
    // turret in the next cell between two of them.
    for (int frame = 0; frame < 10; ++frame) m_Application.Frame(0.25);
    EXPECT_EQ(m_Turrets, 1);
}

TEST_F(TurretTest, AScanIsSeenForAMoment) {
    const Node& light = *m_Drone.Find("Scan");
    for (const float speed : {1.f, 2.f}) {
        SetGameSpeed(speed);
        TakeOff();
        Send({.FuncType = MoveCommandsFunctionName::TagCard, .Direction = "Left"});
        ASSERT_TRUE(Until([&] { return light.Active(); }));
        const double start = m_Application.clock.Seconds();
        Until([&] { return !light.Active(); });
        // The light follows the game speed: 0.3 seconds at speed 1, 0.15 at speed 2.
        EXPECT_NEAR(m_Application.clock.Seconds() - start, 0.3 / speed, 0.04);
        Replay();
    }
}

}  // namespace
