#pragma once
#include <concepts>
#include <QByteArray>
#include <vector>

// What base stations are asked. `ToBytes` gives the frame as it goes out; a request that waits for its answer is named
// in the line before `co_await`.
namespace StationMessage {

constexpr quint8 BaseStation = 2;  // as a device type

template <class T>
concept ISendMessage = requires(const T& message) {
    { message.ToBytes() } -> std::same_as<QByteArray>;
};

struct StationCapicity {
    int Capacity = 4;
    QByteArray ToBytes() const;
};

struct PlaneCapicity {
    quint8 Capacity = 0;
    QByteArray ToBytes() const;
};

struct UpgradeRequest {
    quint8 Capacity = 0;
    QByteArray ToBytes() const;
};

struct StationHeight {
    std::vector<qint16> Heights;  // millimetres, of every station in turn
    QByteArray ToBytes() const;
};

struct StationCalibrate {
    quint8 Response = 0;
    QByteArray ToBytes() const;
};

struct ScanDevice {
    quint8 ScanBand = 255, DeviceType = BaseStation, Distance = 255;
    quint8 ScanFlag = 1;  // 0 ends the scan
    QByteArray ToBytes() const;
};

struct StationBand {
    quint8 SettingMode = 1, DeviceType = BaseStation, AfterBand = 1;
    QByteArray ToBytes() const;
};

struct StationOrPlaneNumber {
    quint8 DeviceType = BaseStation;
    quint16 PreviousNumber = 0, AfterNumber = 0;
    QByteArray ToBytes() const;
};

enum class StationMode : quint8 { Positioning = 0, DataTransfer = 1 };
QByteArray GeneratorSwitchStationMode(StationMode mode);
QByteArray GeneratorStationUpgradeState(quint8 state);
QByteArray GeneratorStationPostions();  // a position report without positions

}  // namespace StationMessage
