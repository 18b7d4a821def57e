#include "link/LinkTest.h"

namespace {

using testing::Pair;

class SettingsSyncTest : public LinkTest {
protected:
    void PassSync() {
        for (int i = 0; i < 8; ++i) {
            m_Clock.Advance(0.1);
            Settle();
        }
    }
};

TEST_F(SettingsSyncTest, GivesANewDroneTheTimeAndTheUsersSettings) {
    m_Setting.SetBool("DroneLaser", true);
    m_Setting.SetInt("LandingSpeedMode", 1);
    SimulatedDrone& drone = Link(1);
    PassSync();

    const auto time = drone.Heard(DroneMessage::ExtendedAnswer);
    ASSERT_TRUE(time);
    EXPECT_EQ(time->GetText(9, 64), "2026.09.01 08:00:00");
    std::vector<std::pair<int, int>> commands;
    for (const HeardCommand& command : drone.Commands())
        commands.emplace_back(int(command.command) & 0xFF, command.type);
    EXPECT_THAT(commands,
                testing::ElementsAre(Pair(25, 0), Pair(22, 0), Pair(23, 0), Pair(7, 2), Pair(4, 5), Pair(55, 0)));
    ASSERT_TRUE(drone.Heard(DroneMessage::GeoPosition));
    const auto parameters = drone.Heard(DroneMessage::FlightCommand);
    EXPECT_EQ(parameters->Get<qint32>(0), 131586);
    EXPECT_EQ(parameters->Get<qint32>(4), 1 << 16 | 256);
}

TEST_F(SettingsSyncTest, EndsQuietlyWithTheLink) {
    SimulatedDrone& drone = Link(1);
    m_DroneMgr.Disconnect(Find(drone));
    PassSync();
    EXPECT_FALSE(drone.Heard(DroneMessage::FlightCommand));
}

}  // namespace
