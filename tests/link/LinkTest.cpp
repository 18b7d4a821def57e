#include "link/LinkTest.h"

#include "AwaitNetwork.h"
#include "FreePort.h"
#include "link/device/DeviceEvents.h"
#include "peers/LoopbackAddress.h"
#include "WaitFor.h"

#include <QDeadlineTimer>
#include <QUdpSocket>

using namespace std::chrono_literals;

LinkTest::LinkTest()
    : m_Interfaces({{.name = "wlan0", .address = QHostAddress("127.0.0.1")}}),
      m_ReceivePort(FreePort()),
      m_DroneMgr(Environment()) {
    for (const char* key : {"90021", "90022", "90114"}) m_Localization.AddRawString(key, QString(key) + " {0}");
    m_Subscriptions.Subscribe(this, &LinkTest::OnOnline);
    m_Subscriptions.Subscribe(this, &LinkTest::OnConnected);
    m_Subscriptions.Subscribe(this, &LinkTest::OnDisconnected);
    m_Subscriptions.Subscribe(this, &LinkTest::OnOffline);
    m_Work.push_back(m_Frames.Add(FrameStage::Events, [this](const FrameTime&) { m_Event.Update(); }));
    m_Work.push_back(m_Frames.Add(FrameStage::Components, [this](const FrameTime&) { m_DroneMgr.Update(); }));
    Settle();
}

LinkEnvironment LinkTest::Environment() {
    return {.network = m_Network,
            .clock = m_Clock,
            .event = m_Event,
            .localization = m_Localization,
            .setting = m_Setting,
            .showTip =
                [this](const QString& content, const std::function<bool()>&, TipsLevel) {
                    m_Frames.Post(
                        [this, tip = QString(content).remove("<NoKey>").toStdString()] { m_Tips.push_back(tip); });
                },
            .networkInterfaces = [this] { return m_Interfaces.Get(); },
            .unvalidProcedureOrScene = [this] { return m_IsBusy; },
            .isBatchUpgrading = [this] { return m_IsBatchUpgrading; },
            .forcedFirmwareVersion = [this] { return m_ForcedVersion; },
            .danceStepOffset = [this](StoreMode, const QString&) { return m_DanceStepOffset; },
            .receivePort = m_ReceivePort};
}

void LinkTest::OnOnline(const EventSender&, const OnDroneOnlineEventArgs& args) {
    m_Events.push_back("online " + args.NetDevice->SN().toStdString());
}
void LinkTest::OnConnected(const EventSender&, const ConnectedDeviceEventArgs& args) {
    m_Events.push_back("connected " + args.NetDevice->SN().toStdString());
}
void LinkTest::OnDisconnected(const EventSender&, const DisConnectedDeviceEventArgs& args) {
    m_Events.push_back("disconnected " + args.NetDevice->SN().toStdString());
}
void LinkTest::OnOffline(const EventSender&, const OnDroneOfflineEventArgs& args) {
    m_Events.push_back("offline " + args.NetDevice->SN().toStdString());
}

SimulatedDrone& LinkTest::TurnOn(SimulatedDroneState state) {
    state.address = LoopbackAddress(state.id);
    state.announcePort = m_ReceivePort;
    SimulatedDrone& drone = m_Drones.emplace_back(state);
    EXPECT_TRUE(drone.TurnOn());
    m_DronesThatAreOn.push_back(&drone);
    EXPECT_TRUE(Until([&] { return Find(drone) != nullptr; }));
    RunFrame();  // the network thread may still be at work on the first beacon, and reads the clock
    return drone;
}

SimulatedDrone& LinkTest::Link(quint16 id) {
    SimulatedDrone& drone = TurnOn(id);
    m_DroneMgr.TryConnect(Find(drone));
    EXPECT_TRUE(Until([&] { return drone.Linked(); }));
    drone.Advance(1s);  // it doesn't report at once
    EXPECT_TRUE(Until([&] { return IsLinked(drone); }));
    Settle();
    Pass(1);
    return drone;
}

SimulatedDrone& LinkTest::LinkInFlight(quint16 id) {
    SimulatedDrone& drone = Link(id);
    const auto takeOff = static_cast<uint8_t>(MAV_FORMATION_CMD::ONE_KEY_TAKEOFF);
    m_DroneMgr.LinkedPlane()->TCP_SendML(
        mavlink_formation_cmd_t{.param1 = 100, .start_id = id, .end_id = id, .cmd = takeOff});
    EXPECT_TRUE(Until([&] { return drone.Flight().Airborne(); }));
    Pass(5);
    EXPECT_TRUE(m_DroneMgr.PilotInFlight());
    m_Tips.clear();
    m_Events.clear();
    return drone;
}

void LinkTest::TurnOff(SimulatedDrone& drone) {
    drone.TurnOff();
    std::erase(m_DronesThatAreOn, &drone);
    Settle();
}

std::shared_ptr<NetDevice> LinkTest::Find(const SimulatedDrone& drone) const {
    for (const auto& [address, device] : m_DroneMgr.NetDeviceDict())
        if (device->SN() == drone.State().serial) return device;
    return nullptr;
}

bool LinkTest::IsLinked(const SimulatedDrone& drone) const {
    const auto device = Find(drone);
    return device && m_DroneMgr.UdpPlaneDict().contains(device->IPAddressString());
}

bool LinkTest::IsLinkedInTime(const SimulatedDrone& drone) {
    const bool isLinked = Until([&] {
        Pass(1);
        return IsLinked(drone);
    });
    Settle();
    return isLinked;
}

// One for the application, the drones and the network thread each.
void LinkTest::RunFrame() {
    m_Frames.Step();
    RunPeers();
}

void LinkTest::RunPeers() {
    QCoreApplication::processEvents();
    AwaitNetwork(m_Network);
}

bool LinkTest::Until(const std::function<bool()>& isSo, bool withFrames) {
    for (const QDeadlineTimer end(Patience); !isSo(); withFrames ? RunFrame() : RunPeers())
        if (end.hasExpired()) return false;
    return true;
}

void LinkTest::Settle() {
    for (int i = 0; i < 10; ++i) RunFrame();
}

void LinkTest::Pass(int seconds) {
    for (int i = 0; i < seconds; ++i) {
        m_Clock.Advance(1);
        for (SimulatedDrone* drone : m_DronesThatAreOn) drone->Advance(1s);
        Settle();
    }
}
