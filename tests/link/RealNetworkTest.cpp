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
    RealNetworkTest() {
        m_DroneThread.start();
        m_AtDrone.moveToThread(&m_DroneThread);
    }
    ~RealNetworkTest() override {
        OnDroneThread([this] { m_Drone.reset(); });
        m_DroneThread.quit();
        m_DroneThread.wait();
    }

    bool JoinNetworks() {
        int droneThread = 0;
        bool isJoined = false;
        OnDroneThread([&] { droneThread = unshare(CLONE_NEWNET) ? 0 : gettid(); });
        OnNetworkThread([&] {
            const QString cable = QString("ip link add name app type veth peer name drone netns %1").arg(droneThread);
            isJoined = droneThread && unshare(CLONE_NEWNET) == 0 && Run(cable) &&
                       Run("ip address add 10.78.0.1/24 brd + dev app") && Run("ip link set app up");
        });
        OnDroneThread([&] {
            isJoined = isJoined && Run("ip address add 10.78.0.2/24 brd + dev drone") && Run("ip link set drone up");
        });
        return isJoined;
    }

    void OnDroneThread(const std::function<void()>& work) {
        QMetaObject::invokeMethod(&m_AtDrone, work, Qt::BlockingQueuedConnection);
    }
    void OnNetworkThread(const std::function<void()>& work) {
        std::atomic<bool> isDone = false;
        m_Network.Post([&] {
            work();
            isDone = true;
        });
        while (!isDone) std::this_thread::yield();
    }
    static bool Run(const QString& command) { return std::system(qPrintable(command + " 2>/dev/null")) == 0; }

    void PassForBoth(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            OnNetworkThread([this] { m_Interfaces.Set(Device::Current().NetworkInterfaces()); });
            OnDroneThread([this] {
                if (m_Drone) m_Drone->Advance(1s);
            });
            Pass(1);
        }
    }

    QThread m_DroneThread;
    QObject m_AtDrone;
    std::optional<SimulatedDrone> m_Drone;
};

TEST_F(RealNetworkTest, LinksADroneThatBroadcastsOnAnotherMachine) {
    if (!JoinNetworks()) GTEST_SKIP() << "Needs the right to make network namespaces";
    PassForBoth(2);
    EXPECT_EQ(m_DroneMgr.GetLocalIP_Str(), "10.78.0.1");

    OnDroneThread([this] {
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
        OnDroneThread([&] {
            isHeard = m_Drone->TimesHeard(DroneMessage::Console) && m_Drone->TimesHeard(DroneMessage::Heartbeat);
        });
        return isHeard;
    }));

    OnNetworkThread([] { Run("ip link set app down"); });
    PassForBoth(6);
    EXPECT_FALSE(m_DroneMgr.NetworkAlive());
    EXPECT_EQ(m_DroneMgr.LinkedPlane(), nullptr);

    OnNetworkThread([] { Run("ip link set app up"); });
    EXPECT_TRUE(Until([this] {
        PassForBoth(1);
        return m_DroneMgr.LinkedPlane() != nullptr;
    }));
}

}  // namespace
#endif
