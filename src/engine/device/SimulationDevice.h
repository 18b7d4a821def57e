#pragma once
#include "engine/device/DesktopDevice.h"

// A computer that is a network of its own, where simulated peers are found, with data apart from the user's real one.
// Several players on it have an address each.
class SimulationDevice : public DesktopDevice {
public:
    explicit SimulationDevice(int player = 1) : m_Player(player) {}
    std::vector<NetworkInterface> NetworkInterfaces() const override {
        return {{.name = "lo",
                 .address = QHostAddress(QHostAddress("127.0.0.100").toIPv4Address() + m_Player),
                 .broadcast = QHostAddress("127.255.255.255"),
                 .netmask = QHostAddress("255.0.0.0"),
                 .isWireless = true}};
    }
    QString DataFolder() const override {
        const QString folder = DesktopDevice::DataFolder() + "/simulation";
        return m_Player == 1 ? folder : folder + QString::number(m_Player);
    }

private:
    const int m_Player;
};
