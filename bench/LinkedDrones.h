/*
 * Links a classroom of simulated drones with a real DroneManager over loopback addresses, for
 * benchmarks that need the link without the rest of the application. TurnOnDrones starts the
 * drones, and LinkedDrones drives the manager in a frame loop and times its frames. Both sides
 * meet at DronePort. Call LinkAll after the drones are on, and then Run to let time pass.
 */
#pragma once
#include "engine/data/Localization.h"
#include "engine/data/Settings.h"
#include "engine/frame/EventPool.h"
#include "engine/frame/FrameLoop.h"
#include "engine/net/NetworkThread.h"
#include "link/DroneManager.h"
#include "peers/SimulatedDrone.h"

#include <deque>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QTemporaryDir>

constexpr int DroneCount = 40;  // a full classroom
constexpr quint16 DronePort = 18668;

// The simulated drones of that classroom; they live on the thread that makes them.
inline bool TurnOnDrones(std::deque<SimulatedDrone>& drones) {
    for (quint16 id = 0; id < DroneCount; ++id) {
        const QHostAddress address(QHostAddress("127.40.0.1").toIPv4Address() + id);
        drones.emplace_back(SimulatedDroneState{.address = address, .announcePort = DronePort, .id = id});
        if (!drones.back().TurnOn()) return false;
    }
    return true;
}

// The application's link in its usual frames.
class LinkedDrones {
public:
    LinkedDrones() {
        m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
        // Started in the first of these stages and read in the last, the timer covers the work
        // between them, also what callers add there.
        Add(FrameStage::Input, [this] { m_FrameTimer.start(); });
        Add(FrameStage::Events, [this] { m_Event.Update(); });
        Add(FrameStage::Components, [this] { m_DroneMgr.Update(); });
        Add(FrameStage::EndOfFrame,
            [this] { m_LongestFrame = std::max(m_LongestFrame, m_FrameTimer.nsecsElapsed() / 1e6); });
        m_Frames.Start();
    }

    bool LinkAll() {
        QElapsedTimer timer;
        timer.start();
        while (m_DroneMgr.UdpPlaneDict().size() < DroneCount) {
            if (timer.hasExpired(20'000)) return false;
            // Asks again in every round, five times a second, until all are linked or 20 seconds
            // have passed.
            for (const auto& [address, device] : m_DroneMgr.NetDeviceDict()) m_DroneMgr.TryConnect(device);
            Run(std::chrono::milliseconds(200));
        }
        Run(std::chrono::seconds(2));  // until all have their settings and have reported
        return true;
    }

    // Blocks the caller but keeps the events of its thread going.
    void Run(std::chrono::milliseconds time) {
        QEventLoop events;
        QTimer::singleShot(time, &events, &QEventLoop::quit);
        events.exec();
    }

    // Work of every frame, after that of the link.
    void Add(FrameStage stage, const std::function<void()>& work) {
        m_Work.push_back(m_Frames.Add(stage, [work](const FrameTime&) { work(); }));
    }

    const DroneManager& DroneMgr() const { return m_DroneMgr; }
    std::vector<std::shared_ptr<LinkedPlane>> Planes() const {
        std::vector<std::shared_ptr<LinkedPlane>> planes;
        // The copied pointers keep the planes alive even after the manager drops them.
        for (const auto& [address, plane] : m_DroneMgr.UdpPlaneDict()) planes.push_back(plane);
        return planes;
    }
    NetworkThread& Network() { return m_Network; }
    double TakeLongestFrame() { return std::exchange(m_LongestFrame, 0); }  // milliseconds, since the last call

private:
    // The order of the members matters: the settings need the folder's path, and the manager
    // refers to the network, events, localization and settings, so it is made after them and
    // destroyed before them.
    QTemporaryDir m_Folder;
    FrameLoop m_Frames;
    EventPool m_Event;
    Localization m_Localization;
    Settings m_Setting{m_Folder.filePath("settings.json")};
    NetworkThread m_Network;
    DroneManager m_DroneMgr{
        {.network = m_Network,
         .clock = Clock::System(),
         .event = m_Event,
         .localization = m_Localization,
         .setting = m_Setting,
         .showTip = [](const QString&, const std::function<bool()>&, TipsLevel) {},
         .networkInterfaces = [] { return std::vector<NetworkInterface>{{.address = QHostAddress("127.0.0.1")}}; },
         .receivePort = DronePort}};
    std::vector<FrameLoop::Connection> m_Work;
    QElapsedTimer m_FrameTimer;
    double m_LongestFrame = 0;
};
