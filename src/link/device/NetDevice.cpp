#include "link/device/NetDevice.h"

#include <QtEndian>

namespace {

constexpr double LongestReportGap = 3;  // seconds between two reports of how a drone is
constexpr int16_t MinAltitude = 30;     // centimetres, below which optical flow and range sensor can't measure

constexpr uint16_t Bit(MAV_SYS_STATUS_SENSOR sensor) { return static_cast<uint16_t>(sensor); }
constexpr uint16_t Gyroscope = Bit(MAV_SYS_STATUS_SENSOR::_3D_GYRO);
constexpr uint16_t Accelerometer = Bit(MAV_SYS_STATUS_SENSOR::_3D_ACCEL);
constexpr uint16_t Magnetometer = Bit(MAV_SYS_STATUS_SENSOR::_3D_MAG);
constexpr uint16_t Barometer = Bit(MAV_SYS_STATUS_SENSOR::ABSOLUTE_PRESSURE);
constexpr uint16_t OpticalFlow = Bit(MAV_SYS_STATUS_SENSOR::OPTICAL_FLOW);
constexpr uint16_t BottomCamera = Bit(MAV_SYS_STATUS_SENSOR::XY_POSITION_CONTROL);
constexpr uint16_t QRPositioning = Bit(MAV_SYS_STATUS_SENSOR::MOTOR_OUTPUTS);
constexpr uint16_t RangeSensor = Bit(MAV_SYS_STATUS_SENSOR::MAV_SYS_STATUS_TERRAIN);

}  // namespace

NetDevice::NetDevice(const mavlink_broadcast_plane_status_t& t, const Clock& clock,
                     std::shared_ptr<const LocalNetwork> network)
    : m_Clock(clock),
      m_Network(std::move(network)),
      m_IPAddress(t.ip.ToText()),
      m_T232(t),
      m_T232UpdateTime(clock.Seconds()),
      m_BindTime(clock.Seconds()) {}

TcpClient NetDevice::LinkToSendOver() const {
    const bool canSend = m_Network->IsAlive() && m_ConncetState == LinkState::Connected;
    return canSend ? m_TcpClient.Get() : TcpClient();
}

uint8_t NetDevice::ComponentId(const TcpClient& client) {
    return static_cast<uint8_t>(client.LocalAddress().toIPv4Address());
}

uint8_t NetDevice::Update(const mavlink_broadcast_plane_status_t& broadcast) {
    const mavlink_broadcast_plane_status_t last = m_T232;
    uint8_t changes = 0;
    if (broadcast.bind_client != last.bind_client) changes |= BindClientChanged;
    if (broadcast.sn != last.sn) changes |= SerialChanged;
    if (broadcast.ip != last.ip) changes |= AddressChanged;
    if (changes) m_T232.Set(broadcast);
    if (changes & BindClientChanged) {
        m_BindTime = m_Clock.Seconds();
        m_HasChangedHands = true;
    }
    m_T232UpdateTime = m_Clock.Seconds();
    return changes;
}

void NetDevice::Update(const mavlink_report_stats_t& reportStats) {
    m_T207.Set(reportStats);
    m_HasStats = true;
}

void NetDevice::Update(const mavlink_plane_status_t& planeStatus) {
    m_T231.Set(planeStatus);
    m_HasStatus = true;
}

void NetDevice::Update(const mavlink_report_flight_data_t& flightData) {
    m_T206.Set(flightData);
    m_T206UpdateTime = m_Clock.Seconds();
    m_IsGetT206 = true;
}

bool NetDevice::CheckUdpIsOffline() const { return m_Clock.Seconds() - m_T232UpdateTime >= UDPWAITCOUNTDOWN; }

bool NetDevice::CheckTcpIsOffline(double patience) const {
    return m_IsGetT206 && m_Clock.Seconds() - m_T206UpdateTime >= patience;
}

void NetDevice::TakesOff(double inSeconds) { m_TakeOffTime = m_Clock.Seconds() + inSeconds; }

bool NetDevice::MayTakeOff() const { return LastHeard() < m_TakeOffTime + LongestReportGap; }

bool NetDevice::ReportsGround() const {
    const uint8_t status = DroneStatus();  // once: the next report may come in between
    return status == Standby || status == Ready;
}

bool NetDevice::OnGround() const {
    const bool isTakingOff = m_Clock.Seconds() >= m_TakeOffTime && MayTakeOff();
    return ReportsGround() && !isTakingOff;
}

// Landing comes first: by the second question it may be down.
bool NetDevice::StaysUp() const { return DroneStatus() != Landing && !OnGround(); }

QString NetDevice::DanceFileID() const {
    return QString::number(qFromLittleEndian<int32_t>(t207().dance_name.ToBytes().constData()));
}

bool NetDevice::IMUStatus() const { return IsHealthy(Gyroscope | Accelerometer); }
bool NetDevice::FlowStatus() const { return IsHealthyInTheAir(OpticalFlow); }
bool NetDevice::PressureStatus() const { return IsHealthy(Barometer); }
bool NetDevice::TOFStatus() const { return IsHealthyInTheAir(RangeSensor); }
bool NetDevice::BottomCameraStatus() const { return IsHealthy(BottomCamera); }
bool NetDevice::MagnetometerStatus() const { return IsHealthy(Magnetometer); }
bool NetDevice::QRLocationStatus() const { return IsHealthy(QRPositioning); }

bool NetDevice::IsHealthy(uint16_t sensors) const {
    const mavlink_report_stats_t stats = t207();
    return stats.sensors_present & sensors && stats.sensors_health & sensors;
}

bool NetDevice::IsHealthyInTheAir(uint16_t sensors) const {
    return t206().distance >= MinAltitude ? IsHealthy(sensors) : t207().sensors_present & sensors;
}
