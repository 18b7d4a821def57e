#pragma once
#include "engine/data/Localization.h"
#include "engine/data/Settings.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/FrameLoop.h"
#include "engine/net/NetworkThread.h"
#include "link/DroneManager.h"
#include "peers/SimulatedDrone.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <deque>
#include <QTemporaryDir>

struct OnDroneOnlineEventArgs;
struct ConnectedDeviceEventArgs;
struct DisConnectedDeviceEventArgs;
struct OnDroneOfflineEventArgs;

// The drone link as the application runs it, with simulated drones around it and a clock that only tests move.
class LinkTest : public testing::Test {
protected:
    LinkTest();

    // A drone that announces itself to this application, at its own address.
    SimulatedDrone& TurnOn(SimulatedDroneState state);
    SimulatedDrone& TurnOn(quint16 id) { return TurnOn(SimulatedDroneState{.id = id}); }
    SimulatedDrone& Link(quint16 id);  // one that has been linked for a second
    SimulatedDrone& LinkInFlight(quint16 id);
    void TurnOff(SimulatedDrone& drone);

    std::shared_ptr<NetDevice> Find(const SimulatedDrone& drone) const;  // none while it isn't known
    bool IsLinked(const SimulatedDrone& drone) const;
    // By itself, which may take more than one attempt. The user has been told when this returns.
    bool IsLinkedInTime(const SimulatedDrone& drone);

    // Everyone works on until something is so; the clock stands still. Without frames, the main thread is busy.
    bool Until(const std::function<bool()>& isSo, bool withFrames = true);
    void Settle();  // or until nothing is under way any more
    void Pass(int seconds);

    QTemporaryDir m_Folder;
    ManualClock m_Clock;
    FrameLoop m_Frames{m_Clock};
    EventPool m_Event;
    Localization m_Localization;
    Settings m_Setting{m_Folder.filePath("settings.json")};
    Published<std::vector<NetworkInterface>> m_Interfaces;
    bool m_IsBusy = false, m_IsBatchUpgrading = false;
    QString m_ForcedVersion;
    QPointF m_DanceStepOffset;
    const quint16 m_ReceivePort;

    std::vector<std::string> m_Tips;    // their keys, with what was put into them: "90021 SIM0001"
    std::vector<std::string> m_Events;  // "connected SIM0001"

    NetworkThread m_Network;
    DroneManager m_DroneMgr;
    std::deque<SimulatedDrone> m_Drones;

private:
    LinkEnvironment Environment();
    void RunFrame();
    void RunPeers();
    void OnOnline(const EventSender&, const OnDroneOnlineEventArgs& args);
    void OnConnected(const EventSender&, const ConnectedDeviceEventArgs& args);
    void OnDisconnected(const EventSender&, const DisConnectedDeviceEventArgs& args);
    void OnOffline(const EventSender&, const OnDroneOfflineEventArgs& args);

    std::vector<SimulatedDrone*> m_DronesThatAreOn;
    EventSubscriptions m_Subscriptions{m_Event};
    std::vector<FrameLoop::Connection> m_Work;
};
