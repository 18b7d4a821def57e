#pragma once
#include <QByteArray>
#include <QDataStream>
#include <QVector3D>
#include <vector>

// What base stations tell. A record is read from what stands between a frame's length and its sum; reading past the end
// leaves the stream with an error.
namespace StationMessage {

constexpr quint8 Success = 1;  // as a result

struct UWBStationInfo {
    quint8 UWBHardwareVersion = 0;
    QByteArray UWBSoftwareVersion;  // 4 bytes
    quint8 Status = 0;
    quint8 Reserved = 0;
    quint8 MainboardHardwareVersion = 0;
    QByteArray MainboardSoftwareVersion;  // 2 bytes

    QString Version() const;  // "1.2.3.4"; empty for a station that isn't there
    bool IsOnline() const { return Status & 0x80; }
    int Battery() const { return std::min(Status & 0x7F, 100); }  // percent
    bool IsCharged() const { return Battery() >= 20; }
};

// Comes by itself, about once a second.
struct UWBSystemInfos {
    quint8 StationMaxNumber = 0, PlaneMaxNumber = 0;
    quint8 CurrentBand = 0;
    quint8 TranHardwareVersion = 0;
    QByteArray TranSoftwareVersion;  // 4 bytes
    std::vector<UWBStationInfo> StationInfos;
};

struct StationCapicityResponse {
    quint8 Response = 0, Capacity = 0, Result = 0, CurrentCapicity = 0, PlaneCapicity = 0, MaxStationCapicity = 0;
};

struct StationHeightResponse {
    quint8 Response = 0, StationBeginNumber = 0, StationEndNumber = 0, Result = 0;
};

struct SwitchStationModeResponse {
    quint8 Response = 0, Mode = 0, Result = 0;
};

struct StationCalibrateResponse {
    quint8 Response = 0, Result = 0, LocationID = 0;
};

struct StationOrPlaneNumberResponse {
    quint8 Response = 0, DeviceType = 0;
    quint16 PreviousNumber = 0, AfterNumber = 0;
    quint8 Result = 0;
};

struct ScanDeviceResponse {
    quint8 Response = 0;
    quint32 UUID[2] = {};
    quint8 DeviceType = 0;
    quint16 DeviceNumber = 0;
    quint8 StationBand = 0, HardwareVersion = 0;
    QByteArray BootVersion, AppVersion;  // 2 bytes each
    quint8 ScanningProgress = 0;
    quint16 Distance = 0;
    quint8 BatteryVolume = 0, Flag = 0;
    QByteArray VersionCode;  // 2 bytes
};

struct StationBandResponse {
    quint8 Response = 0, SettingMode = 0, DeviceType = 0;
    quint16 StationStartNumber = 0, StationEndNumber = 0;
    quint8 PreviousBand = 0, AfterBand = 0, Result = 0;
};

struct UpgradeResponse {
    quint8 DeviceType = 0, UpgradeBootOrBootloader = 0, UpgradeType = 0, UpgradeResult = 0;
};

// Where the stations stand, as they have measured it themselves.
struct UWBPositionInfoResponse {
    static constexpr int StationCount = 8;
    QByteArray posData;

    // Metres; throws when `posData` has another length than that of all stations.
    std::vector<QVector3D> GetVPostions() const;
    // 24 bits, signed, low byte first, in millimetres; moves on behind them.
    static float GetCoordinate(const QByteArray& buf, int& offset);
};

QDataStream& operator>>(QDataStream& frame, UWBSystemInfos& infos);
QDataStream& operator>>(QDataStream& frame, StationCapicityResponse& reply);
QDataStream& operator>>(QDataStream& frame, StationHeightResponse& reply);
QDataStream& operator>>(QDataStream& frame, SwitchStationModeResponse& reply);
QDataStream& operator>>(QDataStream& frame, StationCalibrateResponse& reply);
QDataStream& operator>>(QDataStream& frame, StationOrPlaneNumberResponse& reply);
QDataStream& operator>>(QDataStream& frame, ScanDeviceResponse& reply);
QDataStream& operator>>(QDataStream& frame, StationBandResponse& reply);
QDataStream& operator>>(QDataStream& frame, UpgradeResponse& reply);
QDataStream& operator>>(QDataStream& frame, UWBPositionInfoResponse& reply);

}  // namespace StationMessage
