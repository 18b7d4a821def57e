#include "peers/battle/SimulatedBattlefield.h"

#include <gtest/gtest.h>

// Simulated drones shoot at each other. None of them needs a network for it.
class SimulatedBattlefieldTest : public testing::Test {
protected:
    SimulatedBattlefieldTest() {
        for (quint16 id = 1; id <= 3; ++id) m_Drones.emplace_back(SimulatedDroneState{.id = id, .receivesLaser = true});
        m_Battlefield.emplace(m_Drones);
        m_Battlefield->OnHit = [this](SimulatedDrone& attacker, SimulatedDrone& victim) {
            m_Hits.push_back(attacker.State().serial + " hits " + victim.State().serial);
        };
    }
    // Whom the first drone hits.
    QByteArray Shoot() {
        m_Hits.clear();
        m_Drones[0].OnShot();
        return m_Hits.empty() ? "nobody" : m_Hits.front().mid(13);
    }

    std::deque<SimulatedDrone> m_Drones;
    std::optional<SimulatedBattlefield> m_Battlefield;
    std::vector<QByteArray> m_Hits;
};

TEST_F(SimulatedBattlefieldTest, PlayersStandFaceToFaceAndSeeEachOther) {
    m_Battlefield->LineUp();
    EXPECT_EQ(Shoot(), "SIM0002");
    m_Drones[1].OnShot();
    EXPECT_EQ(m_Hits.back(), "SIM0002 hits SIM0001");
    const auto seen = m_Drones[0].State().othersInSight();
    ASSERT_EQ(seen.size(), 2u);
    EXPECT_EQ(seen[0].pose.x, 3);
    EXPECT_EQ(seen[0].pose.heading, 180);
}

TEST_F(SimulatedBattlefieldTest, HitsTheNearestOneNearTheCamerasAxisIfItsReceiverIsOn) {
    m_Drones[1].Carry(300, 50);  // 9.5 degrees aside
    m_Drones[2].Carry(400, 0);
    EXPECT_EQ(Shoot(), "SIM0002");
    m_Drones[1].State().receivesLaser = false;
    EXPECT_EQ(Shoot(), "nobody");
    m_Drones[1].Carry(300, 56);  // 10.6 degrees
    EXPECT_EQ(Shoot(), "SIM0003");
    m_Drones[0].State().cameraTilt = -15;
    EXPECT_EQ(Shoot(), "nobody");
    m_Drones[0].State().cameraTilt = 0;
    m_Drones[0].Face(180);
    EXPECT_EQ(Shoot(), "nobody") << "behind it";
}
