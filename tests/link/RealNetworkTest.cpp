#include "engine/device/Device.h"
#include "link/LinkTest.h"

#ifdef Q_OS_LINUX
#include <sched.h>
#include <unistd.h>
#include <QThread>

namespace {

using namespace std::chrono_literals;

// The application and a drone on two networks that a cable joins, as if they were two machines.
class RealNetworkTest : public LinkTest {
protected:
    ~RealNetworkTest() override {
        On(m_DroneThread, [this] { m_Drone.reset(); });
    }

    bool JoinNetworks() {
        int droneThread = 0;
        bool isJoined = false;
        On(m_DroneThread, [&] { droneThread = unshare(CLONE_NEWNET) ? 0 : gettid(); });
        On(m_Network, [&] {
            const QString cable = QString("ip link add name app type veth peer name drone netns %1").arg(droneThread);
            isJoined = droneThread && unshare(CLONE_NEWNET) == 0 && Run(cable) &&
                       Run("ip address add 10.78.0.1/24 brd + dev app") && Run("ip link set app up");
        });
        On(m_DroneThread, [&] {
            isJoined = isJoined && Run("ip address add 10.78.0.2/24 brd + dev drone") && Run("ip link set drone up");
        });
        return isJoined;
    }

    // Runs work on a thread and waits for it.
    static void On(NetworkThread& thread, const std::function<void()>& work) {
        std::binary_semaphore isDone(0);
        thread.Post([&] {
            work();
            isDone.release();
        });
        isDone.acquire();
    }
    static bool Run(const QString& command) { return std::system(qPrintable(command + " 2>/dev/null")) == 0; }

    void PassForBoth(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            On(m_Network, [this] { m_Interfaces.Set(Device::Current().NetworkInterfaces()); });
            On(m_DroneThread, [this] {
                if (m_Drone) m_Drone->Advance(1s);
            });
            Pass(1);
        }
    }

    NetworkThread m_DroneThread;
    std::optional<SimulatedDrone> m_Drone;
};

TEST_F(RealNetworkTest, LinksADroneThatBroadcastsOnAnotherMachine) {
    if (!JoinNetworks()) GTEST_SKIP() << "Needs the right to make network namespaces";
    ASSERT_TRUE(Until([this] {  // the cable takes a moment to carry
        PassForBoth(1);
        return m_DroneMgr.GetLocalIP_Str() == "10.78.0.1";
    }));

    On(m_DroneThread, [this] {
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
        On(m_DroneThread, [&] {
            isHeard = m_Drone->TimesHeard(DroneMessage::Console) && m_Drone->TimesHeard(DroneMessage::Heartbeat);
        });
        return isHeard;
    }));

    On(m_Network, [] { Run("ip link set app down"); });
    PassForBoth(6);
    EXPECT_FALSE(m_DroneMgr.NetworkAlive());
    EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);

    On(m_Network, [] { Run("ip link set app up"); });
    EXPECT_TRUE(Until([this] {
        PassForBoth(1);
        return m_DroneMgr.LinkedPlane() != nullptr;
    }));
}

}  // namespace
#endif
