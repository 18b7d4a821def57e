#include "link/LinkTest.h"

#include <QDeadlineTimer>
#include <QRandomGenerator>
#include <thread>

namespace {

using namespace std::chrono_literals;

constexpr int DroneCount = 8;

class LinkStressTest : public LinkTest {
protected:
    // What screens and sequences do, on any thread and at any moment.
    void Meddle(QRandomGenerator& random) {
        for (const auto& [address, device] : m_DroneMgr.NetDeviceDict()) {
            if (random.bounded(3) == 0) m_DroneMgr.TryConnect(device);
            if (random.bounded(10) == 0) m_DroneMgr.Disconnect(device, Unbind(random.bounded(3)));
            if (random.bounded(10) == 0) device->TakesOff(random.bounded(5));
            device->UDP_SendML(mavlink_manual_control_t{.x = 100}, LocalNetwork::PORT_SEND, false);
        }
        m_DroneMgr.TCP_GroupCastML(mavlink_console_t{.text = QByteArray("hello")}, false);
        if (!m_DroneMgr.LostInFlight().empty()) m_DroneMgr.PilotInFlight();
        if (const auto plane = m_DroneMgr.LinkedPlane()) plane->TCP_SendML(mavlink_plane_command_t(), false);
        if (random.bounded(20) == 0) m_DroneMgr.RefreshCurrentAppMode(AppMode(random.bounded(5)));
    }

    void Misbehave(SimulatedDrone& drone, QRandomGenerator& random) {
        switch (random.bounded(30)) {
            case 0:
                return drone.EndLink();
            case 1:
                return drone.SendGarbage();
            case 2:
                return drone.SendHalfFrame();
            case 3:
                return drone.GoSilent();
            case 4:
                drone.TurnOff();
                EXPECT_TRUE(drone.TurnOn());
                return;
            default:
                return drone.SpeakAgain();
        }
    }

    // A drone's events tell one story: it comes before it goes.
    void CheckStory(const std::string& serial) {
        bool isConnected = false;
        for (const std::string& event : m_Events) {
            if (event == "connected " + serial) {
                EXPECT_FALSE(isConnected);
                isConnected = true;
            } else if (event == "disconnected " + serial) {
                EXPECT_TRUE(isConnected);
                isConnected = false;
            }
        }
        EXPECT_EQ(isConnected, std::ranges::any_of(m_DroneMgr.UdpPlaneDict(), [&](const auto& entry) {
                      return entry.second->SN().toStdString() == serial;
                  }));
    }
};

TEST_F(LinkStressTest, KeepsItsHeadWhileEveryoneConnectsAndDrops) {
    for (int id = 1; id <= DroneCount; ++id) TurnOn(id);
    {
        std::vector<std::jthread> meddlers;
        for (quint32 seed = 1; seed <= 3; ++seed)
            meddlers.emplace_back([this, seed](const std::stop_token& stop) {
                for (QRandomGenerator random(seed); !stop.stop_requested(); std::this_thread::sleep_for(200us))
                    Meddle(random);
            });
        QRandomGenerator random(9);
        for (const QDeadlineTimer end(3s); !end.hasExpired();) {
            for (SimulatedDrone& drone : m_Drones) Misbehave(drone, random);
            m_Clock.Advance(random.bounded(1.0));
            Meddle(random);
            Settle();
        }
    }

    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    for (SimulatedDrone& drone : m_Drones) drone.SpeakAgain();
    EXPECT_TRUE(Until([this] {
        Pass(1);
        for (const auto& [address, device] : m_DroneMgr.NetDeviceDict()) m_DroneMgr.TryConnect(device);
        return m_DroneMgr.UdpPlaneDict().size() == DroneCount;
    }));
    Settle();
    EXPECT_GT(m_Events.size(), 3u * DroneCount);
    for (SimulatedDrone& drone : m_Drones) CheckStory(drone.State().serial.toStdString());
}

}  // namespace
