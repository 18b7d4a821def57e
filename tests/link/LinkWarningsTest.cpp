#include "link/LinkTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum SimulatedDroneState::Sensor;

class LinkWarningsTest : public LinkTest {
protected:
    // The tips that come up until the drone's new state has been reported.
    std::vector<std::string> TipsAfter(const std::function<void()>& change) {
        m_Tips.clear();
        change();
        Pass(1);
        return m_Tips;
    }
};

TEST_F(LinkWarningsTest, WaitsFiveSecondsBeforeItWarnsAboutANewDrone) {
    m_DroneMgr.UpdateMinBattery(true, 20);
    SimulatedDrone& drone = Link(1);
    drone.State().battery = 5;
    m_Tips.clear();
    Pass(3);
    EXPECT_THAT(m_Tips, IsEmpty());
    Pass(2);
    EXPECT_THAT(m_Tips, ElementsAre("90018", "90104"));
    m_DroneMgr.UpdateMinBattery(false, 20);
    EXPECT_THAT(TipsAfter([] {}), ElementsAre("90018"));
}

TEST_F(LinkWarningsTest, KnowsFromTheFirstMomentHowADroneIs) {
    SimulatedDrone& drone = TurnOn(1);
    drone.Lift(100);
    m_DroneMgr.TryConnect(Find(drone));
    ASSERT_TRUE(Until([&] { return IsLinked(drone); }));
    EXPECT_FALSE(m_DroneMgr.IsPilotLowBattery(1));
    Settle();
    EXPECT_THAT(m_Tips, ElementsAre("30239", "90021 SIM0001"));
}

TEST_F(LinkWarningsTest, DoesNotWarnAboutADroneThatNeverSaysHowItIs) {
    SimulatedDrone& drone = TurnOn(1);
    drone.GoSilent();
    m_DroneMgr.TryConnect(Find(drone));
    ASSERT_TRUE(Until([&] { return drone.Linked(); }));
    const auto sayWhichOneItIs = [&] {
        drone.SendBytes(DroneMessage(DroneMessage::Status).Set<quint16>(24, 1).ToFrame(0, 1));
        Settle();
    };
    sayWhichOneItIs();
    EXPECT_FALSE(IsLinked(drone));
    Pass(3);
    sayWhichOneItIs();
    ASSERT_TRUE(IsLinked(drone));
    m_Tips.clear();
    Pass(6);
    EXPECT_THAT(m_Tips, IsEmpty());
}

TEST_F(LinkWarningsTest, WarnsOnceEachTimeThatSomethingGoesWrong) {
    SimulatedDroneState& state = Link(1).State();
    Pass(5);
    const auto none = [] {};
    EXPECT_THAT(TipsAfter([&] { state.sensorsHealthy &= ~(Gyroscope | Accelerometer); }), ElementsAre("90107"));
    EXPECT_THAT(TipsAfter(none), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { state.sensorsHealthy = AllSensors & ~Barometer; }), ElementsAre("90108"));
    EXPECT_THAT(TipsAfter([&] { state.sensorsHealthy = AllSensors; }), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { state.sensorsHealthy &= ~Gyroscope; }), IsEmpty());  // the accelerometer is left
    EXPECT_THAT(TipsAfter([&] { state.sensorsHealthy &= ~Accelerometer; }), ElementsAre("90107"));

    EXPECT_THAT(TipsAfter([&] { state.temperature = 80; }), ElementsAre("90109"));
    EXPECT_THAT(TipsAfter([&] { state.temperature = -5; }), IsEmpty());  // right after the heat
    EXPECT_THAT(TipsAfter([&] { state.temperature = 20; }), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { state.temperature = -1; }), ElementsAre("90110"));

    EXPECT_THAT(TipsAfter([&] { state.storageUsed = state.storage - 512'001; }), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { state.storageUsed = state.storage - 512'000; }), ElementsAre("50113"));
    EXPECT_TRUE(m_DroneMgr.LowMemory());

    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    EXPECT_THAT(TipsAfter([&] { state.temperature = 20; }), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { state.temperature = 90; }), IsEmpty());
}

TEST_F(LinkWarningsTest, WarnsAboutHeightOnlyInTheAir) {
    SimulatedDrone& drone = Link(1);
    Pass(5);
    const auto fly = [&](int status, int altitude, int height) {
        drone.GoSilent();  // and says something else
        // The height first: a frame may come between the two, and would see the drone fly where it stood before.
        drone.SendBytes(
            DroneMessage(DroneMessage::FlightData).Set<qint16>(26, altitude).Set<qint16>(28, height).ToFrame(0, 1) +
            DroneMessage(DroneMessage::Stats)
                .Set<quint16>(34, AllSensors)
                .Set<quint16>(36, AllSensors)
                .Set<quint8>(88, 100)
                .Set<qint8>(93, 20)
                .Set<quint8>(95, status)
                .ToFrame(0, 1));
    };
    EXPECT_THAT(TipsAfter([&] { fly(4, -50, 10); }), IsEmpty());
    EXPECT_THAT(TipsAfter([&] { fly(1, -30, 49); }), ElementsAre("90113"));
    EXPECT_THAT(TipsAfter([&] { fly(1, -31, 50); }), ElementsAre("90112"));
    EXPECT_THAT(TipsAfter([&] { fly(1, -31, 49); }), IsEmpty());  // it only sways
    EXPECT_THAT(TipsAfter([&] { fly(5, 0, 100); }), IsEmpty());
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Program);
    EXPECT_THAT(TipsAfter([&] { fly(5, -31, 49); }), ElementsAre("90113"));
}

TEST_F(LinkWarningsTest, ShowsWhatADroneSays) {
    SimulatedDrone& drone = Link(1);
    Pass(1);
    EXPECT_THAT(TipsAfter([&] { drone.Warn(135, "motor"); }), ElementsAre("90103"));
    EXPECT_THAT(TipsAfter([&] { drone.Warn(136); }), ElementsAre("90101"));
    EXPECT_THAT(TipsAfter([&] { drone.Warn(137); }), ElementsAre("90102"));
    EXPECT_THAT(TipsAfter([&] { drone.Warn(138); }), ElementsAre("90105"));
    EXPECT_THAT(TipsAfter([&] { drone.Warn(139, "step 1"); }), IsEmpty());

    DroneStatusTexts& texts = m_DroneMgr.StatusTexts();
    EXPECT_EQ(texts.StatusTextContent, "step 1");
    EXPECT_FALSE(texts.FlightLogChanged);
    m_DroneMgr.SetDeveloperMode(true);
    TipsAfter([&] { drone.Warn(139, "step 2"); });
    EXPECT_TRUE(texts.FlightLogStringBuilder.endsWith("] step 2"));

    texts.ResetStatusTextContentAndId({135, 136});
    EXPECT_EQ(texts.StatusTextId, 139u);
    texts.ResetStatusTextContentAndId({139});
    EXPECT_EQ(texts.StatusTextId, 0u);
}

}  // namespace
