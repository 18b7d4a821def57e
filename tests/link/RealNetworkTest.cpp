#include "engine/device/Device.h"
#include "JoinedNetworks.h"
#include "link/LinkTest.h"

#ifdef Q_OS_LINUX

namespace {

using namespace std::chrono_literals;

// The application and a drone on two networks that a cable joins, as if they were two machines.
class RealNetworkTest : public LinkTest {
protected:
    ~RealNetworkTest() override {
        RunOn(m_DroneThread, [this] { m_Drone.reset(); });
    }

    void PassForBoth(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            RunOn(m_Network, [this] { m_Interfaces.Set(Device::Current().NetworkInterfaces()); });
            RunOn(m_DroneThread, [this] {
                if (m_Drone) m_Drone->Advance(1s);
            });
            Pass(1);
        }
    }

    NetworkThread m_DroneThread;
    std::optional<SimulatedDrone> m_Drone;
};

TEST_F(RealNetworkTest, LinksADroneThatBroadcastsOnAnotherMachine) {
    if (!JoinNetworks({m_Network, "10.78.0.1/24"}, {m_DroneThread, "10.78.0.2/24"}))
        GTEST_SKIP() << "Needs the right to make network namespaces";
    ASSERT_TRUE(Until([this] {  // the cable takes a moment to carry
        PassForBoth(1);
        return m_DroneMgr.GetLocalIP_Str() == "10.78.0.1";
    }));

    RunOn(m_DroneThread, [this] {
        m_Drone.emplace(SimulatedDroneState{.address = QHostAddress("10.78.0.2"),
                                            .announceTo = QHostAddress("10.78.0.255"),
                                            .announcePort = m_ReceivePort});
        EXPECT_TRUE(m_Drone->TurnOn());
    });
    EXPECT_TRUE(Until([this] { return !m_DroneMgr.NetDeviceDict().empty(); }));
    PassForBoth(4);
    ASSERT_TRUE(Until([this] { return m_DroneMgr.LinkedPlane() != nullptr; }));

    m_DroneMgr.BroadCast_MLStructure(mavlink_console_t{.text = QByteArray("to all")});
    EXPECT_TRUE(Until([this] {
        PassForBoth(1);
        bool isHeard = false;
        RunOn(m_DroneThread, [&] {
            isHeard = m_Drone->TimesHeard(DroneMessage::Console) && m_Drone->TimesHeard(DroneMessage::Heartbeat);
        });
        return isHeard;
    }));

    RunOn(m_Network, [] { RunCommand("ip link set cable down"); });
    PassForBoth(6);
    EXPECT_FALSE(m_DroneMgr.NetworkAlive());
    EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);

    RunOn(m_Network, [] { RunCommand("ip link set cable up"); });
    EXPECT_TRUE(Until([this] {
        PassForBoth(1);
        return m_DroneMgr.LinkedPlane() != nullptr;
    }));
}

}  // namespace
#endif
