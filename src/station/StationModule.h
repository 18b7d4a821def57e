#pragma once
#include <QByteArray>
#include <vector>

// The connection with the base stations; none can connect yet.
class StationModule {
public:
    struct StationInfo {
        quint8 Status = 0;  // the top bit is set while it is online
    };
    const std::vector<StationInfo>& StationInfos() const { return m_StationInfos; }
    bool SendBytes(const QByteArray&) { return false; }  // false: no station is connected

private:
    std::vector<StationInfo> m_StationInfos;
};
