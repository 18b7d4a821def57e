#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Routine.h"

struct ConnectedDeviceEventArgs;
class NetDevice;

// Links the drones that have joined the router, and tells each how it finds its place in a show.
class DronePreparation : RoutineOwner {
public:
    DronePreparation();

    void OnOpen();
    void OnClose();
    void ReconnectToOnlineDevices();  // once a frame, except while somebody needs the links for himself

private:
    void ConnectToOnlineDevices();
    void OnDroneConnected(const EventSender& sender, const ConnectedDeviceEventArgs& e);

    EventSubscriptions m_Events;
    double m_LastAttempt = 0;  // in steady time
};
