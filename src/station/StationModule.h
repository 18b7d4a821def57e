#pragma once
#include <QByteArray>
#include <QString>
#include <vector>

// The connection with the base stations; none can connect yet.
class StationModule {
public:
    struct StationInfo {
        quint8 Status = 0;  // the top bit is set while it is online
    };
    const std::vector<StationInfo>& StationInfos() const { return m_StationInfos; }
    bool IsStationOnline() const { return false; }
    bool StationCalibrated() const { return false; }  // their places have been measured
    bool SendBytes(const QByteArray&) { return false; }  // false: no station is connected

    // Whether the stations stand as the show in a folder needs them.
    struct StationCheck {
        bool isOk = false;
        int grade = -1;       // none without their positions
        float deviation = 0;  // metres
    };
    StationCheck CheckStationPostion(const QString&) const { return {}; }

private:
    std::vector<StationInfo> m_StationInfos;
};
