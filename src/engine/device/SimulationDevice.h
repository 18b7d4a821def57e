#pragma once
#include "engine/device/DesktopDevice.h"

// A computer that is a network of its own, where simulated peers are found, with data apart from the user's real one.
class SimulationDevice : public DesktopDevice {
public:
    std::vector<NetworkInterface> NetworkInterfaces() const override {
        return {{.name = "lo",
                 .address = QHostAddress::LocalHost,
                 .broadcast = QHostAddress("127.255.255.255"),
                 .netmask = QHostAddress("255.0.0.0"),
                 .isWireless = true}};
    }
    QString DataFolder() const override { return DesktopDevice::DataFolder() + "/simulation"; }
};
