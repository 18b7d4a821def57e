#include "programming/real/RealProgramTest.h"
#include "WaitFor.h"

using enum DroneCommand;
using testing::ElementsAre;

namespace {

class RealFlightTest : public RealProgramTest {
protected:
    const SimulatedDroneFlight& m_Flight = m_RealDrone.Flight();
    const OrderedJson m_MetreAhead = {
        {"FuncType", 1010006}, {"Direction", "Forward"}, {"Distance", 100}, {"Speed", 1}, {"SpeedPercent", 50}};
    const OrderedJson m_Land = {{"FuncType", 1010002}};
};

TEST_F(RealFlightTest, FliesTheSameProgramAsTheSimulation) {
    TakeOff();
    EXPECT_NEAR(m_Flight.Height(), 100, 1);
    Run(m_MetreAhead);
    EXPECT_NEAR(m_Flight.X(), 100, 1);
    Run({{"FuncType", 1010007}, {"Angle", 90}, {"Speed", 60}, {"ClockWise", true}});
    Run({{"FuncType", 1010010}, {"Position", "30,50,20"}, {"Speed", 1}, {"SpeedPercent", 50}});
    EXPECT_NEAR(m_Flight.X(), 70, 1) << "30 to the right";
    EXPECT_NEAR(m_Flight.Y(), -50, 1) << "50 ahead";
    EXPECT_NEAR(m_Flight.Height(), 120, 1);
    Run(m_Land);
    EXPECT_FALSE(m_Flight.Airborne());
    EXPECT_THAT(Received(), ElementsAre(1001, 1010001, 1010006, 1010007, 1010010, 1010002));
    EXPECT_EQ(m_Drone.Position(), QVector3D()) << "the one in the scene stays on the ground";
}

TEST_F(RealFlightTest, CurvesToTheSameSideAsInTheScene) {
    TakeOff();
    Run({{"FuncType", 1010007}, {"Angle", 90}, {"Speed", 60}, {"ClockWise", true}});
    const size_t answers = m_Received.size();
    Send({{"FuncType", 1010011}, {"Position", "0,200,0"}, {"Speed", 1}, {"SpeedPercent", 100}, {"ClockWise", true}});
    double toTheLeft = 0;
    EXPECT_TRUE(Until([&] {
        toTheLeft = std::max(toTheLeft, m_Flight.X());
        return m_Received.size() > answers;
    }));
    EXPECT_NEAR(toTheLeft, 50, 1);
    EXPECT_NEAR(m_Flight.Y(), -200, 1);
}

TEST_F(RealFlightTest, ObeysNoBlockThatComesAfterTheEnd) {
    TakeOff();
    Send(m_MetreAhead);
    m_Adapter.EndRun();
    GameEntry::DroneMgr().LinkedManager().Land(FormationCmdMode::Program);
    Send(m_MetreAhead);
    Send({{"FuncType", 1010001}});
    EXPECT_TRUE(Until([&] { return !m_Flight.Airborne(); }));
    EXPECT_EQ(m_RealDrone.TimesHeard(ForwardBack), 0);
    EXPECT_EQ(m_RealDrone.TimesHeard(DroneCommand::TakeOff), 1);

    m_Adapter.PlayOrPauseSimulation();
    m_Adapter.Reset();
    Send({{"FuncType", 1010001}});
    Pass(1);
    EXPECT_EQ(m_RealDrone.TimesHeard(DroneCommand::TakeOff), 1) << "nor after a run in the scene";
}

TEST_F(RealFlightTest, BeginsAgainAfterAPauseInTheScene) {
    m_Adapter.PlayOrPauseSimulation();
    m_Adapter.PlayOrPauseSimulation();
    Send(m_MetreAhead);
    TakeOff();
    EXPECT_EQ(m_RealDrone.TimesHeard(ForwardBack), 0);
    EXPECT_THAT(Received(), ElementsAre(1001, 1009, 1002, 1001, 1010001));
    EXPECT_TRUE(m_Adapter.IsRunRealMachine());
}

TEST_F(RealFlightTest, NeedsADrone) {
    m_RealDrone.TurnOff();
    ASSERT_TRUE(WaitFor([&] {
        m_Application.Frame(0.1);
        return !GameEntry::DroneMgr().LinkedPlane();
    }));
    EXPECT_FALSE(m_Adapter.PlayOnRealMachine());
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90020"));
    EXPECT_FALSE(m_Adapter.IsRunRealMachine());
    EXPECT_THAT(Received(), ElementsAre());
}

TEST_F(RealFlightTest, EndsWithItsDroneAndLeavesTheNextInPeace) {
    int timesLost = 0;
    m_Adapter.onDroneLost.AddListener([&] { ++timesLost; });
    TakeOff();
    Run({{"FuncType", 1010012}, {"LightColor", "255,0,0"}, {"Duration", 1}});
    m_RealDrone.EndLink();
    EXPECT_TRUE(Until([&] { return !m_Adapter.IsRunRealMachine(); }));
    EXPECT_EQ(timesLost, 1);
    m_RealDrone.Link();
    Send(m_MetreAhead);
    Pass(2);
    EXPECT_EQ(m_RealDrone.TimesHeard(ForwardBack), 0);
}

TEST_F(RealFlightTest, CountsATakeOffAsFlightBeforeTheDroneReportsIt) {
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    EXPECT_FALSE(GameEntry::DroneMgr().PilotInFlight());
    Send({{"FuncType", 1010001}});
    m_Application.Frame();
    m_Adapter.EndRun();
    EXPECT_TRUE(GameEntry::DroneMgr().PilotInFlight(false));
    Pass(3);
    EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
}

TEST_F(RealFlightTest, AsksAgainWhenTheDroneRefusesButNotTooOften) {
    constexpr quint8 refused = 240;
    TakeOff();
    m_RealDrone.Answer(ForwardBack, refused);
    Send(m_MetreAhead);
    Pass(2);
    EXPECT_GE(m_RealDrone.TimesHeard(ForwardBack), 2);
    EXPECT_LE(m_RealDrone.TimesHeard(ForwardBack), 11) << "five times a second";
    m_RealDrone.AnswerAsUsual(ForwardBack);
    EXPECT_TRUE(Until([&] { return Received().back() == 1010006; }));
    EXPECT_NEAR(m_Flight.X(), 100, 1);

    Run(m_Land);
    EXPECT_TRUE(Until([] { return !GameEntry::DroneMgr().PilotInFlight(false); }));
    m_RealDrone.Answer(ForwardBack, refused);
    Send(m_MetreAhead);
    EXPECT_TRUE(Until([&] { return !m_Adapter.IsRunRealMachine(); })) << "on the ground it never will";
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90047"));
    EXPECT_EQ(Received().back(), 1002);
}

TEST_F(RealFlightTest, TellsWhyABlockWasNotFlown) {
    TakeOff();
    const struct {
        OrderedJson block;
        DroneCommand command;
        quint8 result;
        QString tip;
    } cases[] = {{m_MetreAhead, ForwardBack, 241, Text("90037")},
                 {{{"FuncType", 1010008}}, Flip, 242, Text("90038", 30)},
                 {m_MetreAhead, ForwardBack, 242, Text("90038", 1)}};
    for (const auto& [block, command, result, tip] : cases) {
        m_RealDrone.Answer(command, result);
        Run(block);
        m_Application.Frame();
        EXPECT_EQ(Tip(), tip);
    }
}

TEST_F(RealFlightTest, LandsOnACodeInSteps) {
    m_RealDrone.State().surroundings.code = SimulatedSurroundings::Mark{.number = 5};
    TakeOff();
    Run({{"FuncType", 1010006}, {"Direction", "Up"}, {"Distance", 50}, {"Speed", 1}, {"SpeedPercent", 50}});
    Send({{"FuncType", 1010015}, {"TrackingTargetType", 5}, {"Radius", 12}});
    EXPECT_TRUE(Until([&] { return m_RealDrone.TimesHeard(DroneMessage::QrSearch) == 1; }));
    const LogCapture log;
    m_RealDrone.Acknowledge(SetLight, 255);  // late, and no news of the landing
    EXPECT_TRUE(WaitFor([&] {
        m_Application.Frame(0.001);
        return log.Contains(LogLevel::Info, "formation_ack:cmd=26");
    }));
    EXPECT_EQ(m_RealDrone.TimesHeard(UpDown), 1);
    EXPECT_TRUE(Until([&] { return m_RealDrone.TimesHeard(DroneMessage::QrSearch) == 2; }));
    EXPECT_NEAR(m_Flight.Height(), 80, 1);
    EXPECT_EQ(m_RealDrone.TimesHeard(DroneCommand::Land), 0);
    EXPECT_TRUE(Until([&] { return Received().back() == 1010015; }));
    EXPECT_FALSE(m_Flight.Airborne());
}

}  // namespace
