#pragma once
#include "engine/frame/EventPool.h"
#include "link/device/NetDevice.h"

// The life of a drone as screens hear of it, in the order in which it happened; DroneManager is the sender.

// A drone was heard for the first time.
struct OnDroneOnlineEventArgs : EventArgs<OnDroneOnlineEventArgs> {
    explicit OnDroneOnlineEventArgs(std::shared_ptr<::NetDevice> device) : NetDevice(std::move(device)) {}
    std::shared_ptr<::NetDevice> NetDevice;
};

// A drone now announces another owner, serial number or address.
struct OnNetDeviceEventArgs : EventArgs<OnNetDeviceEventArgs> {
    OnNetDeviceEventArgs(uint8_t code, std::shared_ptr<::NetDevice> device)
        : Code(code), NetDevice(std::move(device)) {}
    uint8_t Code;  // NetDevice::Change, or-ed
    std::shared_ptr<::NetDevice> NetDevice;
};

// A drone's command link is complete.
struct ConnectedDeviceEventArgs : EventArgs<ConnectedDeviceEventArgs> {
    explicit ConnectedDeviceEventArgs(std::shared_ptr<::NetDevice> device) : NetDevice(std::move(device)) {}
    std::shared_ptr<::NetDevice> NetDevice;
};

// A linked drone has lost its link, for whatever reason.
struct DisConnectedDeviceEventArgs : EventArgs<DisConnectedDeviceEventArgs> {
    explicit DisConnectedDeviceEventArgs(std::shared_ptr<::NetDevice> device) : NetDevice(std::move(device)) {}
    std::shared_ptr<::NetDevice> NetDevice;
};

// A drone was dropped since it had fallen silent.
struct OnDroneOfflineEventArgs : EventArgs<OnDroneOfflineEventArgs> {
    explicit OnDroneOfflineEventArgs(std::shared_ptr<::NetDevice> device) : NetDevice(std::move(device)) {}
    std::shared_ptr<::NetDevice> NetDevice;
};
