#pragma once
#include "link/device/NetDevice.h"

// A drone whose command link is complete: what screens read its state from and send messages through.
class LinkedPlane {
public:
    explicit LinkedPlane(std::shared_ptr<::NetDevice> netDevice) : m_NetDevice(std::move(netDevice)) {}
    const std::shared_ptr<::NetDevice>& NetDevice() const { return m_NetDevice; }

    template <class Record>
    void TCP_SendML(const Record& structure, bool isLog = true) const {
        m_NetDevice->TCP_SendML(structure, isLog);
    }
    template <class Record>
    void UDP_SendML(const Record& structure, quint16 port = LocalNetwork::PORT_SEND, bool isLog = true) const {
        m_NetDevice->UDP_SendML(structure, port, isLog);
    }

    QString SN() const { return m_NetDevice->SN(); }
    uint16_t PlaneID() const { return m_NetDevice->PlaneID(); }
    uint8_t BindClient() const { return m_NetDevice->BindClient(); }
    QString IPAddressString() const { return m_NetDevice->IPAddressString(); }
    QHostAddress IPAddress() const { return m_NetDevice->IPAddress(); }
    LinkState ConncetState() const { return m_NetDevice->ConncetState(); }
    ::TcpClient TcpClient() const { return m_NetDevice->tcpClient(); }

    uint16_t FirmwareVersion() const { return m_NetDevice->FirmwareVersion(); }
    uint16_t SystemVersion() const { return m_NetDevice->SystemVersion(); }
    uint8_t BatteryVolume() const { return m_NetDevice->BatteryVolume(); }
    int8_t Temperature() const { return m_NetDevice->Temperature(); }
    uint8_t DroneStatus() const { return m_NetDevice->DroneStatus(); }
    uint8_t WiFiMode() const { return m_NetDevice->WiFiMode(); }
    QString DanceName() const { return m_NetDevice->DanceFileID(); }
    uint16_t SensorsPresent() const { return m_NetDevice->t207().sensors_present; }
    uint16_t SensorsHealth() const { return m_NetDevice->t207().sensors_health; }

    int16_t FP_X() const { return m_NetDevice->t207().x; }  // centimetres
    int16_t FP_Y() const { return m_NetDevice->t207().y; }
    int16_t FP_Z() const { return m_NetDevice->t207().z; }
    uint16_t Yaw() const { return m_NetDevice->t207().yaw; }
    int16_t Altitude() const { return m_NetDevice->t206().z; }
    int16_t TOFAltitude() const { return m_NetDevice->t206().distance; }

private:
    std::shared_ptr<::NetDevice> m_NetDevice;
};
